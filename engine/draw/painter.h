#pragma once
#include "engine/base/vec.h"

#include <cstddef>

/// All calls to the graphics driver. One array of pictures, one batch, two programs: plain and masked.
class Painter
{
public:
    /// Layers of the texture array: those of the content, and the last one for texts.
    static constexpr int Layers = 12, Text_Layer = Layers - 1;

    static void Start();
    static void Upload(int layer, int level, int x, int y, int width, int height, const void* pixels);
    /// Paints the batch of Draw_Order into the current target.
    static void Paint(Vec2 target_size, const Rect& view);
};
