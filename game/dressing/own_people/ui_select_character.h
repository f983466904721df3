#pragma once
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

class Item_Scroll_Select_Character;

/// The player's own people in a row on the catwalk, and places for more of them. Whoever is in the middle can be dressed.
class UI_Select_Character : public Base_UI
{
public:
    float m_Time_Anim = 0.5f;
    std::vector<Ref<Node>> m_Light; ///< shine on whoever is in the middle
    Ref<Node> m_Parent_Item_Scroll, m_Obj_Btn_Delete;

    bool m_Is_Start = false; ///< it has been open since the scene began: the same place is in the middle then

    using Base_UI::Open_UI;
    void Open_UI(int index);
    void Create() override;
    void OnReadyOpenUI() override;
    void Disable() override;

    void On_Item_Selected(int id);
    void Go_To_UI_Room_Makeup(int slot); ///< and comes back from there

    void _Btn_Delete_On_Click();
    void _Btn_Back_OnClick();

    /// How many places a swipe of that many units goes on.
    static int Get_Number_Index_Jump(float distance);

    CONTENT_FIELDS(Base_UI, m_Time_Anim, m_Light, m_Parent_Item_Scroll, m_Obj_Btn_Delete)
    CONTENT_OPERATIONS(UI_Select_Character, Base_UI, _Btn_Delete_On_Click, _Btn_Back_OnClick)

private:
    void Build_Boutique();
    void Fill_Data_Scroll();
    void End_Swipe(Vec2 from, Vec2 to);
    void Play_Anim_Swipe(int to);
    void Play_Anim_Highlight();
    void Update_Status_Button();
    void Unlock_Slot();
    Item_Scroll_Select_Character& Centred() const;

    std::vector<Ref<Item_Scroll_Select_Character>> m_All_Item_Character; ///< the last may be the one that a video unlocks
    int m_Curr_Item_Selected = 0;
    bool m_Is_Lock_Click = false;
    Vec2 m_Start_Position; ///< of the finger
    Tween m_Tween_Play_Anim_Swipe, m_Tween_Button;
};

/// Somebody whom the player made is gone for good. What they wore and held is back in its place, and whoever takes their
/// slot begins anew.
void Delete_Own_Person(int slot);
