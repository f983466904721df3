#include "game/stand_ins/local_services.h"
#include "tools/stage/commands.h"

#include <iostream>

static std::string To_Text(const Switchboard::Entry& entry)
{
    return entry.service + ' ' + entry.operation + (entry.arguments.empty() ? "" : " ") + entry.arguments;
}

static void Journal(Session& session, const Words&)
{
    session.Running();
    auto& journal = Local_Services::Instance->m_Board.m_Journal;
    for (; session.m_Printed < journal.size(); ++session.m_Printed)
        std::cout << journal[session.m_Printed].frame << ' ' << To_Text(journal[session.m_Printed]) << std::endl;
}

static void Expect_Told(Session& session, const Words& w)
{
    session.Running();
    auto& journal = Local_Services::Instance->m_Board.m_Journal;
    const std::string beginning = Join(std::span(w).subspan(2));
    size_t at = session.m_Told;
    while (at < journal.size() && !To_Text(journal[at]).starts_with(beginning)) ++at;
    const bool is_told = at < journal.size();
    if (is_told != (w[1] == "told")) Fail(w, is_told ? To_Text(journal[at]) : "no such line");
    if (is_told) session.m_Told = at + 1;
}

const std::vector<Command> Service_Commands = {
    {"service KNOB ...",
     "how they behave, such as `service revenue 6`: game/stand_ins/knobs.h. Ads that fill the screen go by "
     "themselves after a second, unless `service ends_after -1`; consent is given, unless `service "
     "consent_answer Asked`",
     [](auto& session, auto& w) { session.Change_Service(w[1], Join(std::span(w).subspan(2))); }},
    {"journal", "print what they were asked and told since the last time", Journal},
    {"expect told ...", "one of these lines begins so; the next such expectation looks further down", Expect_Told},
    {"expect untold ...", "none does, from there on", Expect_Told},
};
