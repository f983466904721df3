#pragma once
#include "engine/draw/world_text.h"
#include "game/objects/base_object.h"

/// A number written on a thing: a score, how loud the music is.
class Number_On_Thing
{
public:
    void Write_At(Base_Object& thing, const Mark& place, float size, Color color);
    void Show(int value);

private:
    Ref<Base_Object> m_Thing;
    Ref<World_Text> m_Text;
};
