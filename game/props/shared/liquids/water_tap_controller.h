#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"
#include "game/props/shared/liquids/water_source.h"

/// Water runs while it is on, and fills what is held into it.
class WaterTap_Controller : public Base_Click
{
public:
    WaterTap_Controller() { m_Status_Object_Default = Status_Object::Off; }
    Mark m_Pos_Water;  ///< where the water comes out
    float m_Length = 0.7f; ///< how deep it falls
    float m_Delay = 0;     ///< until it arrives there
    Type_Water_Color waterColor = Type_Water_Color::White;
    std::optional<Color> m_Color_Source; ///< of any other drink
    Type_Interact m_Type_Interact = Type_Interact::Fill_Color;
    std::string m_Sound_Loop = "Sink Loop", m_Sound_Status_Open = "Tap_On", m_Sound_Status_Close = "Tap_Off";

    CONTENT_FIELDS(Base_Click, m_Pos_Water, m_Length, m_Delay, waterColor, m_Color_Source, m_Type_Interact, m_Sound_Loop,
                   m_Sound_Status_Open, m_Sound_Status_Close)

    void Create() override;
    void On_Ready_Update_UI(bool is_from_click) override;
    void Disable() override { m_AudioSource.Stop(); }
    void Set_Color(Color color); ///< of what runs out of it from now on

protected:
    bool m_Is_Chemical = false;

private:
    Ref<Node> m_Collider_Watering;
    Tween m_Tween_Delay;
    Sound_Source m_AudioSource;
};
