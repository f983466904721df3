#pragma once
#include "engine/rig/clip_player.h"
#include "game/rooms/door_change_scene.h"

/// Beside the cabin of a lift that stops on several floors: what is in it is the same on all of them, whichever way the
/// player goes.
class Elevator_Cabin : public Object_Companion
{
public:
    std::vector<Type_House> m_All_House_Has_Key_Elevator;

    void Share();
    void Child_Landed(Base_Object&) override { Share(); }
    void Child_Taken(Base_Object& child) override;
};

/// A lift between two floors: its button lights up, the doors shut, it rides, and the player is on the other floor. So are
/// those who stand in it, with all that they carry.
class Elevator_2_Floors : public Door_Change_Scene_OnClick
{
public:
    Ref<Base_Object> m_Obj_Connect;                       ///< the cabin; else the thing itself
    std::vector<Type_House> m_All_House_Has_Key_Elevator; ///< floors where the same cabin stops
    std::vector<Ref<Node>> m_CongTac_On, m_CongTac_Off;   ///< its button, lit and dark
    std::string m_Name_Open = "open", m_Name_Close = "close", m_Name_Change_Floor_Anim = "ride";

    CONTENT_FIELDS(Door_Change_Scene_OnClick, m_Obj_Connect, m_All_House_Has_Key_Elevator, m_CongTac_On, m_CongTac_Off,
                   m_Name_Open, m_Name_Close, m_Name_Change_Floor_Anim)

    void First_Frame() override;
    void On_Item_Click() override;

private:
    void Show_Button(bool is_Lit);
    void Play(const std::string& clip);
    void Take_Along(); ///< the cabin and those in it are on the other floor, too

    bool m_Is_In_Use = false;
    Tween m_Tween_Ride;
};
