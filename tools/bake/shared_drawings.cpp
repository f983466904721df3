#include "tools/bake/shared_drawings.h"

#include "engine/json/json.h"
#include "game/core/place_types.h"
#include "game/core/places.h"

/// The drawings that a place can show: kinds name others, such as what is cooked of them.
class Seen_Drawings
{
public:
    explicit Seen_Drawings(const Kind_Table& kinds) : m_Kinds(kinds) {}

    std::set<std::string> all;

    void Add(const Json& value)
    {
        if (value.is_string()) return Add(value.text());
        if (value.is_array())
            for (const Json& one : value) Add(one);
        if (!value.is_object()) return;
        for (auto [name, inner] : value.items()) {
            Add(name);
            Add(inner);
        }
    }

private:
    void Add(const std::string& text)
    {
        if (const Kind_Entry* kind = m_Kinds.Find(text)) {
            if (m_Known.insert(text).second) Add(kind->value);
        } else if (text.find('/') != std::string::npos) all.insert(text.substr(0, text.find(' '))); // "any/effects paper_1"
    }

    const Kind_Table& m_Kinds;
    std::set<std::string> m_Known;
};

static std::string Folder_Of(const std::string& drawing) { return drawing.substr(0, drawing.find('/')); }

void Share_Drawings(const std::map<std::string, Room_Entry>& rooms, const Kind_Table& kinds, Drawing_Groups& groups)
{
    std::set<std::string> shared;
    for (auto& [name, room] : rooms) {
        Type_House house;
        if (!Enum_From_Text(name, house) || !Find_Place(house)) continue;
        Seen_Drawings seen(kinds);
        seen.Add(room.value);
        const std::set<std::string> own{Folder_Of(room.value.value("scenery", "")), Find_Place(house)->kinds};
        std::ranges::copy_if(seen.all, std::inserter(shared, shared.end()),
                             [&](auto& drawing) { return !own.contains(Folder_Of(drawing)); });
    }
    auto& any = groups["any"];
    for (const Place& place : All_Places())
        if (auto group = groups.find(place.kinds); group != groups.end()) {
            auto& drawings = group->second;
            auto first = std::stable_partition(drawings.begin(), drawings.end(),
                                               [&](auto& drawing) { return !shared.contains(drawing.drawing.name); });
            std::move(first, drawings.end(), std::back_inserter(any));
            drawings.erase(first, drawings.end());
        }
}
