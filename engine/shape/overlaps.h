#pragma once

/// Finds what came together and what parted since the last frame, and tells the listeners of both sides.
void Run_Overlap_Pass();
