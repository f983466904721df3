#include "game/saved/layout_writer.h"

#include "engine/base/text.h"
#include "engine/content/library.h"
#include "engine/json/json.h"
#include "game/core/kinds.h"
#include "game/core/my_utils.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/house_maps.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <set>

namespace {
class Layout_Writer
{
public:
    Layout_Writer(Type_House house, const Json& kinds) : m_House(house), m_Things(House_Maps::Get(house))
    {
        for (auto [name, kind] : kinds.items()) m_Kinds[kind.at("id").get<int>()] = {name, Has_Role(kind, "Is_Object_Move")};
    }

    std::string Write(const Json& floors)
    {
        std::vector<std::string> objects, on_floor;
        auto is_floor = [&](const std::string& key) {
            return std::ranges::any_of(floors, [&](auto& floor) { return floor.at("key") == key; });
        };
        // What stands by itself belongs to the room and can't come or go.
        for (auto& [key, first] : Default_Layouts::Get(m_House).m_All_Data_Default)
            if (auto* thing = m_Things.Find(key); thing && !first.m_Type_Object_Parent && !is_floor(key)) Add(objects, *thing, "", "  ");
        for (auto& floor : floors) {
            const std::string key = floor.at("key");
            Add_Children(on_floor, key, floor == floors.front() ? "" : R"(, "on": ")" + key + '"', "  ");
        }
        return "\"objects\": " + List(objects, "  ") + ",\n\"on_floor\": " + List(on_floor, "  ") + '\n';
    }

private:
    using Entries = std::vector<std::string>;
    struct Kind
    {
        std::string name;
        bool is_carried;
    };

    static std::string List(const Entries& entries, const std::string& indent)
    {
        std::string text = "[";
        for (auto& entry : entries) text += (text.size() > 1 ? ",\n" : "\n") + indent + entry;
        return text + " ]";
    }
    static std::string Number(float value) { return To_Text(std::round(value * 100) / 100 + 0.f); }
    template <class Enum> static std::string Name(const char* field, Enum value, Enum normal)
    {
        return value == normal ? "" : std::string(", \"") + field + "\": \"" + Name_Of(value) + '"';
    }

    void Add_Children(Entries& entries, const std::string& holder, const std::string& more, const std::string& indent)
    {
        const Model_Tile_Object* record = m_Things.Find(holder);
        if (!record) return;
        for (auto& child : record->Get_Data_Children())
            if (auto* thing = m_Things.Find(child)) Add(entries, *thing, more, indent);
    }

    void Add(Entries& entries, const Model_Tile_Object& thing, const std::string& more, const std::string& indent)
    {
        auto kind = m_Kinds.find(thing.m_Type_Object);
        if (kind == m_Kinds.end() || thing.m_Is_In_Recycle_Bin || thing.m_Type_Object == Kinds::Coin) return;
        std::string text = "{ \"kind\": \"" + kind->second.name + '"';
        if (thing.m_Type_Sub_Object != 0) text += ", \"variant\": " + To_Text(thing.m_Type_Sub_Object);
        if (!My_Utils::Check_Is_Character(thing.m_Type_Object)) text += ", \"copy\": " + To_Text(Copy_In_File(thing));
        text += ", \"at\": [" + Number(thing.m_Posision.x) + ", " + Number(thing.m_Posision.y) + ']';
        text += Name("status", thing.m_Status_Object, Status_Object::On) + more;
        if (My_Utils::Check_Is_Character(thing.m_Type_Object)) text += Describe_Person(thing, indent);

        Entries held;
        Add_Children(held, To_Text(thing.Get_Key()), "", indent + "    ");
        constexpr int most_parts = 16;
        for (int part = 0; part < most_parts; part++) {
            const std::string key = To_Text(Get_Key_Of_Part(thing, part, kind->second.is_carried));
            auto* first = Default_Layouts::Get(m_House).m_All_Data_Default.Find(key);
            if (first && first->m_Type_Object_Parent != thing.Get_Key()) continue; // its neighbour, another of this kind
            Add_Children(held, key, ", \"in\": " + To_Text(part + 1), indent + "    ");
        }
        if (!held.empty()) text += ", \"holds\": " + List(held, indent + "    ");
        entries.push_back(text + " }");
    }

    /// Its own number if the file gave it, else the next free one.
    int Copy_In_File(Model_Key_Object key)
    {
        const Object_Map& first = Default_Layouts::Get(m_House).m_All_Data_Default;
        const int first_copy = Get_First_Copy(m_House);
        if (!first.Has(To_Text(key))) {
            key.m_Type_Sub_Object_2 = first_copy;
            while (first.Has(To_Text(key)) || !m_Given.insert(To_Text(key)).second) key.m_Type_Sub_Object_2++;
        }
        return key.m_Type_Sub_Object_2 - first_copy;
    }

    std::string Describe_Person(const Model_Key_Object& key, const std::string& indent)
    {
        const auto town = My_Utils::Convert_Type_House_In_Town(m_House);
        const auto type = My_Utils::Get_Type_Character(key.m_Type_Object);
        const Type_Skin_Player skin = key.m_Type_Sub_Object;
        auto* first = Default_Layouts::Get(m_House).Find_Person(key);
        std::string text = Name("does", DataSaved_Object::Get_Object_Type_Anim_Character(town, key), Type_Anim_Character::Idle);
        if (first) text += Name("feels", first->m_Emote_Character, Type_Anim_Character::None);

        auto take = [&](Entries& entries, const std::optional<Model_Key_Object>& taken) {
            if (auto* thing = taken ? m_Things.Find(To_Text(*taken)) : nullptr) Add(entries, *thing, "", indent);
        };
        for (auto [field, hand] : {std::pair("left_hand", Type_Hand::Left), std::pair("right_hand", Type_Hand::Right)}) {
            Entries held;
            take(held, DataSaved_Skin_Character::Get_Object_In_Hand(town, type, skin, hand));
            if (!held.empty()) text += std::string(", \"") + field + "\": " + held.front();
        }
        Entries worn;
        using enum Data_Global_Manager::Accessory;
        for (auto kind : {Buoy, Glass, Ear}) take(worn, Data_Global_Manager::Instance->Get_Accessory(kind, type, skin));
        return worn.empty() ? text : text + ", \"wears\": " + List(worn, indent + "    ");
    }

    Type_House m_House;
    const Object_Map& m_Things;
    std::map<Type_Object, Kind> m_Kinds;
    std::set<std::string> m_Given; ///< keys of what the file didn't have yet
};
} // namespace

std::string Write_Layout(Type_House house, const Json& room, const Json& kinds)
{
    return Layout_Writer(house, kinds).Write(room.at("floors"));
}
