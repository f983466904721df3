#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/core/people_types.h"

/// The tabs above the people's shelf: one for each group in which somebody is. Some pop up and others go as people move.
class UI_Group_Character : public Component
{
public:
    static constexpr float Width_Item = 1.5f;

    Ref<Sprite> m_Rect_Layout; ///< behind the tabs
    std::vector<Ref<Node>> m_All_Item_UI, m_Obj_Highlight, m_Icon; ///< by Type_Tab_Group_Character

    void Open(std::vector<Type_Tab_Group_Character> tabs, Type_Tab_Group_Character current); ///< when the people are there
    void Close();
    void Update_Data_Tab(std::vector<Type_Tab_Group_Character> tabs, Type_Tab_Group_Character current);
    void Select(Type_Tab_Group_Character tab);

private:
    void Fill(float seconds);
    void Set_Width(float width);
    void Run_Width(float to, float seconds, std::function<void()> then = {});
    void Play_Anim_Highlight_Icon(size_t tab);

    std::vector<Type_Tab_Group_Character> m_All_Tabs;
    Type_Tab_Group_Character m_Curr_Tab = Type_Tab_Group_Character::Default_Body_Medium;
    float m_Width = 0;
    Tween m_Tween_Delay, m_Tween_Scale_X_BG, m_Tween_Icon;
};
