#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// A row of feelings beside its button. One is pulled out and dragged onto people; a flick or a quick tap turns the page.
class UI_Emotion : public Base_UI
{
public:
    Ref<Node> bar, faces;
    Ref<Sprite> m_Rect_Layout;
    std::vector<Ref<Node>> m_All_Item_UI, m_All_Item_Dot_Tabs;
    std::vector<Ref<Sprite>> m_Icon;

    void Create() override;
    void Enable() override; ///< in another room it begins closed
    void Toggle_Emotion();
    void Close_Anim_UI_Emotion(); ///< the room is left, or another panel needs the place

    CONTENT_FIELDS(Base_UI, bar, faces, m_Rect_Layout, m_All_Item_UI, m_All_Item_Dot_Tabs, m_Icon)
    CONTENT_OPERATIONS(UI_Emotion, Base_UI, Toggle_Emotion)

private:
    void Press(Vec2 pixel);
    void Release(Vec2 pixel);
    void Turn_Page(int by);
    void Fill_Data_To_Group_Item();
    void Set_Width(float width);
    int Total_Tab() const;
    int Total_Item() const; ///< on this page

    int m_Curr_Tab = 0;
    bool m_Is_Open = false;
    double m_Prev_Time = 0;
    Vec2 m_Prev_Pos_Touch;
    float m_Width = 0;
    Tween m_Tween_Scale_X_BG, m_Tween_Swiping;
};
