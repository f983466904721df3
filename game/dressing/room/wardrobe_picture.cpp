#include "game/dressing/room/wardrobe_picture.h"

#include "game/characters/character_looks.h"

using enum Type_Tab_Make_Up;

void Show_Wardrobe_Picture(Rig& rig, Type_Tab_Make_Up tab, int id, float side)
{
    constexpr float largest = 2.6f;  // a mouth isn't blown up to the size of a dress
    constexpr float head = 0.68f, neck = 2.26f; // how the cells draw the head below the hair
    rig.Set_Empty_Skin(Character_Looks::Get_Name_Skin(tab, id));
    Node& node = rig.Get_Node();
    if (tab == Tab_Hair || tab == Tab_Hair_After) {
        auto hair = Data_Collection_Color::Get(Type_Collection_Color::Collection_Gradient).Get_Arr_Color(3);
        rig.Set_Slot_Color(tab == Tab_Hair ? "hair_front" : "hair_back", hair.m_Color_1, hair.m_Color_2);
        node.Set_Local_Scale(head);
        node.Set_Local_Position({0, -neck});
        return;
    }
    if (tab == Tab_Eye) {
        auto iris = Data_Collection_Color::Get(Type_Collection_Color::Collection_Eye).Get_Arr_Color(13);
        rig.Set_Slot_Color("iris", iris.m_Color_1, iris.m_Color_2);
    }
    Rect bounds = rig.Local_Bounds();
    float scale = std::min(largest, side / std::max({bounds.Size().x, bounds.Size().y, 0.1f}));
    node.Set_Local_Scale(scale);
    node.Set_Local_Position(bounds.Centre() * -scale);
}
