#include "game/objects/object_companion.h"

/// Searches go at most this deep.
static constexpr int Deepest = 10;

std::vector<Base_Object*> Base_Object::Get_Children(Which which) const
{
    std::vector<Base_Object*> found;
    if (!m_Holder_Children) return found;
    for (int i = 0; i < m_Holder_Children->Child_Count(); ++i) {
        Node* wrapper = m_Holder_Children->Child(i);
        if (which == Which::Active && !wrapper->Is_Active()) continue;
        Node* node = wrapper->Child(0);
        if (Base_Object* object = node ? node->Get_Component<Base_Object>() : nullptr) found.push_back(object);
    }
    return found;
}

std::vector<Base_Object*> Base_Object::Get_All_Obj_Sub() const
{
    std::vector<Base_Object*> parts;
    for (auto& part : m_All_Obj_Sub)
        if (part && part != this) parts.push_back(part.Get());
    return parts;
}

std::vector<Base_Object*> Base_Object::Get_All_In_It(Which which) const
{
    auto all = Get_Children(which);
    for (Base_Object* part : Get_All_Obj_Sub()) all.push_back(part);
    return all;
}

int Base_Object::Get_Child_Count() const { return m_Holder_Children ? m_Holder_Children->Child_Count() : 0; }

int Base_Object::Get_Child_Count(uint32_t id_exclude) const
{
    auto children = Get_Children(Which::All);
    return int(std::ranges::count_if(children, [=](Base_Object* child) { return child->Get_Id() != id_exclude; }));
}

bool Base_Object::Is_Has_Child() const
{
    if (Get_Child_Count() > 0) return true;
    return std::ranges::any_of(Get_All_Obj_Sub(), [](Base_Object* part) { return part->Get_Child_Count() > 0; });
}

Base_Object* Base_Object::Get_Child_ID(Type_Object kind) const
{
    for (Base_Object* child : Get_Children(Which::All))
        if (child->Get_Curr_Type_Object() == kind) return child;
    return nullptr;
}

int Base_Object::Get_Count_Character_In_Child(uint32_t id_exclude) const
{
    bool only_lying = Get_Type_Anim_Target() == Type_Anim_Character::Idle_To_Lie;
    auto characters = Get_All_Character();
    return int(std::ranges::count_if(characters, [=](Base_Object* character) {
        if (character->Get_Id() == id_exclude) return false;
        return !only_lying || character->Get_Type_Anim_Character() == Type_Anim_Character::Lie;
    }));
}

void Base_Object::Contents_Changed()
{
    Check_Need_Has_Sorting_Group();
    if (Get_Companions().empty()) return;
    m_Tween_Contents = Call_Later(*this, 0, [this] {
        std::vector<uint32_t> contents;
        for (Base_Object* child : Get_Children(Which::All)) contents.push_back(child->Get_Id());
        if (contents == m_Told_Contents) return;
        m_Told_Contents = std::move(contents);
        for (Object_Companion* companion : Get_Companions()) companion->Contents_Changed();
    });
}

// ---- lists ----

std::vector<Base_Object*> Base_Object::Get_All_Character(Which which) const
{
    auto children = Get_Children(which);
    std::erase_if(children, [](Base_Object* child) { return !child->Get_Is_Character(); });
    return children;
}

std::vector<Base_Object*> Base_Object::Get_All_Obj_In_Child() const { return Get_All_Obj_In_Child({Type_Base_Object::Is_Object_Move}); }

std::vector<Base_Object*> Base_Object::Get_All_Obj_In_Child(const Role_List& any_of) const
{
    auto children = Get_Children();
    std::erase_if(children, [&](Base_Object* child) {
        if (!child->Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Move)) return true;
        return std::ranges::none_of(any_of, [=](auto role) { return child->Get_Is_Type_Base_Object(role); });
    });
    return children;
}

std::vector<Base_Object*> Base_Object::Get_All_Base_Obj_In_Child() const
{
    auto found = Get_Children();
    for (Base_Object* part : Get_All_Obj_Sub()) {
        auto inside = part->Get_Children();
        found.insert(found.end(), inside.begin(), inside.end());
    }
    return found;
}

// ---- searches ----

bool Base_Object::Get_Has_Character_In_Child_2(int depth) const
{
    return depth <= Deepest && std::ranges::any_of(Get_All_In_It(), [=](Base_Object* object) {
        return object->Get_Is_Character() || object->Get_Has_Character_In_Child_2(depth + 1);
    });
}

Base_Object* Base_Object::Get_First_Character_In_Child(int depth) const
{
    if (depth > Deepest) return nullptr;
    for (Base_Object* object : Get_All_In_It()) {
        if (object->Get_Is_Character()) return object;
        if (Base_Object* character = object->Get_First_Character_In_Child(depth + 1)) return character;
    }
    return nullptr;
}

bool Base_Object::Get_Is_Has_Object_In_Child(uint32_t id) const
{
    return std::ranges::any_of(Get_All_In_It(),
                               [=](Base_Object* object) { return object->Get_Id() == id || object->Get_Is_Has_Object_In_Child(id); });
}
