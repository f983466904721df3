#pragma once

/// A step of each frame, done by the outlines: finds what came together and what parted since the last one, and tells the
/// listeners of both sides.
void Run_Overlap_Pass();
