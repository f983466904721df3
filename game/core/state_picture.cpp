#include "game/core/state_picture.h"

#include "game/objects/kinds.h"

#include <algorithm>

/// Before the wrap and the test against the number of pictures.
struct Place
{
    int index;
    bool starts_Again = true;
};

static Place Find_Place(const Model_Key_Object& key, int status, int sprite, int count)
{
    using namespace Kinds;
    const int variant = key.m_Type_Sub_Object;
    switch (key.m_Type_Object) {
    case Room_Mall_F1_Fruit_Cup:
        return {status - int(Status_Object::Status_1)};

    // Two pictures for each sprite, sprite after sprite.
    case Room_Makeup_Salon_F1_Light_Love_Table_2:
    case Room_Makeup_Salon_F1_Light_Decor:
    case Room_Makeup_Salon_F1_Light_Cloud:
    case Room_Hair_Salon_F1_Light_Room_1:
    case Room_Hair_Salon_F1_Light_Room_2:
        return {status % 2 + 2 * sprite, false};

    // A picture for each sprite, and the last one for the finished drawing.
    case School_Class_F2_Draw_Paper:
        return {status == int(Status_Object::Off) ? count - 1 : sprite};

    // One button of a row is a variant of the kind.
    case School_Class_F2_Button_Draw_Color:
    case School_Class_F2_Button_Painting_Printer:
        return {status + 2 * variant, false};
    case School_Class_F2_Button_Draw_Brush:
    case School_Class_F2_Button_Draw_Size:
        return {sprite + 2 * status + 4 * variant, false};

    default:
        return {status};
    }
}

std::optional<int> Get_State_Picture(const Model_Key_Object& key, Status_Object status, int sprite, int count)
{
    if (count <= 0 || status == Status_Object::None) return {};
    auto [index, starts_Again] = Find_Place(key, int(status), sprite, count);
    if (index < 0 || (index >= count && !starts_Again)) return {};
    return index % count;
}

std::optional<int> Get_Plant_Picture(Step_Plant_Tree step, int count)
{
    if (count <= 0 || step == Step_Plant_Tree::None) return {};
    return std::min(int(step), count - 1);
}
