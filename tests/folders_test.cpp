#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <regex>

namespace fs = std::filesystem;

/// The folders below `top`, such as "game/core", in the order in which README.md names them.
static std::vector<std::string> Read_Order(const fs::path& project, const std::string& top)
{
    std::ifstream file(project / "README.md");
    std::string line;
    while (std::getline(file, line) && !line.starts_with("| `" + top + "/` |")) {}
    std::vector<std::string> order;
    static const std::regex name("`([a-z_]+)`");
    for (std::sregex_iterator found(line.begin(), line.end(), name), end; found != end; ++found)
        order.push_back(top + "/" + (*found)[1].str());
    return order;
}

TEST(Folders, UseOnlyThoseThatTheReadmeNamesBeforeThem)
{
    const fs::path project = fs::read_symlink("/proc/self/exe").parent_path().parent_path();
    std::vector<std::string> order = Read_Order(project, "engine"); // the game stands on it
    ASSERT_GT(order.size(), 10u);
    std::ranges::copy(Read_Order(project, "game"), std::back_inserter(order));
    ASSERT_GT(order.size(), 30u);
    auto place_of = [&](const std::string& folder) { return std::ranges::find(order, folder) - order.begin(); };
    static const std::regex include("#include \"((engine|game)/[a-z_]+)/.*");
    for (const char* top : {"engine", "game"})
        for (auto& entry : fs::recursive_directory_iterator(project / top)) {
            if (!entry.is_regular_file()) continue;
            const std::string file_name = fs::relative(entry.path(), project);
            const std::string folder = file_name.substr(0, file_name.find('/', file_name.find('/') + 1));
            EXPECT_LT(place_of(folder), std::ssize(order)) << "README.md doesn't name " << folder;
            std::ifstream file(entry.path());
            std::smatch found;
            for (std::string line; std::getline(file, line);)
                if (std::regex_match(line, found, include)) {
                    EXPECT_LE(place_of(found[1]), place_of(folder)) << file_name << ": " << line;
                }
        }
}

TEST(Folders, SharedPropsUseNoOtherProps)
{
    const fs::path props = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "game/props";
    for (auto& entry : fs::recursive_directory_iterator(props / "shared")) {
        if (!entry.is_regular_file()) continue;
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            EXPECT_FALSE(line.starts_with("#include \"game/props/") && !line.starts_with("#include \"game/props/shared/"))
                << entry.path().filename() << ": " << line;
    }
}
