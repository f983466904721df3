#pragma once
#include "engine/content/fields.h"
#include "game/saved/object_map.h"

/// Where everything stands before the player changes anything, and what the people of a house do and hold at first.
struct Default_Layout
{
    Type_House m_Type_House = Type_House::None;
    Object_Map m_All_Data_Default;

    /// People who live here.
    struct Person
    {
        Model_Key_Object m_Key_Character;
        Type_Anim_Character m_Type_Anim_Character = Type_Anim_Character::Idle;
        Type_Anim_Character m_Emote_Character = Type_Anim_Character::None;
        std::optional<Model_Key_Object> m_Obj_In_Hand_Left, m_Obj_In_Hand_Right;
    };
    std::vector<Person> m_All_Info_Character_In_House;

    const Person* Find_Person(const Model_Key_Object& key) const;
};

class Default_Layouts
{
public:
    /// What a room of the content says, see content/rooms. Things without a key of their own get the next free copy number
    /// of their kind. Throws Content_Error.
    static Default_Layout Read(const Json& room);

    /// An empty one for a house that the content doesn't have.
    static const Default_Layout& Get(Type_House house);
    static void Set(Default_Layout layout);

    /// The record of a thing in the first house that has it, never to be changed.
    static const Model_Tile_Object* Find(const Model_Key_Object& key);
};
