#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/default_layouts.h"
#include "game/saved/main_data.h"

using namespace Main_Data;

static std::string Key_Of(Type_Character type, Type_Skin_Player skin)
{
    return DataSaved_Skin_Character::Convert_Key_Data_Skin_Character(type, skin);
}

/// What the open room says of somebody at first.
static Default_Layout::Person Default_Person(const Model_Key_Object& key)
{
    Data_Manager* room = Data_Manager::Instance.Get();
    auto* person = room ? Default_Layouts::Get(room->Get_Type_House()).Find_Person(key) : nullptr;
    return person ? *person : Default_Layout::Person{};
}

// ---- what they do, and where they look ----

static Model_Action_Anim_Character& Get_Action(Type_House_In_Town house, const Model_Key_Object& key)
{
    return Action_Anim_Character.Get_Or_Add(Entry_Key(house, key), {Type_Direction::Right, Default_Person(key).m_Type_Anim_Character});
}

Type_Anim_Character DataSaved_Object::Get_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key)
{
    return Get_Action(house, key).type_Anim_Character;
}
void DataSaved_Object::Set_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key, Type_Anim_Character action)
{
    Get_Action(house, key).type_Anim_Character = action;
    Action_Anim_Character.Changed();
    Saved_World::Save();
}
Type_Direction DataSaved_Object::Get_Object_Type_Direction_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key)
{
    return Get_Action(house, key).type_Direction_Anim_Character;
}
void DataSaved_Object::Set_Object_Type_Direction_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key,
                                                                Type_Direction facing)
{
    Get_Action(house, key).type_Direction_Anim_Character = facing;
    Action_Anim_Character.Changed();
    Saved_World::Save();
}
void DataSaved_Object::Delete_KEY_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key)
{
    Action_Anim_Character.Delete(Entry_Key(house, key));
}

Type_Anim_Character DataSaved_Object::Get_Data_Emote_Character_Start_Game(Type_House_In_Town house, const Model_Key_Object& key)
{
    auto* global = Data_Global_Manager::Instance.Get();
    auto* emote = Data_Emote_Character_Start_Game.Find(Entry_Key(house, key));
    if (emote && global && global->Get_Status_Emotion_Character_Start_Game(key)) return Type_Anim_Character::None;
    return emote ? *emote : Data_Emote_Character_Start_Game.Set(Entry_Key(house, key), Default_Person(key).m_Emote_Character);
}

// ---- salon looks and names ----

std::optional<Model_Makeup_Character> DataSaved_Object::Get_Makeup_Character(Type_Character type, Type_Skin_Player skin)
{
    auto* look = Makeup_Character.Find(Key_Of(type, skin));
    return look ? std::optional(*look) : std::nullopt;
}
void DataSaved_Object::Set_Makeup_Character(Type_Character type, Type_Skin_Player skin, const Model_Makeup_Character& look)
{
    Makeup_Character.Store(Key_Of(type, skin), look);
}
void DataSaved_Object::Clear_Makeup_Character(Type_Character type, Type_Skin_Player skin) { Makeup_Character.Delete(Key_Of(type, skin)); }
void DataSaved_Object::Clear_All_Data_Makeup_Character()
{
    Makeup_Character.Clear();
    Saved_World::Save();
}

std::string DataSaved_Object::Get_Name_Character(Type_Character type, Type_Skin_Player skin)
{
    return Name_Character.Get_Or_Add(Entry_Key("Key", type, skin), "");
}
void DataSaved_Object::Set_Name_Character(Type_Character type, Type_Skin_Player skin, const std::string& name)
{
    Name_Character.Store(Entry_Key("Key", type, skin), name);
}
