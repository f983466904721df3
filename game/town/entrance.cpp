#include "game/town/entrance.h"

#include "game/flow/scenes.h"

using House = Type_House_In_Town;
using Floor = Type_Floor;
using enum Type_Scene;
static constexpr Entrance Entrances[] = {
    {House::House_Normal, Floor::Floor_1, Room_Normal_Floor_1, "Simple_House_Ver*_Play"},
    {House::House_Normal, Floor::Floor_2, Room_Normal_Floor_2, "Simple_House_Ver*_Play"},
    {House::House_Haunted, Floor::Floor_1, Room_Haunted_F1, "Haunted_House_Ver*_Play"},
    {House::House_Haunted, Floor::Floor_2, Room_Haunted_F2, "Haunted_House_Ver*_Play"},
    {House::House_Haunted, Floor::Floor_1_Gate, Room_Haunted_Gate_F1, "Haunted_House_Ver*_Play"},
    {House::House_Haunted, Floor::Floor_1_Backyard, Room_Haunted_Backyard_F1, "Haunted_House_Ver*_Play"},
    {House::House_Haunted, Floor::Floor_1_Basement, Room_Haunted_Basement_F1, "Haunted_House_Ver*_Play"},
    {House::House_Mall, Floor::Floor_1, Room_Mall_Floor_1, "Mall_House_Ver*_Play"},
    {House::House_Mall, Floor::Floor_2, Room_Mall_Floor_2, "Mall_House_Ver*_Play"},
    {House::House_Mall, Floor::Floor_3, Room_Mall_Floor_3, "Mall_House_Ver*_Play"},
    {House::House_Noel, Floor::Floor_1, Room_Noel_Floor_1, "Noel_House_Ver*_Play"},
    {House::House_Makeup_Salon, Floor::Floor_1, Room_Makeup_Salon_Floor_1, "Makeup_Salon_House_Ver*_Play"},
    {House::House_Hair_Salon, Floor::Floor_1, Room_Hair_Salon_Floor_1, "Hair_Salon_House_Ver*_Play"},
    {House::House_Beach, Floor::Floor_1, Room_Beach_Floor_1, "Beach_Ver*_Play"},
    {House::School, Floor::Floor_1, Room_School_Yard, "School_Yard_Ver*_Play"},
    {House::School, Floor::Floor_2, Room_School_Class, "School_Class_F1_Ver*_Play"},
    {House::School, Floor::Floor_3, Room_School_Carteen, "School_Carteen_Ver*_Play"},
    {House::School, Floor::Floor_2_F2, Room_School_Class_F2, "School_Class_F2_Ver*_Play"},
    {House::School, Floor::Floor_4, Room_School_Gymnasium, "School_Gymnasium_Ver*_Play"},
    {House::Build_House_1, Floor::Floor_1, Type_Scene::Build_House_1, "CUSTOM_HOUSE_VER*_PLAY"},
    {House::Build_House_2, Floor::Floor_1, Type_Scene::Build_House_2, "House_Build_2_Ver*_Play"},
    {House::Build_House_3, Floor::Floor_1, Type_Scene::Build_House_3, "House_Build_3_Ver*_Play"},
    {House::Build_House_4, Floor::Floor_1, Type_Scene::Build_House_4, "House_Build_4_Ver*_Play"},
    {House::Build_House_5, Floor::Floor_1, Type_Scene::Build_House_5, "House_Build_5_Ver*_Play"},
};

const Entrance* Find_Entrance(House house, Floor floor)
{
    const Entrance* first = nullptr;
    for (const Entrance& entrance : Entrances) {
        if (entrance.house != house || !Find_Scene(entrance.scene)) continue;
        if (entrance.floor == floor) return &entrance;
        if (!first) first = &entrance;
    }
    return first;
}
