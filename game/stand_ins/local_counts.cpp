/*
 * Plays the part of analytics, attribution and reminders by writing the calls it gets into the
 * switchboard's journal. Events and revenue leave no other trace here, while reminders are also
 * kept as a JSON array in the board's memory and stored with `Remember`. `Init` prunes that array
 * and `Schedule` adds to it, so both depend on the same entry layout, above all on `due` in
 * wall-clock seconds.
 */
#include "game/stand_ins/local_counts.h"

#include "engine/time/clock.h"

#include <stdexcept>

void Local_Analytics::Check_Dependencies(std::function<void(Dependency_Status)> then)
{
    m_Board.Note("analytics", "check_dependencies");
    m_Board.Answer("check_dependencies", [this, then = std::move(then)] { then(m_Board.m_Knobs.dependency); });
}

void Local_Analytics::Log_Event(const std::string& name, const Parameters& parameters)
{
    // Tested before the text is built, so an event that fails isn't noted as logged.
    if (m_Board.Fails("log_event")) throw std::runtime_error("analytics don't answer");
    std::string text = name;
    for (auto& [key, value] : parameters) std::visit([&, &key = key](auto& plain) { text += Join(' ', key, '=', plain); }, value);
    m_Board.Note("analytics", "log_event", text);
}

void Local_Attribution::Track(const std::string& token, const std::optional<Money>& revenue)
{
    if (revenue) m_Board.Note("attribution", "track", token, revenue->amount, revenue->currency);
    else m_Board.Note("attribution", "track", token);
}

void Local_Attribution::Track_Revenue(const Revenue& revenue)
{
    // Binds by position: the names here must follow the order of the fields in `Revenue`.
    auto& [source, money, network, unit, placement] = revenue;
    m_Board.Note("attribution", "track_revenue", source, money.amount, money.currency, network, unit, placement);
}

// ---- reminders ----

static constexpr const char* Pending = "reminders";

void Local_Notifications::Init()
{
    m_Board.Note("notifications", "init");
    Json kept = Json::array();
    // Reminders whose moment has come or passed are dropped. An entry without `due` counts as 0
    // and goes too.
    for (auto& notice : m_Board.m_Memory.value(Pending, Json::array()))
        if (notice.value("due", int64_t(0)) > Wall_Seconds()) kept.push_back(notice);
    m_Board.m_Memory[Pending] = std::move(kept);
    m_Board.Remember();
}

void Local_Notifications::Schedule(const Notice& notice)
{
    const int64_t due = Wall_After(notice.delay);
    m_Board.Note("notifications", "schedule", due, notice.title);
    Json& all = m_Board.m_Memory[Pending];
    if (!all.is_array()) all = Json::array();
    Json entry{{"due", due},
               {"title", notice.title},
               {"body", notice.body},
               {"small_icon", notice.small_icon},
               {"large_icon", notice.large_icon},
               {"data", notice.data}};
    // One reminder is kept for each clock minute, and the newer one wins: due 61 and 119 both give
    // 1, so the second replaces the first, while 120 gives 2 and is added.
    auto same = std::find_if(all.begin(), all.end(), [&](const Json& other) { return other.value("due", int64_t(0)) / 60 == due / 60; });
    if (same == all.end()) all.push_back(std::move(entry));
    else *same = std::move(entry);
    m_Board.Remember();
}
