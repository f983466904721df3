#include "tools/stage/daily.h"

#include "engine/base/text.h"
#include "tools/stage/commands.h"

#include <fstream>
#include <iostream>

static std::filesystem::path Coins_File(const Session& session) { return session.m_Save / "coins_of_script"; }

static std::string To_Text(const Daily::Coins& coins)
{
    return To_Text(coins.purse) + ' ' + To_Text(coins.all) + ' ' + To_Text(coins.wishes);
}

static void Coins(Session& session, const Words&)
{
    const std::string text = To_Text(Daily::Count_Coins());
    std::ofstream(Coins_File(session)) << text;
    std::cout << text << std::endl;
}

static void Expect_Coins(Session& session, const Words& w)
{
    auto now = Daily::Count_Coins(), before = now; // perhaps in a game that was killed
    std::ifstream(Coins_File(session)) >> before.purse >> before.all >> before.wishes;
    bool is_right = w[2] == "kept" ? now.all == before.all && now.wishes == before.wishes
                                   : now.purse == before.purse + To_Whole_Number(w[2].substr(w[2][0] == '+'));
    if (!is_right) Fail(w, To_Text(now) + ", before it was " + To_Text(before));
}

const std::vector<Command> Daily_Commands = {
    {"collect 3", "touch so many things here that hide a coin",
     [](auto& session, auto& w) { Daily::Collect(session.Hand(), To_Whole_Number(w[1])); }},
    {"fulfil", "give somebody here what they wish for",
     [](auto& session, auto&) { std::cout << Daily::Fulfil(session.Hand()) << std::endl; }},
    {"coins", "print those in the purse, all with those to be found here, and today's fulfilled wishes", Coins},
    {"expect coins kept", "since then all are as many, found or not, and no wish came back, also after a kill", Expect_Coins},
    {"expect coins +20", "so many more are in the purse", Expect_Coins},
};
