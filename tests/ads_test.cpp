#include "tests/unseen_game.h"

#include "engine/device/app_info.h"
#include "engine/device/touch.h"
#include "engine/time/clock.h"
#include "game/ads/ads_controller.h"
#include "game/ads/consent.h"
#include "game/core/root_global.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/scene_loader.h"
#include "game/flow/travel.h"
#include "game/phone/ui_phone.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/stand_ins/local_services.h"
#include "game/start/start_up.h"
#include "game/town/canvas_home.h"

/// The game with stand-ins that do what a case says. Remote settings are those of an earlier start.
struct Ads : Unseen_Game
{
    static constexpr int Until_Town = 12;

    ~Ads() override { Set_System_Language("en"); }
    Switchboard& Board() { return Local_Services::Instance->m_Board; }
    /// On another phone. There the networks begin once somebody has answered, and by then remote settings are known.
    void Start_Anew(Json knobs, float seconds = Until_Town)
    {
        app.reset();
        std::filesystem::remove_all(save);
        Start(std::move(knobs), seconds);
    }
    void Start(Json knobs, float seconds = Until_Town)
    {
        app.reset();
        app = std::make_unique<App>(App::Settings{.baked = App::Default_Baked(), .save = save, .is_seen = false, .is_heard = false});
        DataSaved::Set_Status_Tutorial(Type_Tutorials::Tut_Start_Game, 0);
        Json all{{"profile", "all"}, {"consent_answer", "Accept_All"}, {"ends_after", 30}};
        if (knobs.is_object()) all.update(knobs);
        Board().Change(all);
        Run(seconds);
        Board().m_Journal.clear();
    }
    /// All lines of that service, or those that begin so.
    std::string Told(std::string_view start)
    {
        std::string lines;
        for (auto& [frame, service, operation, arguments] : Board().m_Journal)
            if (std::string line = service + " " + operation + (arguments.empty() ? "" : " ") + arguments; line.starts_with(start))
                lines += (lines.empty() ? "" : "; ") + line.substr(line.find(' ') + 1);
        return lines;
    }
    int Count(std::string_view start)
    {
        std::string lines = Told(start);
        return lines.empty() ? 0 : 1 + int(std::count(lines.begin(), lines.end(), ';'));
    }
    static std::string Covers()
    {
        std::string seen;
        for (const char* name : {"_loadingAds", "_bg_AOA", "m_BG_Loading_Inter", "m_BG_Inter_Black", "Pretended_Film"})
            if (Node* cover = AdManager::Instance->Get_Node().Parent()->Find(name); cover && cover->Is_Active())
                seen += std::string(name) + " ";
        return seen;
    }
    /// What came as an answer to a film.
    std::string Watch(float seconds)
    {
        std::string answers;
        Ads_Controller::Show_Video_Reward([&](bool is_earned) { answers += is_earned ? "yes" : "no"; });
        EXPECT_EQ(answers, ""); // never inside the call
        Run(seconds);
        EXPECT_EQ(Covers(), "");
        return answers;
    }
};

TEST_F(Ads, PlayersAreLeftInPeace)
{
    Start({{"profile", "quiet"}}, 0);
    Run(Until_Town);
    ASSERT_TRUE(Canvas_Home::Instance);
    int answers = 0;
    for (int i = 0; i < 3; ++i) Ads_Controller::Show_Intertital([&] { ++answers; });
    Run(0.1f);
    EXPECT_EQ(answers, 3);
    EXPECT_EQ(Told("mediation show"), "");
    EXPECT_EQ(Told("consent answer"), "");
    Board().Change({{"ends_after", 30}});
    EXPECT_EQ(Watch(2), "yes");
}

TEST_F(Ads, WhoeverDoesntSayYesHasSaidNo)
{
    const std::string yes(755, '1');
    struct Case
    {
        Json knobs;
        bool consent;
        int questions;
    };
    for (auto& [knobs, consent, questions] : std::vector<Case>{
             {{{"consent_answer", "Accept_All"}}, true, 1},
             {{{"consent_answer", "Refuse"}}, false, 1},
             {{{"consent_answer", "Legitimate_Interest"}}, false, 1},
             {{{"needs_consent", false}}, false, 1},
             {{{"may_request_ads", false}}, false, 1},
             {{{"fails", {{"request_update", -1}}}}, false, 0},
             {{{"fails", {{"show_consent", -1}}}}, false, 1},
             {{{"fails", {{"PlayerPrefsNativeAndroid", -1}}}}, false, 1},
             {{{"delay", {{"fetch", -1}}}}, true, 1},
             {{{"delay", {{"fetch", 300}}}}, true, 1},
             {{{"fails", {{"fetch", -1}}}}, true, 1},
         }) {
        SCOPED_TRACE(knobs.dump());
        Start_Anew(knobs, 0);
        Run(Until_Town);
        EXPECT_EQ(Count("consent show_if_required"), questions);
        std::string told = Told("mediation set_consent");
        EXPECT_TRUE(told.ends_with(consent ? " 1" : " 0")) << told;
        EXPECT_TRUE(Canvas_Home::Instance);
    }
    // The stored answer is enough at the next start.
    Start({{"consent_answer", "Asked"}}, 0);
    Run(Until_Town);
    EXPECT_EQ(Told("consent"), "");
    EXPECT_EQ(Told("mediation set_consent 0"), "");
}

TEST(Consent, PurposeOneNeedsAYes)
{
    using namespace CMPUtils;
    EXPECT_FALSE(HasAttribute("", 1));
    EXPECT_FALSE(HasAttribute("1", 0));
    EXPECT_FALSE(HasAttribute(std::string(754, '1'), 755));
    EXPECT_TRUE(HasAttribute(std::string(755, '1'), 755));
    EXPECT_TRUE(HasConsentOrLegitimateInterestFor({2, 7}, "0100000000", "0000001000", true, true));
    EXPECT_FALSE(HasConsentOrLegitimateInterestFor({2, 7}, "0100000000", "0000001000", true, false));
    EXPECT_FALSE(HasConsentFor({1}, "1111111111", false));
}

/// Who is shown between two places, in which order, and that whoever waits for it goes on once.
TEST_F(Ads, BetweenPlaces)
{
    const char* const mediation = "Interstitial_Opened";
    struct Case
    {
        Json active, knobs;
        std::string shown;
    };
    const Json only_mediation{{"fills", {"Interstitial"}}};
    for (auto& [active, knobs, shown] : std::vector<Case>{
             {{}, {}, mediation},
             {{{"NATIVE_AD_TO_NATIVE", 1}}, {}, std::string(mediation) + " showNativeFull native_full_1"},
             {{{"NATIVE_AD_TO_NATIVE", 2}}, {}, "showNativeFull native_full_1 showNativeFull native_full_2"},
             {{{"NATIVE_AD_TO_NATIVE", 2}}, only_mediation, mediation},
             {{{"NATIVE_AD_TO_NATIVE", 2}}, {{"outcome", "Fails"}}, "showNativeFull native_full_1"},
             {{}, {{"fills", {"Native_Full"}}}, "showNativeFull native_full_1"},
             {{{"NATIVE_MONET_OPEN", false}}, {}, mediation},
             {{{"NATIVE_MONET_OPEN", false}}, {{"fills", {"Native_Full"}}}, ""},
             {{{"ON_OFF_INTER", 1}}, {}, ""},
             {{}, {{"fills", Json::array()}}, ""},
             {{}, {{"is_online", false}}, ""},
         }) {
        SCOPED_TRACE(active.dump() + knobs.dump());
        Json all = knobs;
        all["active"] = active.is_null() ? Json::object() : active;
        all["active"]["AB_NATIVE_AOA_CHECK"] = all["active"]["KEY_Time_Resume_Inter_Ads"] = 0; // nothing before, and no matter when
        all["server"] = all["active"];
        Start_Anew(all);
        int answers = 0;
        Ads_Controller::Show_Intertital([&] { ++answers; });
        EXPECT_EQ(answers, 0);
        Run(6);
        EXPECT_EQ(answers, 1);
        EXPECT_EQ(Covers(), "");
        std::string seen;
        for (auto& entry : Board().m_Journal) {
            if (entry.operation == mediation) seen += (seen.empty() ? "" : " ") + entry.operation;
            if (entry.operation == "showNativeFull") seen += (seen.empty() ? "" : " ") + entry.operation + " " + entry.arguments;
        }
        EXPECT_EQ(seen, shown);
    }
}

TEST_F(Ads, ALateAdDoesntLeadThereTwice)
{
    Start_Anew({{"active", {{"NATIVE_MONET_OPEN", false}, {"KEY_Time_Resume_Inter_Ads", 0}}}, {"delay", {{"show_Interstitial", 60 * 8}}}});
    int answers = 0;
    Ads_Controller::Show_Intertital([&] { ++answers; });
    Run(7.2f);
    EXPECT_EQ(answers, 1); // nothing came in seven seconds
    EXPECT_EQ(Covers(), "");
    Run(10);
    EXPECT_EQ(Count("mediation Interstitial_Closed"), 1);
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(Covers(), "");
}

TEST_F(Ads, WhoAsksWhileAnotherWaitsLetsThatOneGoOn)
{
    Start({});
    std::string answers;
    Ads_Controller::Show_Intertital([&] { answers += "a"; });
    Run(0.5f);
    Ads_Controller::Show_Intertital([&] { answers += "b"; });
    Run(8);
    EXPECT_EQ(answers, "ab");
    EXPECT_EQ(Covers(), "");
}

TEST_F(Ads, EveryThirdIsHeardFirst)
{
    const Json heard{{"AB_PLAYON_ONOFF", 1}, {"AB_PlayOn_ADS", 1}, {"KEY_Time_Resume_Inter_Ads", 0}, {"TIME_DELAY_LOADING_INTER", 0}};
    auto play = [&](int every, const Json& knobs) {
        Json all = knobs;
        all["active"] = heard;
        all["active"]["PLAYON_ADS_VALUE_SHOW"] = every;
        Start(all);
        std::string order;
        for (int i = 0; i < 6; ++i) {
            Board().m_Journal.clear();
            int answers = 0;
            Ads_Controller::Show_Intertital([&] { ++answers; });
            Run(3);
            EXPECT_EQ(answers, 1);
            order += Count("audio Opened") ? 'a' : '-';
        }
        return order;
    };
    EXPECT_EQ(play(3, {}), "--a--a");
    EXPECT_EQ(play(-1, {}), "aaaaaa");
    EXPECT_EQ(play(0, {}), "------");
    EXPECT_EQ(play(-1, {{"fails", {{"show_audio", -1}}}}), "------");
}

TEST_F(Ads, AfterOneThereIsPeace)
{
    Start({});
    auto is_ready_after = [&](float seconds) {
        Run(seconds);
        return Ads_Controller::Get_Is_AD_Inter_Ready();
    };
    EXPECT_EQ(Watch(2), "yes"); // a film counts, too
    Board().m_Journal.clear();
    int answers = 0;
    Ads_Controller::Show_Intertital([&] { ++answers; });
    Run(0.1f);
    EXPECT_EQ(answers, 1);
    EXPECT_EQ(Told("mediation show"), "");
    EXPECT_FALSE(is_ready_after(25));
    EXPECT_TRUE(is_ready_after(4));
    Start({{"active", {{"KEY_Time_Resume_Inter_Ads", 0}}}});
    EXPECT_EQ(Watch(2), "yes");
    EXPECT_TRUE(Ads_Controller::Get_Is_AD_Inter_Ready());
}

TEST_F(Ads, AnAnswerFromAfarDoesntForbidThemForGood)
{
    Start({{"delay", {{"fetch", 60 * 14}}}, {"fills", {"Film"}}});
    EXPECT_EQ(Watch(1), "yes");
    Run(4); // the settings come while nothing may be shown
    EXPECT_FALSE(Ads_Controller::Get_Is_AD_Inter_Ready());
    Run(30);
    EXPECT_TRUE(Ads_Controller::Get_Is_AD_Inter_Ready());
}

TEST_F(Ads, FilmsForAPresent)
{
    auto close_cover = [] { AdManager::Instance->_Btn_Close_Loading_Ads_OnClick(); };
    struct Case
    {
        Json knobs;
        std::string answer;
    };
    for (auto& [knobs, answer] : std::vector<Case>{
             {{}, "yes"},
             {{{"outcome", "Close_Before_Reward"}}, "yes"},
             {{{"outcome", "Closed_Early"}}, ""},
             {{{"outcome", "Fails"}}, ""},
             {{{"is_clicked", true}}, "yes"},
             {{{"is_online", false}}, ""},
             {{{"fails", {{"refill_film", -1}}}}, "no"},
             {{{"delay", {{"refill_film", -1}}}}, "no"},
         }) {
        SCOPED_TRACE(knobs.dump());
        Start(knobs);
        EXPECT_EQ(Watch(8), answer);
    }
    // It comes while the child waits, or the child doesn't want to wait.
    for (bool waits : {true, false}) {
        Start({{"delay", {{"refill_film", 120}}}});
        Watch(2);
        std::string answers;
        Ads_Controller::Show_Video_Reward([&](bool is_earned) { answers += is_earned ? "yes" : "no"; });
        Run(0.2f);
        EXPECT_EQ(Covers(), "_loadingAds ");
        if (!waits) close_cover();
        Run(8);
        EXPECT_EQ(answers, waits ? "yes" : "");
        EXPECT_EQ(Covers(), "");
    }
    Start({{"ends_after", 60 * 5}});
    Ads_Controller::Show_Video_Reward([](bool) {});
    EXPECT_EQ(Watch(8), "yes"); // tapped twice

    RootGlobal::Instance->isTestAds = true;
    Board().m_Journal.clear();
    EXPECT_EQ(Watch(0.1f), "yes");
    EXPECT_EQ(Told("mediation"), "");
}

TEST_F(Ads, WhoComesBack)
{
    struct Case
    {
        int away;
        bool is_soon_after_another;
        Json active;
        bool is_greeted;
    };
    for (auto& [away, is_soon, active, is_greeted] : std::vector<Case>{
             {20, false, {}, true},
             {20, true, {}, false},
             {30, true, {}, true},
             {29, true, {}, false},
             {20, false, {{"AdSetting_ResumeGame", 0}}, false},
             {30, false, {{"AdSetting_ResumeGame", 0}}, true},
         }) {
        SCOPED_TRACE(std::to_string(away) + (is_soon ? " soon " : " ") + active.dump());
        Json remote = active.is_null() ? Json::object() : active;
        remote["AB_NATIVE_AOA_CHECK"] = 0;
        Start({{"active", remote}});
        Set_Wall_Seconds(Wall_Seconds());
        if (is_soon) Watch(2);
        Board().m_Journal.clear();
        app->Pause(true);
        Set_Wall_Seconds(Wall_Seconds() + away);
        app->Pause(false);
        Run(3);
        EXPECT_EQ(Count("second show_app_open"), is_greeted);
        EXPECT_EQ(Covers(), "");
    }
    Use_Real_Wall_Clock();
}

TEST_F(Ads, OneThatNeverOpensAtTheStartOrAfterAReturnIsGivenUp)
{
    Start({{"delay", {{"show_App_Open", -1}}}});
    Run(8);
    EXPECT_TRUE(Ads_Controller::Get_Is_AD_Inter_Ready());
    Set_Wall_Seconds(Wall_Seconds());
    for (int returns = 1; returns <= 2; ++returns) {
        app->Pause(true);
        Set_Wall_Seconds(Wall_Seconds() + 60);
        app->Pause(false);
        Run(8);
        EXPECT_EQ(Count("second show_app_open"), returns);
    }
    Use_Real_Wall_Clock();
}

TEST_F(Ads, NobodyWaitsForOneThatIsntThere)
{
    Start({{"profile", "quiet"}});
    auto& canvas = *Global_Canvas::Instance;
    bool goes_on = false;
    Show_Ad_Around(*canvas.m_UI_Phone, true, [&] { goes_on = true; });
    EXPECT_TRUE(goes_on);
    EXPECT_FALSE(canvas.m_UI_Loading->Is_Open());
}

TEST_F(Ads, FourFailuresInARow)
{
    Start({{"fills", Json::array()}}, 0);
    Run(45);
    EXPECT_EQ(Count("mediation load_banner"), 4);
    EXPECT_EQ(Count("mediation load_interstitial"), 4);
    for (const char* load : {"NativeBanner loadNativeBanner native_banner_1", "NativeFullScreen loadNativeFull native_full_2"})
        EXPECT_EQ(Count(load), 4);
    Board().Change({{"fails", {{"load_app_open_empty", -1}}}});
    Start({{"fails", {{"load_app_open_empty", -1}}}}, 0);
    Run(3);
    EXPECT_EQ(Count("second load_app_open"), 3);
}

TEST_F(Ads, NativeAds)
{
    Set_System_Language("vi");
    Start({}, 0);
    Run(Until_Town);
    EXPECT_EQ(Told("Native"), "");
    EXPECT_GT(Count("mediation display_banner"), 0);
    Set_System_Language("en");

    // One that can't be made leaves the others as they are, and is never waited for.
    Start_Anew({{"fails", {{"NativeBanner", 1}, {"NativeFullScreen", 1}}},
                {"active", {{"NATIVE_AD_TO_NATIVE", 2}, {"banner_time_reload_02", 45}}},
                {"server", {{"NATIVE_AD_TO_NATIVE", 2}}}},
               0);
    Run(Until_Town);
    EXPECT_EQ(Told("NativeBanner setTimeReload"), "setTimeReload 45000");
    EXPECT_EQ(Count("NativeFullScreen setControlParams"), 1);
    EXPECT_EQ(Count("second initialise"), 1);
    EXPECT_EQ(Covers(), "");
}

TEST_F(Ads, WhatTheyBring)
{
    Start({{"fills", {"Film"}}});
    auto told = [&] {
        std::string lines;
        for (auto& entry : Board().m_Journal)
            if (entry.service == "attribution" ||
                (entry.service == "analytics" && (entry.arguments.starts_with("ad_") || entry.arguments.starts_with("REV"))))
                lines += entry.arguments + "\n";
        Board().m_Journal.clear();
        return lines;
    };
    auto paid = [&](AD_NETWORK network, TYPE_REV_AD type, double revenue, const char* unit) {
        AdManager::Instance->OnPaidNetwork(network, type, revenue, "Net", unit, "Place", "EUR");
        return told();
    };
    using enum TYPE_REV_AD;
    EXPECT_EQ(paid(AD_NETWORK::IRONSOURCE, NONE, 0.004, "My_INTERSTITIAL"),
              "ironsource_sdk 0.004 EUR Net My_INTERSTITIAL Place\n"
              "ad_impression ad_platform=ironSource ad_source=Net ad_unit_name=My_INTERSTITIAL ad_format=Place currency=USD value=0.004\n"
              "n1cvyh 0.004 USD\nq3mrtk 0.004 USD\n");
    EXPECT_EQ(paid(AD_NETWORK::IRONSOURCE, NONE, 6, "banner"), "REV_BIG_IRONSOURCE\nREV_BIG_IR_NET_PLACE\n");
    EXPECT_EQ(paid(AD_NETWORK::ADMOD, AD_REV_AOA_ADMOD, 2500, ""),
              "ad_impression ad_platform=AdMob ad_source=AdMob value=0.0025 currency=EUR\nadmob_sdk 0.0025 EUR   \nw7hxpa 0.0025 "
              "USD\nq3mrtk 0.0025 EUR\n");
    EXPECT_EQ(paid(AD_NETWORK::ADMOD, AD_REV_AOA_ADMOD, 6000000, ""), "REV_BIG_ADMOD\n");
    EXPECT_EQ(paid(AD_NETWORK::AUDIO, AD_REV_AUDIO, 5, ""), "x0lbfe 5 USD\n");
    EXPECT_EQ(paid(AD_NETWORK::AUDIO, AD_REV_AUDIO, 6, ""), "REV_BIG_AUDIO\n");
    for (const char* malformed : {"1500", "1500|USD|x", "much|USD"}) Call_Node("native_banner_1", "OnAdPaidEvent", malformed);
    EXPECT_EQ(told(), "");
    Call_Node("native_banner_1", "OnAdPaidEvent", "1500|USD");
    EXPECT_NE(told().find("z5bnqd 0.0015 USD"), std::string::npos);
    Board().Change({{"revenue", -1}});
    Watch(2);
    EXPECT_EQ(told().find("ad_impression"), std::string::npos);
}

/// Several fingers anywhere while all kinds of ads come.
TEST_F(Ads, NobodyIsStuckWhateverIsTapped)
{
    const char* wanted = std::getenv("TOUCH_ROUNDS");
    const int rounds = wanted ? std::atoi(wanted) : 40;
    Start({{"ends_after", -1},
           {"active", {{"KEY_Time_Resume_Inter_Ads", 3}, {"NATIVE_AD_TO_NATIVE", 1}}},
           {"server", {{"NATIVE_AD_TO_NATIVE", 1}}}});
    uint32_t dice = 7;
    auto random = [&](int below) { return int((dice = dice * 1664525 + 1013904223) >> 8) % below; };
    for (int round = 0; round < rounds; ++round) {
        for (int finger = 0; finger < 3; ++finger) {
            Vec2 place{float(random(1920)), float(random(1080))};
            if (random(4) == 0) place = {1820, 100}; // where crosses are
            if (random(4) == 0) place = {960, 900};
            Report_Touch(finger, Touch_Phase::Began, place);
            Run(0.02f * float(random(5)));
        }
        for (int finger = 0; finger < 3; ++finger) Report_Touch(finger, Touch_Phase::Ended, {float(random(1920)), float(random(1080))});
        if (random(10) == 0) Ads_Controller::Show_Video_Reward([](bool) {});
        Run(0.1f * float(random(12)));
    }
    Board().Change({{"ends_after", 10}});
    for (int i = 0; i < 5; ++i) { // what is still open is closed by somebody
        if (Node* film = AdManager::Instance->Get_Node().Parent()->Find("Pretended_Film"))
            film->Get_Component<Pretended_Film>()->_Btn_Close_OnClick();
        Run(4);
    }
    EXPECT_EQ(Covers(), "");
    EXPECT_FALSE(LoadSceneManager::Instance->Is_Loading());
    EXPECT_FALSE(Global_Canvas::Instance->Get_Is_Loading_Scene());
}
