#include "game/props/shared/spawning/spawn_object_manager.h"

#include "engine/draw/particles.h"
#include "game/objects/drag_service.h"

REGISTER_COMPONENT(Spawn_Object_Manager)
REGISTER_COMPONENT(Item_Spawn_Object)

/// What the machines of each sort have made, the oldest first, and the machines of this room.
static std::map<Type_Machine_Manager, std::vector<Ref<Base_Object>>> s_Made;
static std::vector<Ref<Spawn_Object_Manager>> s_Managers;

void Spawn_Object_Manager::Create()
{
    std::erase_if(s_Managers, [](auto& manager) { return !manager; });
    s_Managers.emplace_back(*this);
    for (auto maker : m_Type_Machine_Manager) Keep_Newest(maker);
}

void Spawn_Object_Manager::Add_Object(Type_Machine_Manager maker, Base_Object& object)
{
    auto& made = s_Made[maker];
    if (std::ranges::find(made, &object, &Ref<Base_Object>::Get) != made.end()) return;
    made.emplace_back(object);
    for (auto& manager : s_Managers)
        if (manager && std::ranges::count(manager->m_Type_Machine_Manager, maker)) return manager->Keep_Newest(maker);
}

void Spawn_Object_Manager::Keep_Newest(Type_Machine_Manager maker)
{
    auto& made = s_Made[maker];
    std::erase_if(made, [](auto& object) { return !object; });
    while (int(made.size()) > m_Max_Object) {
        // The last is the one that has just come.
        auto oldest = std::find_if(made.begin(), made.end() - 1, [this](auto& object) { return Check_Is_Can_Remove(*object); });
        if (oldest == made.end() - 1) return;
        Ref<Base_Object> object = *oldest;
        made.erase(oldest);
        Show_Effect("Smoke_Clothes", object->Get_Pos_Cent());
        object->On_Destroy_Object();
    }
}

bool Spawn_Object_Manager::Check_Is_Can_Remove(const Base_Object& object) const
{
    const Base_Object* holder = object.Get_Obj_Parent();
    bool belongs_to_it = holder && (holder->Get_Is_Lid() || holder->Get_Is_Type_Base_Object(Type_Base_Object::Is_Food));
    bool is_in_use = object.Check_Is_Hand_Character() || object.Is_Has_Child() || belongs_to_it;
    return !is_in_use && object.Get_Node().Is_Active() && Drag_Service::Get().Get_Target_Start_Move() != &object;
}
