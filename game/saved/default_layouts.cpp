#include "game/saved/default_layouts.h"

#include "engine/content/library.h"
#include "engine/json/json.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"

#include <algorithm>
#include <array>

const Default_Layout::Person* Default_Layout::Find_Person(const Model_Key_Object& key) const
{
    for (auto& person : m_All_Info_Character_In_House)
        if (person.m_Key_Character == key) return &person;
    return nullptr;
}

static_assert(Get_First_Copy(Type_House::Total) <= First_Spare_Copy);

namespace {
template <class Enum> Enum Read_Name(const Json& thing, const char* field, Enum normal)
{
    auto name = thing.find(field);
    if (name != thing.end() && !Enum_From_Text(name->get<std::string>(), normal))
        throw Content_Error(std::string(field) + ": no such value: " + name->get<std::string>());
    return normal;
}

class Layout_Reader
{
public:
    Layout_Reader(const Json& kinds, Type_House house) : m_Kinds(kinds), m_First_Copy(Get_First_Copy(house)) {}
    Default_Layout m_Layout;

    void Read(const Json& room)
    {
        m_Layout.m_Camera_X = room.value("camera", 0.0f);
        std::optional<Model_Key_Object> first_floor;
        for (auto& floor : room.at("floors")) {
            auto key = Need_Key(floor.at("key"));
            if (!first_floor) first_floor = key;
            Holder(key);
        }
        for (auto& thing : room.value("objects", Json::array())) Place(thing, {});
        for (auto& thing : room.value("on_floor", Json::array()))
            Place(thing, thing.contains("on") ? Need_Key(thing["on"]) : first_floor.value());
    }

private:
    static Model_Key_Object Need_Key(const Json& text)
    {
        auto key = To_Key(text.get<std::string>());
        if (!key) throw Content_Error("not a key: " + text.get<std::string>());
        return *key;
    }

    Model_Key_Object New_Key(const Json& thing)
    {
        const std::string kind = thing.at("kind");
        auto entry = m_Kinds.find(kind);
        if (entry == m_Kinds.end()) throw Content_Error("no such kind: " + kind);
        const Type_Object number = entry->at("id").get<int>();
        Model_Key_Object key{number, thing.value("variant", 0), 0};
        if (!My_Utils::Check_Is_Character(number)) key.m_Type_Sub_Object_2 = m_First_Copy + thing.value("copy", 0);
        while (m_Layout.m_All_Data_Default.Has(To_Text(key))) key.m_Type_Sub_Object_2++;
        return key;
    }

    Model_Tile_Object& Holder(const Model_Key_Object& key)
    {
        Object_Map& things = m_Layout.m_All_Data_Default;
        Model_Tile_Object* record = things.Find(To_Text(key));
        return record ? *record : things.Set(To_Text(key), Untouched(key));
    }

    static Model_Tile_Object Untouched(const Model_Key_Object& key)
    {
        Model_Tile_Object record(key);
        record.m_Id_Color = -1;
        return record;
    }

    Model_Key_Object Place(const Json& thing, const std::optional<Model_Key_Object>& holder)
    {
        const Model_Key_Object key = New_Key(thing);
        Model_Tile_Object record = Untouched(key);
        auto& at = thing.at("at");
        record.m_Posision = {at.at(0).get<float>(), at.at(1).get<float>(), 0};
        record.m_Status_Object = Read_Name(thing, "status", Status_Object::On);
        record.m_Type_Object_Parent = holder;
        m_Layout.m_All_Data_Default.Set(To_Text(key), record);
        if (holder) Holder(*holder).Add_Children(To_Text(key));

        for (auto& held : thing.value("holds", Json::array())) {
            int part = held.value("in", 0); // from 1
            auto is_carried = [&] { return Has_Role(m_Kinds.at(thing.at("kind").text()), "Is_Object_Move"); };
            Model_Key_Object surface = part > 0 ? Get_Key_Of_Part(key, part - 1, is_carried()) : key;
            if (surface != key) Holder(surface).m_Type_Object_Parent = key;
            Place(held, surface);
        }
        static constexpr const char* of_people[] = {"does", "feels", "left_hand", "right_hand", "wears"};
        if (std::ranges::any_of(of_people, [&](auto field) { return thing.contains(field); })) Describe_Person(thing, key);
        return key;
    }

    void Describe_Person(const Json& thing, const Model_Key_Object& key)
    {
        Default_Layout::Person person;
        person.m_Key_Character = key;
        person.m_Type_Anim_Character = Read_Name(thing, "does", person.m_Type_Anim_Character);
        person.m_Emote_Character = Read_Name(thing, "feels", person.m_Emote_Character);
        // People keep no list of what they hold: that is remembered with them.
        auto take = [&](const Json& taken) {
            Model_Key_Object object = Place(taken, {});
            Holder(object).m_Type_Object_Parent = key;
            return object;
        };
        if (thing.contains("left_hand")) person.m_Obj_In_Hand_Left = take(thing["left_hand"]);
        if (thing.contains("right_hand")) person.m_Obj_In_Hand_Right = take(thing["right_hand"]);
        for (auto& worn : thing.value("wears", Json::array()))
            person.m_All_Worn.push_back(New_Key(worn)); // a part of them, not of the room
        m_Layout.m_All_Info_Character_In_House.push_back(person);
    }

    const Json& m_Kinds;
    const int m_First_Copy;
};

/// Of the content that is open.
std::optional<Default_Layout>& Layout_Of(Type_House house)
{
    static std::array<std::optional<Default_Layout>, size_t(Type_House::Total)> layouts;
    static int opened = 0;
    if (std::exchange(opened, Content::Open_Count()) != Content::Open_Count()) layouts = {};
    return layouts.at(size_t(house));
}
} // namespace

Default_Layout Default_Layouts::Read(const Json& room, const Json& kinds, Type_House house)
{
    Layout_Reader reader(kinds, house);
    try {
        reader.Read(room);
    } catch (const Json_Error& failure) {
        throw Content_Error(failure.what());
    }
    return std::move(reader.m_Layout);
}

const Default_Layout& Default_Layouts::Get(Type_House house)
{
    static const Default_Layout nothing;
    if (house == Type_House::None) return nothing;
    auto& layout = Layout_Of(house);
    if (!layout) {
        layout.emplace();
        try {
            layout = Read(Content::Room(Name_Of(house)), Content::Kinds(), house);
        } catch (const Content_Error& failure) {
            Log_Debug("No layout of ", Name_Of(house), ": ", failure.what());
        }
    }
    return *layout;
}

void Default_Layouts::Set(Type_House house, Default_Layout layout) { Layout_Of(house) = std::move(layout); }

std::optional<Default_Layouts::Found> Default_Layouts::Find(const Model_Key_Object& key)
{
    for (int house = 0; house < int(Type_House::Total); house++)
        if (auto* record = Get(Type_House(house)).m_All_Data_Default.Find(To_Text(key))) return Found{Type_House(house), record};
    return {};
}
