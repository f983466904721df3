#pragma once
#include "engine/json/json_text.h"
#include "game/core/model_key_object.h"
#include "game/core/people_types.h"
#include "game/core/place_keys.h"

#include <vector>

/// The small records of players' worlds. Declared names and their order are the stored ones.

/// How a person looks: one part of each kind, -1 none.
struct Model_Data_Skin_Character
{
    int m_Type_Body = int(Type_Body::Medium);
    int m_Color_Skin = 0;
    int m_Type_Eye = 20;
    int m_Type_Mouth = 0;
    int m_Type_Eyebrow = 6;
    int m_Type_Cheek = 0;
    int m_Type_Hair = 0;
    int m_Type_Hair_After = 1000;
    int m_Type_Hat = -1;
    int m_Type_Shirt = 0;
    int m_Type_Pant = 0;
    int m_Type_Jacket = -1; ///< there are no worn jackets: always -1 once stored
    int m_Type_Dress = -1;
    int m_Type_Shoe = 0;
    int m_Type_Accessory = -1;

    SAVED_FIELDS(m_Type_Body, m_Color_Skin, m_Type_Eye, m_Type_Mouth, m_Type_Eyebrow, m_Type_Cheek, m_Type_Hair, m_Type_Hair_After,
                 m_Type_Hat, m_Type_Shirt, m_Type_Pant, m_Type_Jacket, m_Type_Dress, m_Type_Shoe, m_Type_Accessory)
    bool operator==(const Model_Data_Skin_Character&) const = default;
};

/// The colour chosen on each dress-up tab, in the order of the tabs.
struct Model_Data_Color_Tab_Make_Up
{
    int m_Color_Body = 0, m_Color_Skin = 0, m_Color_Eye = 21, m_Color_Mouth = 0, m_Color_Eyebrow = 0, m_Color_Cheek = 0, m_Color_Hair = 66,
        m_Color_Hat = 0, m_Color_Shirt = 65, m_Color_Pant = 65, m_Color_Jacket = 0, m_Color_Dress = 0, m_Color_Shoe = 0,
        m_Color_Accessory = 0, m_Color_Hair_After = 66;

    SAVED_FIELDS(m_Color_Body, m_Color_Skin, m_Color_Eye, m_Color_Mouth, m_Color_Eyebrow, m_Color_Cheek, m_Color_Hair, m_Color_Hat,
                 m_Color_Shirt, m_Color_Pant, m_Color_Jacket, m_Color_Dress, m_Color_Shoe, m_Color_Accessory, m_Color_Hair_After)
    bool operator==(const Model_Data_Color_Tab_Make_Up&) const = default;
};

/// What the salons changed about a person: -1 and no text mean unchanged.
struct Model_Makeup_Character
{
    int m_Type_Eye = -1;
    std::optional<std::string> m_Color_Eye;
    int m_Type_Mouth = -1;
    std::optional<std::string> m_Color_Mouth;
    int m_Type_Eyebrow = -1;
    int m_Color_Eyebrow = -1;
    int m_Type_Cheek = -1;
    std::optional<std::string> m_Color_Cheek;
    int m_Type_Hair_Front = -1;
    int m_Type_Hair_After = -1;
    int m_Type_Color_Makeup_Salon_Front = -1;
    int m_Type_Color_Makeup_Salon_After = -1;
    int m_Type_Hair_Salon_Cape = -1;
    int m_Type_Painting_Apron = -1;

    SAVED_FIELDS(m_Type_Eye, m_Color_Eye, m_Type_Mouth, m_Color_Mouth, m_Type_Eyebrow, m_Color_Eyebrow, m_Type_Cheek, m_Color_Cheek,
                 m_Type_Hair_Front, m_Type_Hair_After, m_Type_Color_Makeup_Salon_Front, m_Type_Color_Makeup_Salon_After,
                 m_Type_Hair_Salon_Cape, m_Type_Painting_Apron)
    bool operator==(const Model_Makeup_Character&) const = default;
};

struct Model_Action_Anim_Character
{
    Type_Direction type_Direction_Anim_Character = Type_Direction::Right;
    Type_Anim_Character type_Anim_Character = Type_Anim_Character::Idle;

    SAVED_FIELDS(type_Direction_Anim_Character, type_Anim_Character)
    bool operator==(const Model_Action_Anim_Character&) const = default;
};

struct Model_Status_Food
{
    Status_Food status = Status_Food::Not_Cook;
    bool is_In_Box = false;

    SAVED_FIELDS(status, is_In_Box)
    bool operator==(const Model_Status_Food&) const = default;
};

/// A period of missions: which ones, which of them may be shown, and since when.
struct Model_Info_Main_Mission
{
    bool m_Is_Joining_Mission = false;
    int m_Time_Start_Joint_Mission = 0;
    int m_Index_Mission_Ready = 0;
    std::vector<int> all_Missions;
    std::vector<bool> data_Mission_Ready = std::vector<bool>(5);

    SAVED_FIELDS(m_Is_Joining_Mission, m_Time_Start_Joint_Mission, m_Index_Mission_Ready, all_Missions, data_Mission_Ready)
    bool operator==(const Model_Info_Main_Mission&) const = default;
};

/// What was drawn for one mission: where, who asks, and for what.
struct Model_Save_Info_Mission
{
    Type_House_In_Town m_Type_House_In_Town{};
    std::optional<Model_Key_Object> m_Model_Key_Character;
    std::optional<Model_Key_Object> m_Model_Key_Obj_Target;
    std::optional<Model_Data_Skin_Character> m_Model_Data_Skin_Character;

    SAVED_FIELDS(m_Type_House_In_Town, m_Model_Key_Character, m_Model_Key_Obj_Target, m_Model_Data_Skin_Character)
    bool operator==(const Model_Save_Info_Mission&) const = default;
};

struct Model_Data_Egg_Save
{
    Model_Key_Object m_Key_Egg;
    bool m_Is_Open = false; ///< it has hatched

    SAVED_FIELDS(m_Key_Egg, m_Is_Open)
    bool operator==(const Model_Data_Egg_Save&) const = default;
};

struct Data_Info_Incubator_Egg_Mall_F2
{
    Model_Key_Object m_Key_Incubator;
    bool is_Incubating = false;
    int time_Incubate = 0;                       ///< seconds left
    bool is_Reward = false;                      ///< runs ten times as fast
    Saved_Date time_Start_Incubate_When_Disable; ///< when the room was left; none when never

    SAVED_FIELDS(m_Key_Incubator, is_Incubating, time_Incubate, is_Reward, time_Start_Incubate_When_Disable)
    bool operator==(const Data_Info_Incubator_Egg_Mall_F2&) const = default;
};
