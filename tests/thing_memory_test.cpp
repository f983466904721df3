#include "game/objects/objects_in_room.h"
#include "game/saved/util_game.h"
#include "tests/objects_room.h"

struct Radio : Object_Companion
{
    int m_Channel = 3;
    float m_Volume = 0.5f;

    REMEMBERED_FIELDS(m_Channel, m_Volume)
};

struct Thing_Memories : Objects_Room
{
    Radio& Put_Up()
    {
        Remember(Box, {0, -3.5f}, Floor);
        Open();
        Radio& radio = Objects_In_Room::Find(Box)->Get_Node().Attach<Radio>();
        radio.Recall();
        return radio;
    }
};

TEST_F(Thing_Memories, KeepWhatAClassNamesUntilTheThingIsGone)
{
    Radio* radio = &Put_Up();
    EXPECT_EQ(radio->m_Channel, 3) << "nothing is remembered yet";
    radio->m_Channel = 7;
    radio->m_Volume = 0.25f;
    radio->Remember();
    EXPECT_EQ(UtilGame::GetFloat("Full_Data_Float_-1" + To_Text(Box), 0), 7) << "players' worlds know it by this key";
    Close();
    radio = &Put_Up();
    EXPECT_EQ(radio->m_Channel, 7);
    EXPECT_EQ(radio->m_Volume, 0.25f);

    radio->Get_Base_Object().On_Destroy_Object();
    Close();
    radio = &Put_Up();
    EXPECT_EQ(radio->m_Channel, 3) << "a later one of its number begins anew";
    EXPECT_EQ(radio->m_Volume, 0.5f);
}
