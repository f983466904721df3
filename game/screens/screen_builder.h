#pragma once
#include "engine/content/drawing.h"
#include "engine/scene/node.h"

/// Builds the screen of that drawing ("settings", "town/plot") under `parent`, hidden or not as drawn: a node for each of its parts,
/// buttons where something is to be clicked, and the screen's own class, whose fields are filled by the parts' names.
/// `order` decides which of two open screens is in front.
Node& Build_Screen(std::string_view drawing, Node& parent, int order);

/// The same for a screen whose class the caller knows.
template <class Screen> Screen& Build_Screen(std::string_view drawing, Node& parent, int order)
{
    return *Build_Screen(drawing, parent, order).Get_Component<Screen>();
}

/// Only the pictures of a part, at its node and below, back to front from that order on.
void Add_Pictures(const Drawing_Part& part, Node& node, int layer, int& order);
/// The same for things that stand in the world: a node with all of them, back to front.
Node& Build_Pictures(const Drawing_Part& part, Node& parent);
/// In place of what is drawn at a part's node: a part of another drawing, such as "Tab_Hat" of "screens/dress_icons".
void Set_Icon(Node& place, std::string_view drawing, std::string_view part, float size = 1);
/// What they cover, counted from the part's own origin.
Rect Area_Of(const Drawing_Part& part);
