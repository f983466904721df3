#pragma once
#include "engine/draw/sprite.h"
#include "engine/rig/clip_player.h"
#include "game/objects/taps/base_click.h"

/// A blind: a tap pulls its panel up, with the cord, or lets it down again, and the light in the room goes along.
class Curtain_New_Controller : public Base_Click
{
public:
    float m_Y_Move_Amount = 0;      ///< how far the panel goes up; what is above its rod isn't seen
    Ref<Node> m_Rope_Transform;     ///< its cord,
    float m_Y_Move_Amount_Rope = 0; ///< which goes up with it, or down when it is pulled
    std::vector<Ref<Sprite>> m_Obj_Light, m_Obj_Light_Off; ///< the sun on the floor, and the dusk behind something closed
    std::string m_Sound_Open = "Curtain", m_Sound_Close = "Curtain";

    CONTENT_FIELDS(Base_Click, m_Y_Move_Amount, m_Rope_Transform, m_Y_Move_Amount_Rope, m_Obj_Light, m_Obj_Light_Off, m_Sound_Open,
                   m_Sound_Close)

    void On_Ready_Update_UI(bool is_from_click) override;

protected:
    virtual void Play_Anim(bool is_from_click); ///< on its way it can turn back at any moment
    void Move_To_State(float seconds);

private:
    void Show_Opened(float opened);
    float m_Opened = 0; ///< 0 is closed, 1 open
    Tween m_Tween_Move;
};

/// Curtains that are drawn by clips: "open" and "close".
class Curtain_New_Anim_Controller : public Curtain_New_Controller
{
protected:
    void Play_Anim(bool is_from_click) override;
};
