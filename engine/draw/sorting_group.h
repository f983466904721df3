#pragma once
#include "engine/draw/draw_list.h"

/// Makes all at and below its node one thing in the drawing order; inside, they sort among themselves. Comes and goes,
/// and is switched on and off, at any time.
class Sorting_Group : public Renderable
{
public:
    Sorting_Group() : Renderable(Kind::Group) {}

private:
    friend class Draw_Order;
    Draw_List m_Inside;
};
