#include "game/stand_ins/knobs.h"

static void Choose_Profile(Knobs& knobs)
{
    bool is_all = knobs.profile == "all";
    if (!is_all && knobs.profile != "quiet") throw Content_Error("profiles are quiet and all, not " + knobs.profile);
    knobs.fills.clear();
    if (!is_all) knobs.fills = {Pretended_Ad::Film};
    else
        for (auto& kind : Names_Of(Pretended_Ad())) knobs.fills.push_back(Pretended_Ad(kind.value));
    knobs.needs_consent = is_all;
}

void Knobs::Change(const Json& values)
{
    struct No_Nodes : Name_Resolver
    {
        Node* Find_Node(std::string_view) override { return nullptr; }
        std::optional<Mark> Find_Mark(std::string_view) override { return {}; }
        const Picture* Find_Picture(std::string_view) override { return nullptr; }
    } names;
    Field_Reader reader(values, names);
    reader.Read("profile", profile);
    if (values.contains("profile")) Choose_Profile(*this);
    reader.Read("fills, delay, fails, ad_seconds, film_seconds, ends_after, is_clicked, outcome, revenue, unit, millionths, native_paid, "
                "needs_consent, may_request_ads, consent_answer, dependency, server, active, is_online",
                fills, delay, fails, ad_seconds, film_seconds, ends_after, is_clicked, outcome, revenue, unit, millionths, native_paid,
                needs_consent, may_request_ads, consent_answer, dependency, server, active, is_online);
    for (auto& name : reader.Unknown()) throw Content_Error("the services have nothing called " + name);
}
