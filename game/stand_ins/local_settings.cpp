/*
 * Serves remote settings in two steps: `Fetch` copies the knob `server` aside, and `Activate`
 * makes that copy the active one and stores it. Readers look at the active values first and then
 * at the defaults, so fetched values stay unseen until they are activated.
 */
#include "game/stand_ins/local_settings.h"

void Local_Settings::Fetch(int cache_age, std::function<void(bool success)> then)
{
    m_Board.Note("settings", "fetch", cache_age);
    m_Board.Answer("fetch", [this, then = std::move(then)] {
        bool success = m_Board.m_Knobs.is_online && !m_Board.Fails("fetch");
        // A failed fetch leaves the earlier copy in place.
        if (success) m_Fetched = m_Board.m_Knobs.server;
        then(success);
    });
}

void Local_Settings::Activate()
{
    m_Board.Note("settings", "activate");
    m_Board.Answer("activate", [this] {
        Json& active = m_Board.m_Memory["active"];
        // Nothing is stored when nothing would change. A missing entry reads as null and counts as
        // equal to an empty fetch.
        if (active == m_Fetched || (active.is_null() && m_Fetched.empty())) return;
        active = m_Fetched;
        m_Board.Remember();
    });
}

std::optional<std::string> Local_Settings::Get_Active(const std::string& key) const
{
    auto active = m_Board.m_Memory.find("active");
    if (active == m_Board.m_Memory.end() || !active->contains(key)) return {};
    const Json& value = (*active)[key];
    // Other types become their JSON text, so the number 5 gives "5" and true gives "true", which
    // the typed readers understand.
    return value.is_string() ? value.get<std::string>() : value.dump();
}

std::string Local_Settings::Get_Default(const std::string& key) const
{
    auto found = m_Defaults.find(key);
    return found == m_Defaults.end() ? "" : found->second;
}

std::string Local_Settings::Get_Text(const std::string& key) const { return Get_Active(key).value_or(Get_Default(key)); }

int Local_Settings::Get_Int(const std::string& key) const
{
    // Active text that isn't a number falls back to the default: "abc" with default "3" gives 3,
    // and without a usable default 0.
    if (auto number = To_Int(Get_Text(key))) return *number;
    return To_Int(Get_Default(key)).value_or(0);
}

// Exact, lower-case matches; other text gives nothing, so that `Get_Bool` can turn to the default.
static std::optional<bool> To_Bool(const std::string& text)
{
    if (text == "true" || text == "1") return true;
    if (text == "false" || text == "0") return false;
    return {};
}

bool Local_Settings::Get_Bool(const std::string& key) const
{
    if (auto flag = To_Bool(Get_Text(key))) return *flag;
    return To_Bool(Get_Default(key)).value_or(false);
}
