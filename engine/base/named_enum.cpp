#include "engine/base/named_enum.h"

#include "engine/base/text.h"

std::vector<Enum_Entry> Read_Enum_Names(std::string_view declaration)
{
    std::vector<Enum_Entry> entries;
    int next = 0;
    for (std::string_view part : Split(declaration, ',')) {
        size_t equals = part.find('=');
        if (equals != part.npos) next = To_Int(Trim(part.substr(equals + 1))).value();
        entries.push_back({Trim(part.substr(0, equals)), next++});
    }
    return entries;
}

std::string_view Find_Enum_Name(const std::vector<Enum_Entry>& entries, int value)
{
    for (auto& entry : entries)
        if (entry.value == value) return entry.name;
    return {};
}

const Enum_Entry* Find_Enum_Entry(const std::vector<Enum_Entry>& entries, std::string_view name)
{
    for (auto& entry : entries)
        if (entry.name == name) return &entry;
    return nullptr;
}
