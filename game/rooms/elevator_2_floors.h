#pragma once
#include "engine/rig/clip_player.h"
#include "game/rooms/door_change_scene.h"

/// A lift between two floors: its button lights up, the doors shut, it rides, and the player is on the other floor. So are
/// those who stand in it, with all that they carry.
class Elevator_2_Floors : public Door_Change_Scene_OnClick
{
public:
    std::vector<Ref<Node>> m_CongTac_On, m_CongTac_Off; ///< its button, lit and dark
    std::string m_Name_Open = "open", m_Name_Close = "close", m_Name_Change_Floor_Anim = "ride";

    CONTENT_FIELDS(Door_Change_Scene_OnClick, m_CongTac_On, m_CongTac_Off, m_Name_Open, m_Name_Close, m_Name_Change_Floor_Anim)

    void Create() override;
    void First_Frame() override;
    void On_Item_Click() override;

private:
    void Show_Button(bool is_Lit);
    void Play(const std::string& clip);

    bool m_Is_In_Use = false;
    Tween m_Tween_Ride;
};
