#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// Lamps that turn about their hooks, each with its beam.
class Stage_Lights : public Object_Companion
{
public:
    std::vector<Ref<Sprite>> m_Lamps, m_Beams;
    std::vector<Mark> m_Hooks;

    CONTENT_FIELDS(Object_Companion, m_Lamps, m_Beams, m_Hooks)

    enum class Show { All_On_Singer, Swinging, Colourful, Dark };
    void Play(Show show, Vec2 focus, const std::vector<Color>& colors);

private:
    struct Lamp
    {
        float angle = 0;
        Tween tween;
    };
    void Turn(size_t lamp, float angle, float seconds, std::function<void()> then = {});
    void Swing(size_t lamp, float from, float to);
    void Wander(size_t lamp);
    void Set_Color(size_t lamp, Color color);

    std::vector<Lamp> m_Turned;
    std::vector<Color> m_Colors;
};
