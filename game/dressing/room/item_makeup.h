#pragma once
#include "engine/content/fields.h"
#include "engine/draw/sprite.h"
#include "engine/rig/rig.h"
#include "engine/time/tween.h"

class UI_Room_Makeup;

/// A place of the wardrobe: one thing to put on.
class Item_Makeup : public Component
{
public:
    Ref<Node> container, m_Obj_BG_Normal, m_Obj_BG_Select, m_Icon_Color, m_Icon_Ads, m_Obj_Btn_CLear, m_Obj_Pick_Color, m_Icon_Notify,
        m_Picture;
    Ref<Sprite> m_Icon_Head, m_Color_Skin, m_Icon_Border;
    Color m_Color_Border_Selected, m_Color_Border_Normal;

    void Create() override;
    void SetData(UI_Room_Makeup& room, int index); ///< empty past the end of what the room shows
    void Update_Status_Select();
    void Play_Anim_Show(float seconds, float delay);
    void Play_Anim_Hide(float seconds);
    int Get_Data_Index() const { return DataIndex; }

    void _Btn_Item_On_Click();
    void _Btn_Clear_On_Click();

    CONTENT_FIELDS(Component, container, m_Obj_BG_Normal, m_Obj_BG_Select, m_Icon_Color, m_Icon_Ads, m_Obj_Btn_CLear, m_Obj_Pick_Color,
                   m_Icon_Notify, m_Picture, m_Icon_Head, m_Color_Skin, m_Icon_Border, m_Color_Border_Selected, m_Color_Border_Normal)
    CONTENT_OPERATIONS(Item_Makeup, Component, _Btn_Item_On_Click, _Btn_Clear_On_Click)

private:
    void Show_Picture();
    void Keep_Hair_Inside();

    Ref<UI_Room_Makeup> m_UI_Room_Makeup;
    Ref<Rig> m_Icon;
    int DataIndex = -1;
    bool m_Is_Selected = false;
    Tween m_Tween_Scale_Layout;
};
