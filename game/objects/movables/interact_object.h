#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// One of two that belong together, such as a drum and its stick. Brought to the other one it makes that jump and sound.
class Interact_Object : public Object_Companion
{
public:
    std::vector<Kind> m_Key_Object_Interact; ///< the kinds to which it answers; none: it only makes others answer
    Ref<Outline> m_Collider;                   ///< where they meet; else all of it
    std::string m_Sound_Name, m_Sound_Name_2;  ///< taking turns, the second first

    CONTENT_FIELDS(Object_Companion, m_Key_Object_Interact, m_Collider, m_Sound_Name, m_Sound_Name_2)

    void First_Frame() override;

private:
    void Meet(const Interact_Object& other);
    void Jump();
    void Play_Sound();

    Tween m_Tween_Scale;
    int m_Count_Sound = 0;
};
