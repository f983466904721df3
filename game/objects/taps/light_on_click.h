#pragma once
#include "engine/rig/clip_player.h"
#include "game/objects/taps/base_multi_state_on_click.h"

/// A lamp. It may swing when it is tapped, or what moves in its light rests in the dark: the fish of a tank.
class Light_OnClick : public Base_Multi_State_On_Click
{
public:
    Light_OnClick()
    {
        m_Sound_On = "Lamp_On";
        m_Sound_Off = "Lamp_Off";
    }
    std::vector<Ref<Node>> m_Obj_Light, m_Obj_Light_Off; ///< its glow; what is only seen in the dark
    bool m_Is_Lock_Change_State_Click = false; ///< its clip goes on while it shines; else each tap plays it once

    CONTENT_FIELDS(Base_Multi_State_On_Click, m_Obj_Light, m_Obj_Light_Off, m_Is_Lock_Change_State_Click)

    void On_Ready_Update_UI(bool is_from_click) override;
    bool On_Move_Object() override { return true; } ///< only its switch is heard
    void Set_Active_Light(bool is_on);
    bool Get_Is_On() const { return Get_Status() == Status_Object::On; }

private:
    void Update_State_Anim(Clip_Player& rig, bool is_from_click);
};

/// A lamp whose lights take turns: each node of m_All_State_Light for two seconds.
class Flash_Light_OnClick : public Light_OnClick
{
public:
    std::vector<Ref<Node>> m_All_State_Light;

    CONTENT_FIELDS(Light_OnClick, m_All_State_Light)

    void On_Ready_Update_UI(bool is_from_click) override;

private:
    void Update_UI_State(int shown);
    Tween m_Tween_Loop_Flash;
    int m_Curr_State = 0;
};

/// Shines while there is something in the thing that it belongs to.
class Light_Auto_On : public Object_Companion
{
public:
    Ref<Node> m_Obj_Light;

    CONTENT_FIELDS(Object_Companion, m_Obj_Light)

    void Contents_Changed() override;
};
