#include "objects_room.h"

#include "game/objects/floors_of_room.h"
#include "game/objects/holders/base_object_holder_normal.h"
#include "game/objects/object_surface.h"

/// A room with a floor on its left, a sofa on its right, and a ledge on which people can't stand.
struct Objects_Floor : Objects_Room
{
    Base_Object* sofa = Add("Base_Object_Holder_Normal", {{2, -2}, {4, -1.8f}});
    Base_Object* ledge = Add("Base_Object_Holder_Normal", {{-6, 1}, {-4, 1.2f}});
    Base_Object* floor = Add("Base_Object_Floor", {{-10, -4}, {1, -3}});

    Objects_Floor()
    {
        auto& seats = dynamic_cast<Base_Object_Holder_Normal&>(*sofa);
        seats.m_Pos_Default_Auto_Move_Character = {{sofa->Get_Node(), {3, -1.9f}}};
        Open();
        Floors_Of_Room::Instance->m_All_Floor_Of_Room = {Ref<Base_Object>(sofa), Ref<Base_Object>(ledge), Ref<Base_Object>(floor)};
        Floors_Of_Room::Instance->m_Floor_Of_Room = floor;
    }

    static Base_Object* Add(const char* own_class, Rect surface)
    {
        Base_Object& holder = Make_Surface_Holder(own_class, Node::New("surface"), {Polygon::Box(surface.min, surface.max), {}});
        holder.m_Is_Skip_Create_Data = true;
        holder.Get_Node().Begin(holder);
        return &holder;
    }
};

TEST_F(Objects_Floor, EverythingFindsWhereItLands)
{
    Base_Object& cup = *Spawn_Object(Cup);
    Base_Object& person = *Spawn_Object(Somebody);
    person.Set_New_Key({Kinds::Character, 0, 0});

    struct Case
    {
        const char* what;
        Base_Object* moved;
        Vec2 foot;
        Base_Object* lands;
    };
    for (const Case& c : {
             Case{"a thing on the first surface below it", &cup, {3, 2}, sofa},
             Case{"or above it", &cup, {-5, -1}, ledge},
             Case{"beside all of them on the nearest", &cup, {9, -2}, sofa},
             Case{"somebody above a seat in it", &person, {3, -1.7f}, sofa},
             Case{"high above it on the floor", &person, {3, 3}, floor},
             Case{"and never on a ledge", &person, {-5, 2}, floor},
         }) {
        SCOPED_TRACE(c.what);
        c.moved->Get_Wrapper()->Set_Position(c.foot);
        EXPECT_EQ(Floors_Of_Room::Instance->Get_Floor_Of_Room(c.foot, *c.moved), c.lands);
    }
    Floors_Of_Room::Instance->m_All_Floor_Of_Room = {Ref<Base_Object>(ledge)}; // the only one takes everything
    EXPECT_EQ(Floors_Of_Room::Instance->Get_Floor_Of_Room({3, 3}, person), ledge);
    Floors_Of_Room::Instance->m_All_Floor_Of_Room.clear();
    EXPECT_EQ(Floors_Of_Room::Instance->Get_Floor_Of_Room({3, 3}, person), floor);
}
