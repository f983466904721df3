#include "tools/stage/last_end.h"

#include "engine/base/text.h"
#include "engine/json/json.h"
#include "game/building/build_house_manager.h"
#include "game/core/place_types.h"
#include "game/saved/data_manager.h"
#include "tools/stage/room_check.h"

#include <fstream>

static std::filesystem::path File(const std::filesystem::path& save) { return save / "end_of_game.json"; }

void Remember_Last_End(const std::filesystem::path& save)
{
    std::filesystem::remove(File(save));
    // While a house is being furnished, what can be carried is another matter.
    if (!Data_Manager::Instance || Build_House_Manager::Get_Is_In_Build_House()) return;
    Json things = Json::object();
    for (auto& [thing, count] : Count_Things()) things[thing] = count;
    std::ofstream(File(save)) << Json{{"house", Name_Of(Data_Manager::Instance->Get_Type_House())}, {"things", things}}.dump();
}

void Compare_With_Last_End(const std::filesystem::path& save, std::vector<std::string>& problems)
{
    std::ifstream file(File(save));
    if (!file) return;
    const Json end = Json::parse(std::string(std::istreambuf_iterator(file), {}));
    if (end.at("house") != Name_Of(Data_Manager::Instance->Get_Type_House())) return;
    std::filesystem::remove(File(save));
    auto now = Count_Things();
    for (auto [thing, count] : end.at("things").items())
        if (now[thing] < count.get<int>())
            problems.push_back(thing + ": " + To_Text(count.get<int>()) + " were there when the game ended, now " + To_Text(now[thing]));
}
