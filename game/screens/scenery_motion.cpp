#include "game/screens/scenery_motion.h"

#include "engine/base/text.h"
#include "engine/draw/sprite.h"

#include <numbers>

void Scenery_Motion::Add_If_Drawn(const Drawing_Part& part, Node& node)
{
    for (auto [name, way] : {std::pair("drift", Way::Drift), std::pair("sway", Way::Sway), std::pair("flow", Way::Flow)}) {
        const std::string_view drawn = part.Attribute(name);
        if (drawn.empty()) continue;
        auto words = Split(drawn, ' ');
        auto number = [&](size_t at) { return To_Float(words.at(at)).value_or(0); };
        auto& motion = node.Attach<Scenery_Motion>();
        motion.m_Way = way;
        motion.m_Reach = way == Way::Sway ? Vec2{number(0), 0} : Vec2{number(0), -number(1)} / 100;
        motion.m_Seconds = number(words.size() - 1);
        node.Begin(motion);
    }
}

void Scenery_Motion::Create() { m_Rest = Get_Node().Local_Position(); }

void Scenery_Motion::Enable()
{
    float begins_at = std::abs(std::fmod(m_Rest.x * 0.37f + m_Rest.y * 0.61f + m_Seconds * 0.7f, 1.f));
    m_Tween = Tween_Value(*this, begins_at, begins_at + 1, m_Seconds, [this](float part) { Show(part); },
                          {.ease = Ease::Linear, .loops = Endless});
}

/// In steps too small to be seen: what moves by less isn't painted anew.
static float In_Steps(float value, float step) { return std::round(value / step) * step; }
static Vec2 In_Steps(Vec2 place) { return {In_Steps(place.x, 0.004f), In_Steps(place.y, 0.004f)}; }

/// Drifting and swaying go there and back. What flows appears, moves on and vanishes again.
void Scenery_Motion::Show(float part)
{
    part -= std::floor(part);
    float wave = std::sin(part * 2 * std::numbers::pi_v<float>);
    if (m_Way == Way::Drift) Get_Node().Set_Local_Position(m_Rest + In_Steps(m_Reach * wave));
    if (m_Way == Way::Sway) Get_Node().Set_Local_Angle(In_Steps(m_Reach.x * wave, 0.15f));
    if (m_Way != Way::Flow) return;
    Get_Node().Set_Local_Position(m_Rest + In_Steps(m_Reach * part));
    if (auto* sprite = Get_Component<Sprite>()) sprite->Set_Alpha(In_Steps(std::sin(part * std::numbers::pi_v<float>), 0.02f));
}
