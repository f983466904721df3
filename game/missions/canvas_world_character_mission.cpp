#include "game/missions/canvas_world_character_mission.h"

#include "engine/draw/particles.h"
#include "game/characters/anim_names.h"
#include "game/core/root_global.h"
#include "game/missions/mission_bubble.h"
#include "game/missions/timer_manager.h"
#include "game/saved/data_saved.h"

REGISTER_COMPONENT(Canvas_World_Character_Mission)

void Canvas_World_Character_Mission::Create()
{
    if (!RootGlobal::Instance) return;
    RootGlobal::Instance->m_Live_Data_Index_Mission_Change.Listen(*this, [this](bool) { Check_Init_Canvas_Mission(); });
    Call_Later(*this, 0, [this] { Check_Init_Canvas_Mission(); }); // its key is known then
}

void Canvas_World_Character_Mission::Destroy()
{
    if (m_Bubble) m_Bubble->Destroy();
}

void Canvas_World_Character_Mission::Check_Init_Canvas_Mission()
{
    if (m_Bubble) m_Bubble->Destroy();
    const Model_Key_Object& key = Get_Base_Object().Get_Key();
    const Data_Info_Mission* mission = Timer_Manager::Instance ? Timer_Manager::Instance->Get_Data_Info_Mission_Character(key) : nullptr;
    if (!mission) return;
    Node& bubble = Build_Mission_Bubble(*mission, nullptr);
    m_Bubble = bubble;
    bubble.Set_Local_Scale(0);
    constexpr float size = 0.45f;
    Scale_To(bubble, {size, size}, 0.3f, {.ease = Ease::Out_Back});
    Late();
}

/// It stays over the head, wherever that goes. In the player's hand nobody wishes for anything.
void Canvas_World_Character_Mission::Late()
{
    if (!m_Bubble) return;
    constexpr float over_Head = 0.62f;
    m_Bubble->Set_Active(Get_Character().Get_Curr_Anim() != Type_Anim_Character::Hold);
    m_Bubble->Set_Position(Get_Character().Get_Rig().Point(Rig_Point::Head) + Vec2{0, over_Head});
}

void Canvas_World_Character_Mission::Check_Complete_Mission(const Base_Object& object, bool is_Eaten)
{
    Check([&](Timer_Manager& missions, auto& key) { return missions.Check_Complete_Mission(key, object.Get_Key(), is_Eaten); }, is_Eaten);
}

void Canvas_World_Character_Mission::Check_Complete_Mission(Wish wish)
{
    Check([=](Timer_Manager& missions, auto& key) { return missions.Check_Complete_Mission(key, wish); }, false);
}

/// Whoever is put down in the mall has come to shop.
void Canvas_World_Character_Mission::Dropped_Onto(Base_Object*)
{
    if (DataSaved::Get_Curr_Type_House() == Type_House::House_Mall_Floor_1) Check_Complete_Mission(Wish::To_Go_Shopping);
}

void Canvas_World_Character_Mission::Check(const std::function<bool(Timer_Manager&, const Model_Key_Object&)>& is_Complete, bool is_Eaten)
{
    const Model_Key_Object& key = Get_Base_Object().Get_Key();
    const Data_Info_Mission* mission = Timer_Manager::Instance ? Timer_Manager::Instance->Get_Data_Info_Mission_Character(key) : nullptr;
    if (!mission || !is_Complete(*Timer_Manager::Instance, key)) return;
    if (m_Bubble) m_Bubble->Destroy();
    constexpr float last_Bite = 0.8f;
    Call_Later(*this, is_Eaten ? last_Bite : 0, [this, type = mission->m_Type_Mission] {
        if (Get_Character().Get_Curr_Anim() == Type_Anim_Character::Hold) return;
        Get_Character().Play_Anim_Emotion(Get_Type_Anim_Character(type, Get_Character().Get_Is_Sitting()));
        Show_Effect("Heart", Get_Character().Get_Rig().Point(Rig_Point::Head));
    });
}
