#include "game/saved/data_saved.h"

#include "engine/content/fields.h"
#include "engine/time/clock.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/core/time_stamp.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/default_layouts.h"
#include "game/saved/older_versions.h"
#include "game/saved/saved_world.h"

REGISTER_COMPONENT(DataSaved)

// ---- what a new player has ----

void DataSaved::Create()
{
    if (!Become_Instance()) return;
    Get_Node().Set_Parent(&Node::Persistent_Root());

    Clear_Oldest_Format();
    // The marker is stored together with all that it stands for: an interrupted start does it again.
    Saved_World::Together together;
    if (!UtilGame::HasKey("First_Install_All")) {
        Init_Data_Default();
        UtilGame::SetBool("First_Install_All", true);
    }
    Take_Over_From_Older_Versions();
}

void DataSaved::Init_Data_Default()
{
    DataSaved_Skin_Character::Set_Skin_Player_In_Slot(0, 0);
    Set_Is_Show_New_House_In_Town(Type_House_In_Town::House_Normal, false);
    Set_Is_Show_New_House_In_Town(Type_House_In_Town::House_Haunted, false);
    for (auto tutorial : {Type_Tutorials::Tut_Start_Game, Type_Tutorials::Tut_Create_Character, Type_Tutorials::Tut_Shop})
        Set_Status_Tutorial(tutorial, 1);
    Set_Status_First_Time_Reward_Ads(Type_Reward_Popup::First_Reward_In_Day, 1);
    Set_Status_First_Time_Reward_Ads(Type_Reward_Popup::Is_Show_Popup, 0);
    Reset_Data_After_Confirm_Delete();
}

/// People who live somewhere take what they hold at first.
void DataSaved::Reset_Data_After_Confirm_Delete()
{
    Saved_World::Together together;
    for (int i = 0; i < int(Type_House::Total); i++) {
        Type_House_In_Town town = My_Utils::Convert_Type_House_In_Town(Type_House(i));
        for (auto& person : Default_Layouts::Get(Type_House(i)).m_All_Info_Character_In_House) {
            Type_Character type = My_Utils::Get_Type_Character(person.m_Key_Character.m_Type_Object);
            Type_Skin_Player skin = person.m_Key_Character.m_Type_Sub_Object;
            auto take = [&](Type_Hand hand, const std::optional<Model_Key_Object>& object) {
                if (object) DataSaved_Skin_Character::Set_Object_In_Hand(town, type, skin, hand, *object);
            };
            take(Type_Hand::Left, person.m_Obj_In_Hand_Left);
            take(Type_Hand::Right, person.m_Obj_In_Hand_Right);
        }
    }
}

// ---- single values ----

template <class Enum> static Enum Get_Enum(const char* key, Enum normal) { return Enum(UtilGame::GetInt(key, int(normal))); }

Type_Action_Change_Scene DataSaved::Get_Type_Action_Change_Scene()
{
    return Get_Enum("Key_Type_Action_Change_Scene", Type_Action_Change_Scene::Loading_To_Home);
}
void DataSaved::Set_Type_Action_Change_Scene(Type_Action_Change_Scene action)
{
    UtilGame::SetInt("Key_Type_Action_Change_Scene", int(action));
}
Type_House_In_Town DataSaved::Get_Curr_House() { return Get_Enum("Key_Curr_House", Type_House_In_Town::House_Normal); }
void DataSaved::Set_Curr_House(Type_House_In_Town house) { UtilGame::SetInt("Key_Curr_House", int(house)); }
Type_Floor DataSaved::Get_Prev_Floor_Of_House() { return Get_Enum("Key_Prev_Floor_Of_House", Type_Floor::Floor_1); }
void DataSaved::Set_Prev_Floor_Of_House(Type_Floor floor) { UtilGame::SetInt("Key_Prev_Floor_Of_House", int(floor)); }
Type_House DataSaved::Get_Curr_Type_House() { return Get_Enum("Key_Curr_Type_House", Type_House::House_Normal_Floor_1); }
void DataSaved::Set_Curr_Type_House(Type_House house) { UtilGame::SetInt("Key_Curr_Type_House", int(house)); }

std::optional<Model_Key_Object> DataSaved::Get_Data_Key_Object_Change_Scene()
{
    return To_Key(UtilGame::GetString("Data_Key_Object_Change_Scene", ""));
}
void DataSaved::Set_Data_Key_Object_Change_Scene(const std::optional<Model_Key_Object>& key)
{
    UtilGame::SetString("Data_Key_Object_Change_Scene", To_Text(key));
}

int64_t DataSaved::Get_Last_Date_Played()
{
    return From_Saved_Moment(UtilGame::GetInt("KEY_Last_Date_Played", To_Saved_Moment(Get_TimeStamp_Not_Second(Wall_Seconds()))));
}
void DataSaved::Set_Last_Date_Played(int64_t time_stamp)
{
    UtilGame::SetInt("KEY_Last_Date_Played", To_Saved_Moment(Get_TimeStamp_Not_Second(time_stamp)));
}

static const char *const Key_Secret_Room = "Key_Is_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE",
                         *const Key_Pendulum_Clock = "Key_Is_Complete_Minigame_Noel_Pendulum_Clock";
bool DataSaved::Get_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE() { return UtilGame::GetBool(Key_Secret_Room, false); }
void DataSaved::Set_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE(bool state) { UtilGame::SetBool(Key_Secret_Room, state); }
bool DataSaved::Get_Is_Complete_Minigame_Noel_Pendulum_Clock() { return UtilGame::GetBool(Key_Pendulum_Clock, false); }
void DataSaved::Set_Is_Complete_Minigame_Noel_Pendulum_Clock(bool state) { UtilGame::SetBool(Key_Pendulum_Clock, state); }
