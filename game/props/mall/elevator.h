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

    void Create() override;
    void First_Frame() override;
    /// The doors shut, and the lamp of that floor is lit. False when it has set out already.
    bool Action_Click_Btn_Elevator(Type_House there);
    void Stay(); ///< the other floor can't be reached: the doors open here again

private:
    void Arrive();
    void Show_Floor(Type_House house);
    void Set_Status_Light_Elevator();
    Tween m_Tween_Ride, m_Open_Light;
};

/// A floor's button. It stays lit until the player is there, with all who stand in the car.
class Btn_Elevator_Controller : public Door_Change_Scene_OnClick
{
public:
    Ref<Elevator_Manager> elevator_Manager;

    CONTENT_FIELDS(Door_Change_Scene_OnClick, elevator_Manager)

    void On_Item_Click() override;

protected:
    void Stay() override;

private:
    Tween m_Delay_Load_Scenes;
};
