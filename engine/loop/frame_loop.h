#pragma once
#include "engine/scene/node.h"

#include <functional>

/// One frame, always in this order: touches, pause and size (the app's part) - first frames - overlap pass - Frame -
/// step routines - tweens and delayed calls - Animate - Late - first frames of what was just created - destroyed nodes
/// go - end-of-frame routines. Then the app draws and calls Between_Frames.
class Frame_Loop
{
public:
    static void Step(float real_seconds);
    /// After drawing: a scene that is ready comes now, never in the middle of a frame.
    static void Run_Between_Frames();
    static void Between_Frames(std::function<void()> call);

    /// Destroys all that belongs to the scene.
    static void Clear_Scene();

    static void Pause_All(bool paused);
    static void Quit_All();
    /// Everything as at the program's start, for the next test.
    static void Reset();
};
