#include "game/core/places.h"

#include "game/core/place_types.h"

#include <algorithm>

using House = Type_House;
using Scene = Type_Scene;
using Town = Type_House_In_Town;
using Floor = Type_Floor;

static constexpr Place Places[] = {
    {House::House_Normal_Floor_1, Scene::Room_Normal_Floor_1, Town::House_Normal, Floor::Floor_1, "home1", 0, 199, "Simple_House_Ver*_Play",
     "Simple_House_Ver*_First_Interact", "Simple_House_Ver*_First_Back"},
    {House::House_Normal_Floor_2, Scene::Room_Normal_Floor_2, Town::House_Normal, Floor::Floor_2, "home2", 200, 950,
     "Simple_House_Ver*_Play", "Simple_House_Ver*_Second_Interact", "Simple_House_Ver*_Second_Back"},
    {House::House_Haunted_Floor_1_Gate, Scene::Room_Haunted_Gate_F1, Town::House_Haunted, Floor::Floor_1_Gate, "haunted_gate", 10000, 10018,
     "Haunted_House_Ver*_Play", "Haunted_House_Ver*_Front_Yard_Interact", "Haunted_House_Ver*_Frontyard_Back"},
    {House::House_Haunted_Floor_1, Scene::Room_Haunted_F1, Town::House_Haunted, Floor::Floor_1, "haunted1", 11000, 11146,
     "Haunted_House_Ver*_Play", "Haunted_House_Ver*_First_Interact", "Haunted_House_Ver*_First_Back"},
    {House::House_Haunted_Floor_1_Backyard, Scene::Room_Haunted_Backyard_F1, Town::House_Haunted, Floor::Floor_1_Backyard,
     "haunted_backyard", 12000, 12022, "Haunted_House_Ver*_Play", "Haunted_House_Ver*_Back_Yard_Interact",
     "Haunted_House_Ver*_Backyard_Back"},
    {House::House_Haunted_Floor_1_Basement, Scene::Room_Haunted_Basement_F1, Town::House_Haunted, Floor::Floor_1_Basement,
     "haunted_basement", 13000, 13087, "Haunted_House_Ver*_Play", nullptr, "Haunted_House_Ver*_Basement_Back"},
    {House::House_Haunted_Floor_2, Scene::Room_Haunted_F2, Town::House_Haunted, Floor::Floor_2, "haunted2", 14000, 14124,
     "Haunted_House_Ver*_Play", "Haunted_House_Ver*_Second_Interact", "Haunted_House_Ver*_Second_Back"},
    {House::House_Mall_Floor_1, Scene::Room_Mall_Floor_1, Town::House_Mall, Floor::Floor_1, "mall1", 15000, 15150, "Mall_House_Ver*_Play",
     "Mall_House_Ver*_First_Interact", "Mall_House_Ver*_First_Back"},
    {House::House_Mall_Floor_2, Scene::Room_Mall_Floor_2, Town::House_Mall, Floor::Floor_2, "mall2", 16000, 16199, "Mall_House_Ver*_Play",
     "Mall_House_Ver*_Second_Interact", "Mall_House_Ver*_Second_Back"},
    {House::House_Mall_Floor_3, Scene::Room_Mall_Floor_3, Town::House_Mall, Floor::Floor_3, "mall3", 17000, 17000, "Mall_House_Ver*_Play",
     "Mall_House_Ver*_Third_Interact", "Mall_House_Ver*_Third_Back"},
    {House::House_Noel_Floor_1, Scene::Room_Noel_Floor_1, Town::House_Noel, Floor::Floor_1, "noel", 18000, 18205, "Noel_House_Ver*_Play",
     "Noel_House_Ver*_First_Interact", "Noel_House_Ver*_First_Back"},
    {House::House_Makeup_Salon_Floor_1, Scene::Room_Makeup_Salon_Floor_1, Town::House_Makeup_Salon, Floor::Floor_1, "makeup_salon", 19000,
     19077, "Makeup_Salon_House_Ver*_Play", "Makeup_Salon_House_Ver*_First_Interact", "Makeup_Salon_House_Ver*_First_Back"},
    {House::House_Hair_Salon_Floor_1, Scene::Room_Hair_Salon_Floor_1, Town::House_Hair_Salon, Floor::Floor_1, "hair_salon", 20000, 20071,
     "Hair_Salon_House_Ver*_Play", "Hair_Salon_House_Ver*_First_Interact", "Hair_Salon_House_Ver*_First_Back"},
    {House::House_Beach_Floor_1, Scene::Room_Beach_Floor_1, Town::House_Beach, Floor::Floor_1, "beach", 30000, 30189, "Beach_Ver*_Play",
     "Beach_Ver*_First_Interact", "Beach_Ver*_First_Back"},
    {House::School_Yard, Scene::Room_School_Yard, Town::School, Floor::Floor_1, "school_yard", 40000, 40034, "School_Yard_Ver*_Play",
     "School_Yard_Ver*_First_Interact", "School_Ver*_Yard_Back"},
    {House::School_Class, Scene::Room_School_Class, Town::School, Floor::Floor_2, "school_class1", 50000, 50123,
     "School_Class_F1_Ver*_Play", "School_Class_Ver*_First_Interact", "School_Ver*_Class_Back"},
    {House::School_Class_Floor_2, Scene::Room_School_Class_F2, Town::School, Floor::Floor_2_F2, "school_class2", 60000, 60080,
     "School_Class_F2_Ver*_Play", "School_Class_Ver*_Second_Interact", "School_Ver*_Class_F2_Back"},
    {House::School_Carteen, Scene::Room_School_Carteen, Town::School, Floor::Floor_3, "school_canteen", 70000, 70057,
     "School_Carteen_Ver*_Play", "School_Carteen_Ver*_First_Interact", "School_Ver*_Carteen_Back"},
    {House::School_Gymnasium, Scene::Room_School_Gymnasium, Town::School, Floor::Floor_4, "school_gym", 80000, 80069,
     "School_Gymnasium_Ver*_Play", "School_Gymnasium_Ver*_First_Interact", "School_Ver*_Gymnasium_Back"},
    {House::Build_House_1, Scene::Build_House_1, Town::Build_House_1, Floor::Floor_1, "build", 90000, 99007, "CUSTOM_HOUSE_VER*_PLAY",
     "Custom_House_1_Ver*_First_Interact", "House_Build_Normal_1_Ver*_Back"},
    {House::Build_House_2, Scene::Build_House_2, Town::Build_House_2, Floor::Floor_1, "build", 100000, 100000, "House_Build_2_Ver*_Play",
     "Build_House_2_Ver*_First_Interact", "House_Build_Normal_2_Ver*_Back"},
    {House::Build_House_3, Scene::Build_House_3, Town::Build_House_3, Floor::Floor_1, "build", 110000, 110000, "House_Build_3_Ver*_Play",
     "Build_House_3_Ver*_First_Interact", "House_Build_Normal_3_Ver*_Back"},
    {House::Build_House_4, Scene::Build_House_4, Town::Build_House_4, Floor::Floor_1, "build", 120000, 120000, "House_Build_4_Ver*_Play",
     "Build_House_4_Ver*_First_Interact", "House_Build_Normal_4_Ver*_Back"},
    {House::Build_House_5, Scene::Build_House_5, Town::Build_House_5, Floor::Floor_1, "build", 130000, 130000, "House_Build_5_Ver*_Play",
     "Build_House_5_Ver*_First_Interact", "House_Build_Normal_5_Ver*_Back"},
    {House::House_Hospital_Floor_1, Scene::Room_Hospital_F1, Town::House_Hospital, Floor::Floor_1, "hospital1", 150000, 150000},
    {House::House_Hospital_Floor_2, Scene::Room_Hospital_F2, Town::House_Hospital, Floor::Floor_2, "hospital2", 160000, 160000},
    {House::House_Hospital_Floor_3, Scene::Room_Hospital_F3, Town::House_Hospital, Floor::Floor_3, "hospital3", 170000, 170000},
};
static_assert(std::size(Places) == size_t(Type_House::Total));
static_assert(std::ranges::is_sorted(Places, {}, &Place::house));

std::span<const Place> All_Places() { return Places; }

const Place* Find_Place(Type_House house) { return house > Type_House::None && house < Type_House::Total ? &Places[int(house)] : nullptr; }

const Place* Find_Place(Type_Scene scene)
{
    auto place = std::ranges::find(Places, scene, &Place::scene);
    return place == std::end(Places) ? nullptr : place;
}

Type_Action_Change_Scene Get_Action_To(Type_House_In_Town town)
{
    using enum Type_Action_Change_Scene;
    static constexpr Type_Action_Change_Scene actions[] = {
        Home_To_Room_Normal,      Home_To_House_Haunted, Home_To_House_Mall,    Home_To_House_Noel,    Home_To_House_Makeup_Salon,
        Home_To_House_Hair_Salon, Home_To_House_Beach,   Home_To_School,        Home_To_Build_House_1, Home_To_Build_House_2,
        Home_To_Build_House_3,    Home_To_Build_House_4, Home_To_Build_House_5,
    };
    return size_t(town) < std::size(actions) ? actions[size_t(town)] : Home_To_Room_Normal; // the hospital's rooms have none of their own
}
