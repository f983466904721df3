#include "engine/time/clock.h"
#include "game/building/build_panel.h"
#include "game/building/info_build_object.h"
#include "game/objects/drag_service.h"
#include "game/saved/data_manager.h"

// Pieces of a house that the player builds: they fall where they are put, and are thrown away with the delete button.

void Base_Object::Set_Drop_From_Build(Vec2 point)
{
    Set_Is_Lock_Drag(true);
    Node& wrapper = *Get_Wrapper();
    float duration = std::abs(wrapper.Position().y - point.y) / 9;
    if (Build_Panel::Instance) Build_Panel::Instance->Set_Lock_Click_Tick(duration + 0.45f);
    m_Tween_Drop = Move_Y(wrapper, point.y, duration, {.ease = Ease::Linear, .on_complete = [this] {
               Drag_Service::Get().Check_Target_Drop_Move_When_On_Mouse_Up(Type_Check_Target_Drop::Drop_From_Build, *this, nullptr, true,
                                                                           m_Is_Skip_Check_On_Mouse_Up,
                                                                           m_Is_Check_Y_Below_After_Create_New);
               Set_Is_Lock_Drag(false);
               Re_Update_Layer_V2(false);
               Save_Data();
           }});
}

void Base_Object::Set_Auto_Move_And_Delete(bool is_From_UI)
{
    m_Is_Lock_Anim_Click = true;
    Set_Is_Lock_Drag_Real(true, false);
    if (Info_Build_Object* info = Get_Info_Build_Object()) info->m_Is_Deleting = true;

    Drag_Service& drag = Drag_Service::Get();
    Data_Manager* room = Data_Manager::Instance.Get();
    Base_Object* holder = drag.Get_Parent_Start_Move_Build_House();
    if (!holder && room) holder = room->Get_Floor_Of_Room();
    for (Base_Object* character : Get_All_Character_In_Child_New_Base())
        character->Set_Back_Into_Room(holder, drag.Get_Pos_Start_Move_Build_House() + Vec2{Random_Float(-0.3f, 0.3f), 0});

    Node& wrapper = *Get_Wrapper();
    if (!is_From_UI && Build_Panel::Instance) {
        m_Tween_Move_And_Save_Directly.Kill();
        m_Tween_Move_And_Save_Directly = Move(wrapper, Build_Panel::Instance->Get_Pos_Btn_Delete(), 0.25f, {.ease = Ease::Linear});
    }
    Scale_To(wrapper, {0, 0}, 0.25f, {.ease = Ease::Linear, .on_complete = [this] { On_Destroy_Object(); }});
}

void Base_Object::Check_And_Remove_Character()
{
    Data_Manager* room = Data_Manager::Instance.Get();
    if (!room) return;
    float lowest = room->Get_Min_Y_Room();
    float highest = Build_House_Manager::Instance ? Build_House_Manager::Instance->Get_Max_Y_Character_When_Destroy() : -1;
    Vec2 here = Get_Node().Position();
    for (Base_Object* character : Get_All_Character_In_Child_New_Base()) {
        Vec2 place{here.x + Random_Float(-0.3f, 0.3f), here.y};
        Base_Object* holder = room->Get_Floor_Of_Room();
        if (here.y < lowest || here.y >= highest) place.y = lowest + 1;
        else if (Base_Object* start = Drag_Service::Get().Get_Parent_Start_Move_Build_House())
            holder = room->Get_Floor_Of_Room(place, start);
        character->Set_Back_Into_Room(holder, place);
    }
}

/// A character whose seat goes stands there on its own feet again.
void Base_Object::Set_Back_Into_Room(Base_Object* holder, Vec2 place)
{
    if (holder) Join_Holder(*holder);
    Play_Anim_Character(Type_Anim_Character::Idle);
    Get_Wrapper()->Set_Local_Scale(Get_Scale_World());
    Get_Wrapper()->Set_Position(place);
    Re_Update_Layer_V2(false);
    Save_Data();
}
