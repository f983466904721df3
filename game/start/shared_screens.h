#pragma once

class Global_Canvas;

/// Those that are there from the start; all others are built when they are first opened.
void Build_Shared_Screens(Global_Canvas& canvas);
