#pragma once
#include "engine/base/vec.h"
#include "engine/scene/node.h"

/// Keeps a part of a screen at the edges that it was drawn at, whatever shape the screen has.
class Edge_Keeper : public Component
{
public:
    /// "left top": the edges; the node stands where it was drawn on a 19.2 x 10.8 view.
    explicit Edge_Keeper(std::string_view edges);

    void Create() override;
    void Enable() override;

    /// After the view changed.
    static void Keep_All();

private:
    void Keep_To_Edges();
    Vec2 m_Edges, m_Shift;
};
