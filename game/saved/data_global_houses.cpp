#include "game/core/place_types.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/main_data.h"

using namespace Main_Data;

static int Get_Area(Type_Sub_Data_Int setting, Type_House house, Type_Area_Paint area, int normal)
{
    return Data_Int.Get(Entry_Key(Name_Of(setting), house, area), normal);
}
static void Set_Area(Type_Sub_Data_Int setting, Type_House house, Type_Area_Paint area, int value)
{
    Data_Int.Store(Entry_Key(Name_Of(setting), house, area), value);
}
static void In_All_Areas(auto&& call)
{
    for (int area = 0; area < 4; area++) call(Type_Area_Paint(area));
}

using enum Type_Sub_Data_Int;

Type_Tile_Floor Data_Global_Manager::Get_Type_Tile_Floor(Type_House house, Type_Area_Paint area, Type_Tile_Floor normal) const
{
    return Type_Tile_Floor(Get_Area(Floor_House, house, area, int(normal)));
}
void Data_Global_Manager::Set_Type_Tile_Floor(Type_House house, Type_Area_Paint area, Type_Tile_Floor tile)
{
    Set_Area(Floor_House, house, area, int(tile));
}
int Data_Global_Manager::Get_Id_Color_Floor(Type_House house, Type_Area_Paint area, int normal) const
{
    return Get_Area(Color_Floor_Build, house, area, normal);
}
void Data_Global_Manager::Set_Id_Color_Floor(Type_House house, Type_Area_Paint area, int id)
{
    Set_Area(Color_Floor_Build, house, area, id);
}
Type_Tile_Wall Data_Global_Manager::Get_Type_Tile_Wall(Type_House house, Type_Area_Paint area, Type_Tile_Wall normal) const
{
    return Type_Tile_Wall(Get_Area(Wall_House_Build, house, area, int(normal)));
}
void Data_Global_Manager::Set_Type_Tile_Wall(Type_House house, Type_Area_Paint area, Type_Tile_Wall tile)
{
    Set_Area(Wall_House_Build, house, area, int(tile));
}
int Data_Global_Manager::Get_Id_Color_Wall(Type_House house, Type_Area_Paint area, int normal) const
{
    return Get_Area(Color_Wall_Build, house, area, normal);
}
void Data_Global_Manager::Set_Id_Color_Wall(Type_House house, Type_Area_Paint area, int id) { Set_Area(Color_Wall_Build, house, area, id); }

static void Clear_Areas(Type_House house, std::initializer_list<Type_Sub_Data_Int> settings)
{
    In_All_Areas([&](auto area) {
        for (auto setting : settings) Data_Int.Remove(Entry_Key(Name_Of(setting), house, area));
    });
}
void Data_Global_Manager::Clear_All_Type_Tile_Floor(Type_House house) { Clear_Areas(house, {Floor_House, Color_Floor_Build}); }
void Data_Global_Manager::Clear_All_Color_Wall(Type_House house) { Clear_Areas(house, {Wall_House_Build, Color_Wall_Build}); }
void Data_Global_Manager::Reset_All_Type_Tile_Floor(Type_House house)
{
    In_All_Areas([&](auto area) { Set_Type_Tile_Floor(house, area, Type_Tile_Floor::Floor_1_San_Gho); });
}
void Data_Global_Manager::Reset_All_Color_Wall(Type_House house)
{
    In_All_Areas([&](auto area) { Set_Type_Tile_Wall(house, area, Type_Tile_Wall::PW001); });
}
