#pragma once
#include "engine/content/pixels.h"
#include "game/core/model_key_object.h"

/// What the player painted, each picture in a file of its own. Files are written on other threads: a frame never waits.
class Painting_Files
{
public:
    static constexpr const char* Board = "drawingboard.json";
    static std::string Get_Name(const Model_Key_Object& painting);
    static bool Check_Exists(const std::string& name);

    /// As it is stored for a frame of the printer: so many pixels high, and as wide as its shape asks for.
    static Pixels Scale_For_Frame(const Pixels& picture, int frame);
    static void Save(const std::string& name, Pixels picture);
    /// Nothing when there is none. A damaged one is kept aside.
    static std::optional<Pixels> Load(const std::string& name);
    static void Remove(const std::string& name);
    static void Finish(); ///< returns when all is written
};
