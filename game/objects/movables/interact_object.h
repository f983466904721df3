#pragma once
#include "engine/sound/sound_source.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// One of two that belong together, such as a drum and its stick. Brought to the other one it makes that jump and sound.
class Interact_Object : public Object_Companion
{
public:
    std::optional<Kind> m_Key_Object_Interact; ///< the kind to which it answers; none: it only makes others answer
    bool m_Is_Interact_When_Moving = false;    ///< also when it is carried itself
    Ref<Outline> m_Collider;                   ///< where they meet; else all of it
    Ref<Node> m_Obj_Scale;                     ///< what jumps; else its picture
    float m_Scale_Start = 1, m_Scale_End = 1.1f;
    std::string m_Sound_Name, m_Sound_Name_2;  ///< taking turns, the second first
    bool m_Is_Using_Audio = false;             ///< a new sound cuts the last one short

    CONTENT_FIELDS(Object_Companion, m_Key_Object_Interact, m_Is_Interact_When_Moving, m_Collider, m_Obj_Scale, m_Scale_Start,
                   m_Scale_End, m_Sound_Name, m_Sound_Name_2, m_Is_Using_Audio)

    void First_Frame() override;

private:
    void Meet(const Interact_Object& other);
    void Jump();
    void Play_Sound();

    Tween m_Tween_Scale;
    int count_Sound = 0;
    Sound_Source m_AudioSource;
};
