#include "engine/content/library.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/missions/info_mission.h"
#include "game/saved/ad_locked.h"
#include "game/saved/default_layouts.h"
#include "tools/bake/checks.h"

/// What is wrong with it; empty when nothing is.
static std::string Find_Fault(const Ad_Locked& thing, const std::string& kind, Type_House house, std::set<std::string>& names)
{
    if (My_Utils::Check_Is_Character(thing.key.m_Type_Object)) return "nobody waits for a film";
    auto& there = Default_Layouts::Get(house).m_All_Data_Default;
    if (there.Is_Empty()) return ""; // its room can't be read, and that is told
    if (!there.Has(To_Text(thing.key))) return "no such " + kind + " stands there: look at its variant and copy";
    for (auto& wish : Get_All_Data_Missions())
        if (Has_Kind(wish.m_All_Key_Obj_Targets, thing.key.m_Type_Object))
            return "somebody may wish for a " + kind + ", so it has to be free";
    if (thing.name.empty() || !names.insert(thing.name).second) return "it needs a name of its own for the statistics";
    return "";
}

void Check_Ad_Locked(const Json_File& file)
{
    std::set<std::string> names;
    for (auto [room, entries] : file.value.items()) {
        Type_House house;
        if (!Enum_From_Text(room, house)) {
            file.Report("/" + room, "there is no place \"" + room + "\"");
            continue;
        }
        for (size_t i = 0; i < entries.size(); ++i) {
            const std::string where = Join("/", room, "/", i);
            try {
                const std::string fault = Find_Fault(Read_Ad_Locked(entries[i], house, Content::Kinds()), entries[i].value("object", ""),
                                                     house, names);
                if (!fault.empty()) file.Report(where, fault);
            } catch (const Content_Error& failure) {
                file.Report(where, failure.what());
            }
        }
    }
}
