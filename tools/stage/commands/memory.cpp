#include "engine/base/text.h"
#include "engine/json/json.h"
#include "game/saved/data_manager.h"
#include "game/saved/saved_world.h"
#include "game/saved/util_game.h"
#include "tools/stage/commands.h"

#include <iostream>

static Json Record_Of(const std::string& name)
{
    if (!To_Key(name)) throw Bad_Line("not a key text: " + name);
    if (!Data_Manager::Instance) throw Script_Failure("no room is open");
    const Model_Tile_Object* record = Data_Manager::Instance->Get_Map_Data().Find(name);
    return record ? Json::parse(To_Json(*record)) : Json();
}

static std::string Stored_Text(const std::string& key)
{
    const Store_Value* value = Saved_World::Get_Store().Find(UtilGame::Stored_Key(key));
    if (!value) return "";
    if (auto* text = std::get_if<std::string>(value)) return *text;
    return std::holds_alternative<int>(*value) ? To_Text(std::get<int>(*value)) : To_Text(std::get<float>(*value));
}

static void Expect_Record(Session&, const Words& w)
{
    const Json record = Record_Of(w[2]);
    if (!record.contains(w[3])) Fail(w, "no such field in " + record.dump());
    const Json& value = record[w[3]];
    const std::string text = value.is_string() ? value.get<std::string>() : value.dump(), wanted = Join(std::span(w).subspan(4));
    auto number = To_Float(wanted);
    constexpr float close = 0.01f;
    bool is_same = number && value.is_number() ? std::abs(value.get<float>() - *number) <= close : text == wanted;
    if (!is_same) Fail(w, text);
}

static void Expect_Stored(Session&, const Words& w)
{
    if (std::string stored = Stored_Text(w[2]); stored != Join(std::span(w).subspan(3))) Fail(w, stored);
}

const std::vector<Command> Memory_Commands = {
    {"record 80_0_0", "print a thing's record as one line of JSON",
     [](auto&, auto& w) { std::cout << Record_Of(w[1]).dump() << std::endl; }},
    {"stored Current_Language", "print a stored value", [](auto&, auto& w) { std::cout << Stored_Text(w[1]) << std::endl; }},
    {"expect record WHAT FIELD ...", "the record says so: expect record 80_0_0 s 1", Expect_Record},
    {"expect stored KEY ...", "that text or number is stored", Expect_Stored},
};
