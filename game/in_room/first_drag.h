#pragma once

/// In the first room of a new player: things can be dragged. It goes with the first one that is.
void Teach_To_Drag();
