#include "game/rooms/collision_door_change_scene.h"

#include "engine/time/tween.h"
#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"
#include "game/objects/drag_service.h"
#include "game/rooms/door_change_scene.h"

REGISTER_COMPONENT(Collision_Door_Change_Scene)

void Collision_Door_Change_Scene::Enable()
{
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) { Data_Drag_Drop_Change(is_dragging); });
}

void Collision_Door_Change_Scene::Disable()
{
    if (RootGlobal::Instance) RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Stop_Listening(*this);
}

void Collision_Door_Change_Scene::Data_Drag_Drop_Change(bool is_dragging)
{
    auto* door = Get_Component<Door_Change_Scene_OnClick>();
    Base_Object* person = Drag_Service::Get().Get_Target_Start_Move();
    if (is_dragging || m_Is_Lock_Change_Scene || !person || !person->Get_Is_Character()) return;
    if (!door || !door->Get_Leads_Somewhere() || !Is_Inside(*person)) return;
    m_Is_Lock_Change_Scene = true;
    // A moment later the hand has let go of them.
    Call_Later(*this, 0, [this, person = Ref<Base_Object>(person)] {
        if (person) Prepare_Change_Scene(*person);
    });
}

bool Collision_Door_Change_Scene::Is_Inside(const Base_Object& person) const
{
    Base_Object& door = Get_Base_Object();
    constexpr float seat = 0.9f;
    Vec2 middle = person.Get_Pos_Sit();
    float lowest = door.Get_Pos_Foot().y + seat; // who sits lower stands before it
    auto& area = door.m_Collider_Drag_Object;
    return middle.y > lowest && area && area->m_Collider && area->m_Collider->Contains(middle);
}

void Collision_Door_Change_Scene::Prepare_Change_Scene(Base_Object& person)
{
    Drag_Service::Get().Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene();
    Get_Component<Door_Change_Scene_OnClick>()->Open_And_Go(&person);
    m_Is_Lock_Change_Scene = false; // should they have to stay
}
