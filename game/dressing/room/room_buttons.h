#pragma once
#include "engine/content/fields.h"
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/core/people_types.h"

class UI_Room_Makeup;

NAMED_ENUM(Type_Group_Tab_Makeup, None = -1, Head, Face, Body, Shirt, Pant, Shoe)

/// A part of the body to dress.
class Item_Tab_Group : public Component
{
public:
    Ref<Node> m_Bg_Select, m_Bg_Un_Select, m_Icon, m_Notify_Icon;

    void Set_Data(UI_Room_Makeup& room, int id, Type_Group_Tab_Makeup group);
    void Set_Anim_Status(bool is_selected, float seconds);
    void ShowNotify(bool is_new) { m_Notify_Icon->Set_Active(is_new); }
    void _On_Item_On_Click();

    CONTENT_FIELDS(Component, m_Bg_Select, m_Bg_Un_Select, m_Icon, m_Notify_Icon)
    CONTENT_OPERATIONS(Item_Tab_Group, Component, _On_Item_On_Click)

private:
    Ref<UI_Room_Makeup> m_UI_Room_Makeup;
    int m_ID = 0;
    std::vector<Tween> m_Tweens;
};

/// What to put on there: hats, hair ...
class Item_Tab_Makeup : public Component
{
public:
    Ref<Node> m_Icon, m_BG_Normal, m_BG_Selected, m_Notify_Icon;

    void Set_Data(UI_Room_Makeup& room, Type_Tab_Make_Up tab);
    void Update_Status_Tab();
    void _Btn_Item_OnClick();

    CONTENT_FIELDS(Component, m_Icon, m_BG_Normal, m_BG_Selected, m_Notify_Icon)
    CONTENT_OPERATIONS(Item_Tab_Makeup, Component, _Btn_Item_OnClick)

private:
    Ref<UI_Room_Makeup> m_UI_Room_Makeup;
    Type_Tab_Make_Up m_Type_Tab_Make_Up = Type_Tab_Make_Up::None;
};

/// A pot of colour, or of two that fade into each other.
class Item_Color_Picker : public Component
{
public:
    Ref<Node> m_Layout_Color_Normal, m_Layout_Color_Gradient, m_Icon_Select;
    Ref<Sprite> m_BG_Color, m_BG_Color_Top, m_BG_Color_Bottom;

    void Set_Data(UI_Room_Makeup& room, int id_color);
    void _Btn_Item_On_Click();

    CONTENT_FIELDS(Component, m_Layout_Color_Normal, m_Layout_Color_Gradient, m_Icon_Select, m_BG_Color, m_BG_Color_Top, m_BG_Color_Bottom)
    CONTENT_OPERATIONS(Item_Color_Picker, Component, _Btn_Item_On_Click)

private:
    Ref<UI_Room_Makeup> m_UI_Room_Makeup;
    int m_Id_Color = 0;
};
