#pragma once
#include "engine/content/library.h"

/// After Open_Window, and again when the graphics were lost: everything is uploaded anew.
void Start_Drawing();
/// The same with the layers of one set alone: its first picture comes sooner. Start_Drawing then brings the others.
void Start_Drawing_First(const std::vector<Atlas_Layer>& layers);
/// Uploads the pictures of a loaded content set.
void Upload_Set(std::string_view set);
void Upload_Layer(const Atlas_Layer& layer);

/// Draws and shows what the main camera sees. False when nothing has changed: then the last picture stays.
bool Draw_Frame();
/// The next frame is drawn even if nothing changed.
void Draw_Again();

/// What the main camera sees now as a PNG of the screen's size.
void Save_Picture(const std::string& path);
