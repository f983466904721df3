#pragma once
#include "engine/draw/world_text.h"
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

/// A number on a thing, such as how loud the music is.
class Volume_Display : public Object_Companion
{
public:
    Mark m_Place;
    float m_Size = 0.5f;
    Color m_Color{1, 1, 1};

    CONTENT_FIELDS(Object_Companion, m_Place, m_Size, m_Color)

    void Create() override;
    void Show(int value) { m_Text->Set_Text(std::to_string(value)); }
    void Order_Changed(std::string_view layer, int order, Type_Set_Order_In_Layer type) override;

private:
    Ref<World_Text> m_Text;
};
