#pragma once
#include "game/rooms/door_change_scene.h"

/// Beside the car of the mall's lift: a lamp for each floor, and a light when the car has arrived. The car is one thing on
/// all floors; its doors are a Door_Anim_Click.
class Elevator_Manager : public Object_Companion
{
public:
    std::vector<Ref<Node>> list_Stage_Btn_On; ///< one lamp a floor, the lowest first
    Ref<Node> m_Obj_Light_Elevator;

    CONTENT_FIELDS(Object_Companion, list_Stage_Btn_On, m_Obj_Light_Elevator)

    void First_Frame() override;
    void Action_Click_Btn_Elevator(Type_House there); ///< the doors shut, and the lamp of that floor is lit

private:
    void Arrive();
    void Show_Floor(Type_House house);
    void Set_Open(bool is_Open);
    Tween do_Open_Light;
};

/// A floor's button: those who stand in the car ride there with the player, with all that they carry.
class Btn_Elevator_Controller : public Door_Change_Scene_OnClick
{
public:
    Ref<Elevator_Manager> elevator_Manager;
    float time_Delay_Change_Scenes = 1.2f;

    CONTENT_FIELDS(Door_Change_Scene_OnClick, elevator_Manager, time_Delay_Change_Scenes)

    void On_Item_Click() override;

private:
    Tween do_Delay_Load_Scenes;
};
