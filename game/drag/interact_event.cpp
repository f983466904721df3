#include "game/ads/ads_controller.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/saved/data_manager.h"

/// What is told of a place when something is touched there: the name around the game's version.
static constexpr struct
{
    Type_House house;
    const char *place, *part;
} Events[] = {
    {Type_House::House_Normal_Floor_1, "Simple_House_", "_First_Interact"},
    {Type_House::House_Normal_Floor_2, "Simple_House_", "_Second_Interact"},
    {Type_House::House_Haunted_Floor_1_Gate, "Haunted_House_", "_Front_Yard_Interact"},
    {Type_House::House_Haunted_Floor_1, "Haunted_House_", "_First_Interact"},
    {Type_House::House_Haunted_Floor_1_Backyard, "Haunted_House_", "_Back_Yard_Interact"},
    {Type_House::House_Haunted_Floor_2, "Haunted_House_", "_Second_Interact"},
    {Type_House::House_Mall_Floor_1, "Mall_House_", "_First_Interact"},
    {Type_House::House_Mall_Floor_2, "Mall_House_", "_Second_Interact"},
    {Type_House::House_Mall_Floor_3, "Mall_House_", "_Third_Interact"},
    {Type_House::House_Noel_Floor_1, "Noel_House_", "_First_Interact"},
    {Type_House::House_Makeup_Salon_Floor_1, "Makeup_Salon_House_", "_First_Interact"},
    {Type_House::House_Hair_Salon_Floor_1, "Hair_Salon_House_", "_First_Interact"},
    {Type_House::House_Beach_Floor_1, "Beach_", "_First_Interact"},
    {Type_House::School_Yard, "School_Yard_", "_First_Interact"},
    {Type_House::School_Class, "School_Class_", "_First_Interact"},
    {Type_House::School_Class_Floor_2, "School_Class_", "_Second_Interact"},
    {Type_House::School_Carteen, "School_Carteen_", "_First_Interact"},
    {Type_House::School_Gymnasium, "School_Gymnasium_", "_First_Interact"},
    {Type_House::Build_House_1, "Custom_House_1_", "_First_Interact"},
    {Type_House::Build_House_2, "Build_House_2_", "_First_Interact"},
    {Type_House::Build_House_3, "Build_House_3_", "_First_Interact"},
    {Type_House::Build_House_4, "Build_House_4_", "_First_Interact"},
    {Type_House::Build_House_5, "Build_House_5_", "_First_Interact"},
};

void Base_Drag_And_Drop::Log_Interact_Object()
{
    if (!Data_Manager::Instance) return;
    auto event = std::ranges::find(Events, Data_Manager::Instance->Get_Type_House(), [](auto& one) { return one.house; });
    if (event != std::end(Events))
        Firebase_Event::Log_Event_With_String(event->place + Firebase_Event::Get_Version() + event->part);
}
