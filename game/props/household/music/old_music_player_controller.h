#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/taps/base_click.h"

/// A gramophone: while it plays, notes rise and its horn pulses. Several in a room take turns: a tap on one also
/// switches the others.
class OldMusicPlayerController : public Base_Click
{
public:
    OldMusicPlayerController() { m_Status_Object_Default = Status_Object::Off; }

    std::vector<Ref<Base_Object>> m_All_Music_Players; ///< the others
    Ref<Node> musicFXAnimation;
    Ref<Node> m_Icon; ///< pulses
    std::string m_Sound_Name = "Haunted BGM";

    CONTENT_FIELDS(Base_Click, m_All_Music_Players, musicFXAnimation, m_Icon, m_Sound_Name)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool is_From_Click) override;
    void Disable() override;

private:
    void Play_Anim_Music(bool is_Playing);
    Sound_Source m_AudioSource;
    Tween m_Tween_Scale_X, m_Tween_Scale_Y;
};
