#pragma once
#include "engine/base/vec.h"

#include <cstddef>

/// All calls to the graphics driver. One array of pictures, one batch, two programs: plain and masked.
class Painter
{
public:
    static constexpr int Most_Layers = 12; ///< of the texture array

    /// With fewer layers it is there sooner.
    static void Start(int layers = Most_Layers);
    static void Upload(int layer, int level, int x, int y, int width, int height, const void* pixels);
    /// Paints the batch of Draw_Order into the current target.
    static void Paint(Vec2 target_size, const Rect& view);
    /// Returns when the frame before this one is finished: what a finger does is never seen more than a frame late.
    static void Keep_Up();
};
