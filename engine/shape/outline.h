#pragma once
#include "engine/scene/node.h"
#include "engine/shape/polygon.h"

#include <functional>

/// A named kind of outline, so that a question or an overlap concerns only some of them. Bits.
using Outline_Layers = uint32_t;

/// A shape that goes with its node and answers questions about this very moment. Disabled or inactive, it answers
/// nothing. With a listener it is a trigger: told when other outlines come and go.
class Outline : public Component
{
public:
    Polygon m_Polygon; ///< in the node's space
    Outline_Layers m_Layers = 1;
    /// Which layers it is told about; none by default.
    Outline_Layers m_Hears = 0;
    std::function<void(Outline& other)> m_On_Enter, m_On_Exit;

    bool Contains(Vec2 world) const;
    bool Overlaps(const Outline& other) const;
    /// The place itself when inside. A disabled one gives back the question.
    Vec2 Closest_Point(Vec2 world) const;
    Rect Bounds() const;
    Polygon World_Polygon() const { return m_Polygon.Moved_By(Get_Node().World()); }
    bool Is_Touching(const Outline& other) const; ///< as last told
    const std::vector<Outline*>& Touching() const { return m_Touching; }

    void Enable() override;
    void Disable() override; ///< tells those it touched at once
    void Destroy() override;

private:
    friend void Run_Overlap_Pass();
    void Leave(Outline& other);
    std::vector<Outline*> m_Touching; ///< both sides know each other
};

/// A step of each frame: finds what came together and what parted since the last one, and tells the listeners of both sides.
void Run_Overlap_Pass();

/// All active outlines of these layers at a point, the newest first.
std::vector<Outline*> Outlines_At(Vec2 point, Outline_Layers layers);
/// All whose bounds meet the area.
std::vector<Outline*> Outlines_In(const Rect& area, Outline_Layers layers);
/// All that a line straight down from a point meets, the nearest first; those that contain the point are nearest of all.
std::vector<Outline*> Outlines_Below(Vec2 point, Outline_Layers layers);
