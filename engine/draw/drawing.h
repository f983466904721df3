#pragma once
#include <string>

/// After Open_Window, and again when the graphics were lost: everything is uploaded anew.
void Start_Drawing();

/// Draws and shows what the main camera sees. False when nothing has changed: then the last picture stays.
bool Draw_Frame();
/// The next frame is drawn even if nothing changed.
void Draw_Again();

/// The pictures of what was drawn go, so that a new scene's are packed best. Those of what is still seen, such as a loading picture,
/// are there again in the next frame.
void Forget_Pictures();

/// What the main camera sees now as a PNG of the screen's size.
void Save_Picture(const std::string& path);
