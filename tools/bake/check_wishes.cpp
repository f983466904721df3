#include "engine/content/library.h"
#include "engine/json/json.h"
#include "game/missions/info_mission.h"
#include "tools/bake/checks.h"

/// Whoever wishes for a thing takes it in the hand.
static std::string Find_Fault(const Data_Info_Mission& wish)
{
    const bool is_for_thing = wish.m_Wish == Wish::To_Hold || wish.m_Wish == Wish::To_Eat || wish.m_Wish == Wish::To_Be_Found;
    if (is_for_thing == wish.m_All_Key_Obj_Targets.empty())
        return is_for_thing ? "it needs \"kinds\", one of which will do" : "nobody gets a thing for it";
    for (Kind kind : wish.m_All_Key_Obj_Targets) {
        const std::string& name = *Content::Kind_Name(int(kind));
        const Drawing* drawing = Content::Find_Drawing(Content::Kinds().at(name).value("art", ""));
        if (drawing && !drawing->points.contains("grip"))
            return "nobody can hold " + name + ": " + drawing->name + ".svg has no mark \"grip\"";
    }
    return "";
}

void Check_Wishes(const Json_File& file)
{
    std::map<Type_Mission, std::string> owners;
    for (auto [name, entry] : file.value.items()) try {
            const Data_Info_Mission wish = Read_Data_Info_Mission(entry);
            if (auto [owner, is_new] = owners.emplace(wish.m_Type_Mission, name); !is_new)
                file.Report("/" + name, "its number belongs to \"" + owner->second + "\": it takes the one after the last");
            if (const std::string fault = Find_Fault(wish); !fault.empty()) file.Report("/" + name, fault);
        } catch (const std::exception& failure) {
            file.Report("/" + name, failure.what());
        }
}
