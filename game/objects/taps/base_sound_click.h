#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"

/// Sounds when it is tapped: a rubber duck, a bell.
class Base_Sound_Click : public Base_Click
{
public:
    std::string m_Sound_Name;
    std::optional<Kind> m_Key_Condition_Play_Sound; ///< only while it holds one of these
    bool m_Is_Using_Audio = false;                  ///< a new tap cuts the last sound short

    CONTENT_FIELDS(Base_Click, m_Sound_Name, m_Key_Condition_Play_Sound, m_Is_Using_Audio)

    void On_Item_Click() override;
    /// Taken up it makes the usual sound, but not on top of that of a tap.
    bool On_Move_Object() override;

private:
    Sound_Source m_AudioSource;
    bool m_Is_Playing_Sound = false;
};
