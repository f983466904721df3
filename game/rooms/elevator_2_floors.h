#pragma once
#include "engine/rig/clip_player.h"
#include "game/rooms/door_change_scene.h"

/// A lift between two floors: its button lights up, the doors shut, it rides, and the player is on the other floor. So are
/// those who stand in it, with all that they carry. It is one kind on both floors; `m_Type_House` is the lower one.
class Elevator_2_Floors : public Door_Change_Scene_OnClick
{
public:
    Type_House m_Upper_Floor = Type_House::Total;
    std::vector<Ref<Node>> m_CongTac_On, m_CongTac_Off; ///< its button, lit and dark

    CONTENT_FIELDS(Door_Change_Scene_OnClick, m_Upper_Floor, m_CongTac_On, m_CongTac_Off)

    void Create() override;
    void First_Frame() override;
    void On_Item_Click() override;
    void Child_Landed(Base_Object& rider) override; ///< steps in front of the opening, out from behind the posts

protected:
    void Stay() override;

private:
    void Open_Doors();
    void Show_Button(bool is_lit);
    void Play(std::string_view clip);

    std::string_view m_Way = "down";
    bool m_Is_In_Use = false;
    Tween m_Tween_Ride, m_Tween_Step;
};
