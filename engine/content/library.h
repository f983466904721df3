#pragma once
#include "engine/content/drawing.h"
#include "engine/content/fields.h"

#include <filesystem>
#include <memory>
#include <span>

/// Every layer of the texture array is a square of this many pixels, with this many levels, each half the one before.
inline constexpr int Atlas_Size = 2048, Atlas_Levels = 4;
inline constexpr int Text_Layer = 0; ///< the others are for content

/// The pixels for one layer of the texture array: RGBA, premultiplied, the top row first.
struct Atlas_Layer
{
    int index = 0; ///< in the texture array
    std::vector<std::span<const std::byte>> levels;
    std::unique_ptr<std::byte[]> memory; ///< what the levels point into
};

/// All that `bake` made of content/. Drawings come in sets: one a place, such as "home1", and "shared" for what can be
/// anywhere (drawings any/..., screens/..., character/...).
class Content
{
public:
    /// Loads the set "shared", too.
    static void Open(const std::filesystem::path& folder);
    static int Open_Count(); ///< what was found before the last Open is gone

    /// Its drawings, and pointers to them and their pictures, are there until Unload_Set. Loading twice does nothing.
    static void Load_Set(std::string_view set);
    static void Unload_Set(std::string_view set);
    static std::vector<std::string> Loaded_Sets();
    /// To be uploaded after loading, and again when the graphics were lost. Any thread may ask.
    static std::vector<Atlas_Layer> Read_Layers(std::string_view set);

    /// By its whole name, "home1/cup", as kinds and rooms have it; null while its set isn't loaded.
    static const Drawing* Find_Drawing(std::string_view name);
    /// The set that a drawing belongs to; empty when there is no such drawing.
    static std::string_view Set_Of(std::string_view drawing);

    /// What each kind is, by its name: id, art, is, components with their fields.
    static const Json& Kinds();
    /// The streams of particles of every effect, by name.
    static const Json& Effects();
    /// How people look at first, and the colours that can be chosen: the files of content/looks by name.
    static const Json& Looks();
    static const std::string* Kind_Name(int id); ///< null for a number that no kind has
    /// A place's file; "sets" names the sets that it needs besides "shared". Throws Content_Error when there is none.
    static const Json& Room(std::string_view name);

    /// A text of words.tsv in language 0 (English), 1 (Vietnamese) ... An unknown key is its own text.
    static const std::string& Word(const std::string& key, int language);
    static const std::vector<std::string>& Languages();
};
