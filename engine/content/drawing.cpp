#include "engine/content/drawing.h"

#include "engine/base/text.h"

const Drawing_Part* Drawing_Part::Find_Part(std::string_view part) const
{
    for (auto& inner : parts) {
        if (inner.name == part) return &inner;
        if (auto* found = inner.Find_Part(part)) return found;
    }
    return nullptr;
}

std::string_view Drawing_Part::Attribute(std::string_view attribute) const
{
    auto found = attributes.find(attribute);
    return found == attributes.end() ? std::string_view{} : std::string_view(found->second);
}

std::vector<Vec2> Drawing_Part::Places() const
{
    const auto repeat = Split(Attribute("repeat"), ' ');
    std::vector<Vec2> places(repeat.size() == 2 ? size_t(std::max(To_Int(repeat[0]).value_or(1), 0)) : 1);
    for (size_t i = 1; i < places.size(); ++i) places[i].x = float(i) * To_Float(repeat[1]).value_or(0) / 100;
    return places;
}

const Drawing_Part* Drawing::Find_Part(std::string_view part) const
{
    for (auto& inner : parts)
        if (inner.name == part) return &inner;
    for (auto& inner : parts)
        if (auto* found = inner.Find_Part(part)) return found;
    return nullptr;
}
