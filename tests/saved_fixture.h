#pragma once
#include "engine/base/log.h"
#include "engine/device/files.h"
#include "engine/json/json.h"
#include "engine/loop/frame_loop.h"
#include "engine/time/clock.h"
#include "game/core/place_types.h"
#include "game/core/root_global.h"
#include "game/saved/ad_locked.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/default_layouts.h"
#include "game/saved/saved_world.h"

#include <gtest/gtest.h>

using House = Type_House;
using Town = Type_House_In_Town;
using Skins = DataSaved_Skin_Character;

/// A player's world in a folder of its own, with one small room: a lamp (off), a table with a cup, a shelf that is
/// locked, and somebody with glasses and a cup.
class Saved_Test : public testing::Test
{
protected:
    static constexpr Model_Key_Object Lamp{42, 0, 0}, Cup{43, 0, 0}, Table{44, 0, 0}, Shelf{45, 0, 0};

    void SetUp() override
    {
        char name[] = "/tmp/saved_test_XXXXXX";
        Set_Data_Folder(m_Folder = mkdtemp(name));
        m_Log_Level = std::exchange(g_Log_Level, Log_Level::Off);
        Set_Wall_Seconds(Wall_From_Date(2026, 3, 1, 9, 30));
        House_Maps::s_On_Saved = [this](Type_House house) { m_Saved.push_back(house); };

        m_Kinds = Json::parse(R"({"Lamp":{"id":42},"Cup":{"id":43},"Table":{"id":44},"Shelf":{"id":45},
            "Somebody":{"id":900000001},"Glasses":{"id":10011002}})");
        m_Room = Json::parse(R"({"floors":[{"key":"0_0_0"}],"objects":[
            {"kind":"Lamp","at":[1,2],"status":"Off"},
            {"kind":"Table","at":[3,-2],"holds":[{"kind":"Cup","at":[0.5,1]}]},
            {"kind":"Shelf","at":[5,-2]}],"on_floor":[
            {"kind":"Somebody","at":[2,-3],"variant":4,"does":"Sit",
             "left_hand":{"kind":"Cup","at":[0,0],"variant":5},"wears":[{"kind":"Glasses","at":[0,0]}]}]})");
        for (int house = 0; house < int(Type_House::Total); house++) Default_Layouts::Set(Type_House(house), {});
        Default_Layouts::Set(Type_House::House_Normal_Floor_1, Default_Layouts::Read(m_Room, m_Kinds));
        Set_All_Ad_Locked({{Shelf, {}, "Shelf"}});
    }
    void TearDown() override
    {
        Frame_Loop::Reset();
        House_Maps::s_On_Saved = {};
        std::filesystem::remove_all(m_Folder);
        g_Log_Level = m_Log_Level;
        Use_Real_Wall_Clock();
    }

    void Start_Game()
    {
        Node::New("root").Add<RootGlobal>();
        Node::New("global").Add<Data_Global_Manager>();
        Node::New("saved").Add<DataSaved>();
    }
    /// The game ends without being told, and is started again.
    void Kill_And_Start()
    {
        Frame_Loop::Reset();
        Start_Game();
    }
    void Open_Room()
    {
        Node::New("room").Add<Data_Manager>();
        Run(0.02f);
        m_Saved.clear();
    }
    /// As things do it that are put into another: the holder's record lists them.
    static void Put_Into(const Model_Key_Object& holder, const Model_Key_Object& thing)
    {
        auto& room = *Data_Manager::Instance;
        Model_Tile_Object record = room.Get_Data_Model_Tile_Object(holder).value_or(Model_Tile_Object(holder));
        record.Add_Children(To_Text(thing));
        room.Save_Model_Tile_Object(holder, record);
    }
    void Run(float seconds)
    {
        for (; seconds > 0; seconds -= 0.02f) Frame_Loop::Step(0.02f);
    }

    std::filesystem::path m_Folder;
    Json m_Kinds, m_Room;
    std::vector<Type_House> m_Saved; ///< rooms that are in the file, in order
    Log_Level m_Log_Level;
};
