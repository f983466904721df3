#include "game/analytics/events.h"

#include "engine/device/app_info.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

/// What a child does, and what is counted meanwhile, in order.
struct Moment
{
    const char* play; ///< lines for `stage`
    std::vector<std::string> told;
};

static const Moment Afternoon[] = {
    {"start", {"Home_Ver1_UI_Play"}},
    {"tap btn_character\nwait 5", {"Dress_Room_Ver1_Play"}},
    {"tap btn_random\nwait 2", {"Dress_Room_Ver1_Random_Character"}},
    {"tap btn_close\nwait 1.5\ntap slot_1\nwait 1.5\ntap slot_1\nwait 5", {"Dress_Room_Ver1_New_Character"}},
    {"tap btn_ok\nwait 2\ntap btn_back\nwait 5", {"Dress_Room_Ver1_Back"}},
    {"enter House_Normal_Floor_1", {"Simple_House_Ver1_Play"}},
    {"tap Room_Normal_F1_Toy_Train\nwait 1", {"Simple_House_Ver1_First_Interact"}},
    {"tap Room_Normal_F1_Door_To_Floor_2\nwait 6", {"Simple_House_Ver1_First_Stair"}},
    {"tap 899999900_0_3\nwait 4", {"AD_REWAREDVIDEO_OPEN_1", "ADS_REWARDVIDEO_TOTAL", "ADS_VER1_WIZARD_HAT"}},
    {"tap btn_back\nwait 5", {"Home_Ver1_Back", "Simple_House_Ver1_Second_Back"}},
    {"enter House_Mall_Floor_1", {"HOUSE_MALL_VER1_FIRST_PLAY", "Mall_House_Ver1_Play"}},
    {"tap Door_Room_Mall_F1__To__Room_Mall_F2\nwait 8", {"School_Ver1_Mall_F1_To_Mall_F2_Click"}},
    {"enter Build_House_1", {"Home_Ver1_Back", "Mall_House_Ver1_Second_Back", "CUSTOM_HOUSE_VER1_PLAY"}},
    {"tap m_Obj_Btn_Build\nwait 1", {"CUSTOM_HOUSE_VER1_DECOR_PLAY"}},
    {"tap btn_suggest\nwait 1\ntap btn_use\nwait 6", {"CUSTOM_HOUSE_VER1_DECOR_AUTOLAYOUT"}},
    {"tap Build_House_1_Door\nwait 6", {"Home_Ver1_Back"}}, // out by the door
};

TEST(Events, OfAnAfternoon)
{
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("events_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    std::ofstream script(folder / "play.stage");
    std::vector<std::string> wanted;
    for (auto& moment : Afternoon) {
        script << moment.play << '\n';
        wanted.insert(wanted.end(), moment.told.begin(), moment.told.end());
    }
    script << "journal\n";
    script.close();

    const std::filesystem::path stage = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "stage";
    const std::string report = folder / "report";
    ASSERT_EQ(std::system((stage.string() + ' ' + (folder / "play.stage").string() + " >" + report).c_str()), 0);
    std::vector<std::string> told;
    std::ifstream lines(report);
    for (std::string line; std::getline(lines, line);) {
        constexpr std::string_view event = "analytics log_event ";
        size_t at = line.find(event);
        if (at != line.npos && line.find("ad_impression") == line.npos) told.push_back(line.substr(at + event.size()));
    }
    EXPECT_EQ(told, wanted);
    std::filesystem::remove_all(folder);
}

TEST(Events, AreWrittenAsTheStatisticsKnowThem)
{
    const std::string identifier = App_Identifier();
    const int version = App_Version_Code();
    Set_App_Info(57, identifier);
    EXPECT_EQ(Get_Event_Name(Event::Garment_Freed, "H_27"), "Ads_Dress_Ver57_ID_H_27");
    EXPECT_EQ(Get_Event_Name(Event::Thing_Freed, "Toy Machine"), "ADS_VER57_TOY_MACHINE");
    EXPECT_EQ(Get_Event_Name(Event::First_Visit, "House_Haunted"), "HOUSE_HAUNTED_VER57_FIRST_PLAY");
    Set_App_Info(version, identifier);
}
