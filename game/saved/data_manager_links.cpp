#include "game/saved/data_manager.h"
#include "game/saved/saved_world.h"

#include <algorithm>
#include <unordered_set>

void Data_Manager::Check_And_Clear_Key_Wrong(const Model_Key_Object& moved, const std::optional<Model_Key_Object>& kept_holder)
{
    const std::string child = To_Text(moved), kept = To_Text(kept_holder);
    for (auto& [text, record] : Map()) {
        if (text == kept || !record.Has_Child(child)) continue;
        record.Remove_Children(child);
        Changed(text);
    }
}

void Data_Manager::Recheck_Duplicate_Object()
{
    std::unordered_set<std::string> seen;
    for (auto& [text, record] : Map()) {
        auto& children = *record.m_All_Children;
        if (std::erase_if(children, [&](auto& child) { return seen.contains(child); })) Changed(text);
        seen.insert(children.begin(), children.end());
    }
}

// ---- writing ----

void Data_Manager::Save_Data()
{
    Recheck_Duplicate_Object();
    Saved_World::Save();
}

void Data_Manager::Pause(bool paused)
{
    if (paused) Save_Data();
}

void Data_Manager::Disable()
{
    if (!Is_Instance()) return;
    Recheck_Duplicate_Object();
    Saved_World::Sync();
}
