#include "game/saved/house_maps.h"

#include "engine/content/library.h"
#include "game/core/my_utils.h"
#include "game/saved/default_layouts.h"
#include "game/saved/saved_world.h"

#include <deque>

/// A stored text below this length holds no things.
static constexpr size_t Shortest_Map = 10;

/// A house that the player built begins with nothing but its front door.
static bool Is_Always_There(const std::string& key)
{
    auto parts = To_Key(key);
    const std::string* kind = parts ? Content::Kind_Name(parts->m_Type_Object) : nullptr;
    return kind && Content::Kinds().at(*kind).contains("DoorExit");
}

class House_Map : public Saved_Text
{
public:
    explicit House_Map(Type_House house) : Saved_Text(Name_Of(house)), m_House(house) {}

    Object_Map& Objects()
    {
        Load();
        return m_Objects;
    }
    void Fill(const Object_Map& objects, bool (*is_Wanted)(const std::string&) = nullptr)
    {
        m_Objects.Clear();
        for (auto& [key, record] : objects)
            if (!is_Wanted || is_Wanted(key)) m_Objects.Set(key, record.Copy());
    }

protected:
    bool Read(const std::string& text) override
    {
        if (text.size() >= Shortest_Map) return From_Json(text, m_Objects);
        Fill(Default_Layouts::Get(m_House).m_All_Data_Default, My_Utils::Check_Is_House_Build(m_House) ? Is_Always_There : nullptr);
        return true;
    }
    std::string Write() override { return To_Json(m_Objects); }
    void On_Stored() override
    {
        if (House_Maps::m_On_Saved) House_Maps::m_On_Saved(m_House);
    }

private:
    Type_House m_House;
    Object_Map m_Objects;
};

static House_Map& Get_House(Type_House house)
{
    static std::deque<House_Map> houses = [] {
        std::deque<House_Map> all;
        for (int i = 0; i < int(Type_House::Total); i++)
            all.emplace_back(Type_House(i));
        return all;
    }();
    return houses.at(size_t(house));
}

Object_Map& House_Maps::Get(Type_House house)
{
    return Get_House(house).Objects();
}
void House_Maps::Changed(Type_House house)
{
    Get_House(house).Changed();
}

void House_Maps::Restart(Type_House house)
{
    Get(house);
    Get_House(house).Fill(Default_Layouts::Get(house).m_All_Data_Default);
    Changed(house);
}

void House_Maps::Clear(Type_House house)
{
    Get_House(house).Restart();
}
