#include "game/objects/objects_in_room.h"

#include "game/objects/base_object.h"
#include "game/saved/key_in_use.h"

#include <unordered_map>

struct Key_Hash
{
    size_t operator()(const Model_Key_Object& key) const
    {
        return (size_t(key.m_Type_Object) * 1000003 + size_t(key.m_Type_Sub_Object)) * 1000003 + size_t(key.m_Type_Sub_Object_2);
    }
};
static std::unordered_map<Model_Key_Object, Ref<Base_Object>, Key_Hash> s_Objects;

Base_Object* Objects_In_Room::Find(const Model_Key_Object& key)
{
    auto found = s_Objects.find(key);
    return found == s_Objects.end() ? nullptr : found->second.Get();
}

Base_Object* Objects_In_Room::Find_Kind(Kind kind)
{
    const Model_Key_Object* first = nullptr;
    Base_Object* found = nullptr;
    for (auto& [key, object] : s_Objects) {
        if (key.m_Type_Object != Type_Object(kind) || !object) continue;
        if (!first ||
            std::pair(key.m_Type_Sub_Object, key.m_Type_Sub_Object_2) < std::pair(first->m_Type_Sub_Object, first->m_Type_Sub_Object_2))
            first = &key, found = object.Get();
    }
    return found;
}

std::vector<Base_Object*> Objects_In_Room::Find_All(Kind kind)
{
    std::vector<Base_Object*> found;
    for (auto& [key, object] : s_Objects)
        if (key.m_Type_Object == Type_Object(kind) && object) found.push_back(object.Get());
    return found;
}

static const bool s_Is_Told = (g_Is_Object_In_Room = Objects_In_Room::Find, true);

void Objects_In_Room::Add(Base_Object& object, const Model_Key_Object& key)
{
    Ref<Base_Object>& known = s_Objects[key];
    if (!known) known = object;
}

void Objects_In_Room::Forget(const Base_Object& object)
{
    auto found = s_Objects.find(object.Get_Key());
    if (found != s_Objects.end() && (!found->second || found->second == &object)) s_Objects.erase(found);
}
