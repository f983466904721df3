#include "engine/base/text.h"
#include "engine/json/json.h"
#include "tools/bake/tables.h"

/// "9:30"
static std::optional<std::pair<int, int>> Read_Time(std::string_view text)
{
    auto parts = Split(text, ':');
    if (parts.size() != 2 || parts[1].size() != 2) return {};
    auto hour = To_Int(parts[0]), minute = To_Int(parts[1]);
    bool is_time = hour && minute && *hour >= 0 && *hour < 24 && *minute >= 0 && *minute < 60;
    return is_time ? std::optional(std::pair(*hour, *minute)) : std::nullopt;
}

Json Read_Reminders(const std::filesystem::path& content, Problems& problems)
{
    constexpr int earliest = 9, latest = 19; // nobody is woken up
    const auto path = content / "words/reminders.tsv";
    Json reminders = Json::array();
    if (!std::filesystem::exists(path)) return reminders;
    const std::string text = Read_Content(path);
    std::vector<std::string> languages; // each has a title and a text
    int line = 0;
    for (auto row : Split(text, '\n')) {
        ++line;
        if (Trim(row).empty()) continue;
        std::vector<std::string> cells;
        for (auto cell : Split(row, '\t')) cells.emplace_back(Trim(cell));
        if (languages.empty()) {
            for (size_t i = 3; i < cells.size(); i += 2) languages.push_back(cells[i]);
            continue;
        }
        auto day = To_Int(cells[0]);
        auto time = cells.size() > 1 ? Read_Time(cells[1]) : std::nullopt;
        if (!day || *day < 0 || !time) {
            problems.Add(path, line, "a reminder begins with its day, 0 is today, and its time, such as 9:30");
            continue;
        }
        if (time->first < earliest || *time > std::pair(latest, 0)) problems.Add(path, line, "reminders come between 9:00 and 19:00");
        if (cells.size() != 2 + 2 * languages.size() || std::ranges::find(cells, "") != cells.end()) {
            problems.Add(path, line, "a reminder needs a title and a text in each language");
            continue;
        }
        Json one;
        for (size_t i = 0; i < languages.size(); ++i) one[languages[i]] = {cells[2 + 2 * i], cells[3 + 2 * i]};
        Json when{{"day", *day}, {"hour", time->first}, {"minute", time->second}};
        auto same = std::ranges::find_if(reminders, [&](const Json& other) {
            return other["day"] == when["day"] && other["hour"] == when["hour"] && other["minute"] == when["minute"];
        });
        if (same != reminders.end()) {
            (*same)["texts"].push_back(std::move(one));
            continue;
        }
        when["texts"] = Json::array({std::move(one)});
        reminders.push_back(std::move(when));
    }
    return reminders;
}
