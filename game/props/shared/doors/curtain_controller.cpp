#include "game/props/shared/doors/curtain_controller.h"

#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Curtain_New_Controller)
REGISTER_COMPONENT(Curtain_New_Anim_Controller)

void Curtain_New_Controller::On_Ready_Update_UI(bool is_from_click)
{
    Base_Click::On_Ready_Update_UI(is_from_click);
    Play_Anim(is_from_click);
    if (is_from_click) Play_Sound(Get_Status() == Status_Object::On ? m_Sound_Open : m_Sound_Close);
}

/// It is also pulled up when somebody comes into the room.
void Curtain_New_Controller::Play_Anim(bool) { Move_To_State(1); }

void Curtain_New_Controller::Move_To_State(float seconds)
{
    float end = Get_Status() == Status_Object::On ? 1 : 0;
    Show_Opened(m_Opened);
    m_Tween_Move = Tween_Value(*this, m_Opened, end, seconds * std::abs(end - m_Opened), [this](float opened) { Show_Opened(opened); });
}

static void Show_Lights(const std::vector<Ref<Sprite>>& lights, float alpha)
{
    for (auto& light : lights) {
        if (!light) continue;
        light->Get_Node().Set_Active(alpha > 0);
        light->Set_Alpha(alpha);
    }
}

void Curtain_New_Controller::Show_Opened(float opened)
{
    m_Opened = opened;
    Show_Lights(m_Obj_Light, opened);
    Show_Lights(m_Obj_Light_Off, 1 - opened);

    float raised = m_Y_Move_Amount * opened;
    Sprite* panel = m_Y_Move_Amount > 0 ? Get_Base_Object().m_Sprite.Get() : nullptr;
    if (panel) {
        Rect drawn = panel->Get_Picture()->area;
        panel->Set_Area(Rect{{drawn.min.x, drawn.min.y + raised}, drawn.max});
    }
    if (m_Rope_Transform) m_Rope_Transform->Set_Local_Position({0, m_Y_Move_Amount_Rope * opened});
}

void Curtain_New_Anim_Controller::Play_Anim(bool is_from_click)
{
    auto* rig = Get_Component<Clip_Player>();
    const std::string clip = Get_Status() == Status_Object::On ? "open" : "close";
    if (rig) rig->Play(clip, false);
    if (rig && !is_from_click) rig->Jump_To_End();
    Move_To_State(is_from_click && rig ? rig->Length_Of(clip) : 0);
}
