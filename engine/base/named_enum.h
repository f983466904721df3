#pragma once
#include <string>
#include <string_view>
#include <vector>

/// An enumeration whose names are data: they stand in content and in players' saved worlds.
///
///     NAMED_ENUM(Type_Hand, None = -1, Left, Right)
///
/// declares the enum class, Name_Of(Type_Hand::Left) == "Left", and Enum_From_Text for content and saved texts.

struct Enum_Entry
{
    std::string_view name;
    int value;
};
/// Reads the declaration's own text, so that names and numbers can't differ from it.
std::vector<Enum_Entry> Read_Enum_Names(std::string_view declaration);
std::string_view Find_Enum_Name(const std::vector<Enum_Entry>& entries, int value); ///< "" for a value without a name
const Enum_Entry* Find_Enum_Entry(const std::vector<Enum_Entry>& entries, std::string_view name);

#define NAMED_ENUM(Type, ...)                                                                                                              \
    enum class Type : int { __VA_ARGS__ };                                                                                                 \
    inline const std::vector<Enum_Entry>& Names_Of(Type)                                                                                   \
    {                                                                                                                                      \
        static const std::vector<Enum_Entry> entries = Read_Enum_Names(#__VA_ARGS__);                                                      \
        return entries;                                                                                                                    \
    }                                                                                                                                      \
    inline std::string Name_Of(Type value) { return std::string(Find_Enum_Name(Names_Of(value), int(value))); }                            \
    inline bool Enum_From_Text(std::string_view text, Type& value)                                                                         \
    {                                                                                                                                      \
        const Enum_Entry* entry = Find_Enum_Entry(Names_Of(value), text);                                                                  \
        if (entry) value = Type(entry->value);                                                                                             \
        return entry != nullptr;                                                                                                           \
    }
