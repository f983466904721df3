#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// Cooks all food in and on something hot, pans included.
class Cooking_Controller : public Object_Companion
{
public:
    std::string m_Cook_Done_Sound = "Cook_Done";

    CONTENT_FIELDS(Object_Companion, m_Cook_Done_Sound)

    void Start_Cooking();
    void Stop_Cooking();
    void Disable() override { m_Tween_Cook.Kill(); }

private:
    Tween m_Tween_Cook;
};
