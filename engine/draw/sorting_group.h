#pragma once
#include "engine/draw/renderable.h"

/// Makes all below its node one thing in the drawing order; inside, they sort among themselves. Comes and goes, and is
/// switched on and off, at any time.
class Sorting_Group : public Renderable
{
};
