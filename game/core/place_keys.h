#pragma once

/// Which place is meant, for whoever only passes it on and needn't be compiled again for each new room. Their names stand in
/// place_types.h.

enum class Type_House : int;
enum class Type_Scene : int;
enum class Type_House_In_Town : int;
enum class Type_Floor : int;
enum class Type_Action_Change_Scene : int;
enum class Type_Area_Paint : int;
enum class Type_Tile_Floor : int;
enum class Type_Tile_Wall : int;
