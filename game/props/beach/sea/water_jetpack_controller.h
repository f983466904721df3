#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_multi_state_on_click.h"
#include "game/props/shared/machines/effect_button_controller.h"

/// Flies on two jets of water as long as somebody stands on its board, wherever the player drags it above the sea,
/// as high as the rider is still seen.
class Water_Jetpack_Controller : public Base_Multi_State_On_Click
{
public:
    Water_Jetpack_Controller()
    {
        m_Status_Object_Default = Status_Object::Off;
        m_Is_Skip_Save_Data = true;
    }
    std::string m_Type_Effect = "Water_Machine", m_Sound_Loop = "Jetpack_Loop";
    std::vector<Mark> m_Effect_Positions;

    CONTENT_FIELDS(Base_Multi_State_On_Click, m_Type_Effect, m_Sound_Loop, m_Effect_Positions)

    void On_Ready_Update_UI(bool is_from_click) override;
    void Disable() override { m_AudioSource.Stop(); }
    Vec2 Limit_Drag(Vec2 point) const override;
    void Set_Has_Rider(bool has_rider)
    {
        if (has_rider != (Get_Status() == Status_Object::On)) Set_Status_Object(has_rider ? Status_Object::On : Status_Object::Off);
    }

protected:
    Status_Object Next_Status() const override { return Get_Status(); } ///< a tap is heard, but nobody falls

private:
    Effect_Spots m_Effects;
    Sound_Source m_AudioSource;
};

/// The board on top of it, for one.
class Water_Jetpack_Board_Controller : public Object_Companion
{
public:
    void Contents_Changed() override;
};
