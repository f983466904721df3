#pragma once
#include "engine/content/fields.h"
#include "game/core/people_types.h"
#include "game/core/place_keys.h"
#include "game/saved/object_map.h"

/// Where everything stands before the player changes anything, and what the people of a place do and hold at first.
struct Default_Layout
{
    /// Things that nobody holds are made by the room itself, all others by their holder, floors included.
    Object_Map m_All_Data_Default;
    float m_Camera_X = 0;       ///< where the room is first looked at

    struct Person
    {
        Model_Key_Object m_Key_Character;
        Type_Anim_Character m_Type_Anim_Character = Type_Anim_Character::Idle;
        Type_Anim_Character m_Emote_Character = Type_Anim_Character::None;
        std::optional<Model_Key_Object> m_Obj_In_Hand_Left, m_Obj_In_Hand_Right;
        std::vector<Model_Key_Object> m_All_Worn; ///< glasses, earrings, a swim ring
    };
    std::vector<Person> m_All_Info_Character_In_House;

    const Person* Find_Person(const Model_Key_Object& key) const;
};

/// Each place numbers the copies that come to be there from a number of its own on: what is carried elsewhere meets none
/// of its name, and what is remembered of a thing belongs to it alone. In the room's file they count from 0, and leave the
/// other half to what comes to be during play.
inline constexpr int Copies_A_Place = 100, Copies_In_File = 50;
/// For what comes to be during play when its place has no number left. It stays when there are more places.
inline constexpr int First_Spare_Copy = 5000;
constexpr int Get_First_Copy(Type_House house) { return int(house) * Copies_A_Place; }
constexpr int Get_First_Copy_In_Play(Type_House house) { return Get_First_Copy(house) + Copies_In_File; }

/// From the rooms of the content. Places of things count from their holder's origin; that of a floor is the middle of
/// the room, that of a compartment the origin of its furniture.
class Default_Layouts
{
public:
    /// A thing whose number in the file is missing or taken gets the next free one. Throws Content_Error.
    static Default_Layout Read(const Json& room, const Json& kinds, Type_House house = {});

    /// An empty one for None and for a place that the content doesn't have.
    static const Default_Layout& Get(Type_House house);
    static void Set(Type_House house, Default_Layout layout);

    /// The record and place of a thing, from the first place that has it.
    struct Found
    {
        Type_House house;
        const Model_Tile_Object* record;
    };
    static std::optional<Found> Find(const Model_Key_Object& key);
};
