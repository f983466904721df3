#pragma once
#include "engine/draw/sprite.h"
#include "engine/screen/scroll_list.h"
#include "game/screens/base_ui.h"
#include "game/screens/people/offered_people.h"

class Base_Object;
class Rig;

/// The shelf at the lower edge of a room with all who aren't there. Pulled up they come into the room, as it and the
/// list of those who are in this place say from the same moment on; let go over the shelf they go back.
class UI_Drag_Drop_Character : public Base_UI
{
public:
    Ref<Node> m_Layout_Character; ///< the list
    Ref<Node> m_UI_Group_Character;
    Ref<Sprite> m_Rect_Layout; ///< behind the tabs
    std::vector<Ref<Node>> m_All_Item_UI, m_Obj_Highlight;
    Mark m_Pos_Top;

    void Create() override;
    void Disable() override;
    void OnReadyOpenUI() override;
    /// Slides out of the screen and closes; harmless when it isn't open.
    void Play_Anim_Hide(std::function<void()> then);

    void _Btn_Tab_OnClick(int tab);
    Type_Tab_Group_Character Get_Curr_Tab() const { return m_Curr_Tab; }
    int Get_Count_People() const { return int(m_People.size()); }
    Scroll_List& Get_List() const { return *m_List; }
    void Update_Data_Group(); ///< who is offered has changed

    CONTENT_FIELDS(Base_UI, m_Layout_Character, m_UI_Group_Character, m_Rect_Layout, m_All_Item_UI, m_Obj_Highlight, m_Pos_Top)
    CONTENT_OPERATIONS(UI_Drag_Drop_Character, Base_UI, _Btn_Tab_OnClick)

private:
    Node& Make_Cell(Node& list);
    void Show_Person(Node& cell, const Offered_Person& person);
    void Show_Tabs();
    void Slide(float to, std::function<void()> then);
    bool Remove_Out_UI(int row, Vec2 down, Vec2 now);
    bool Take_Back(Base_Object& object, Vec2 finger);

    Ref<Scroll_List> m_List;
    std::vector<Offered_Person> m_Offered, m_People; ///< all, and those of the tab
    Type_Tab_Group_Character m_Curr_Tab = Type_Tab_Group_Character::Default_Body_Medium;
    std::optional<Rect> m_Tabs_Area;
    Tween m_Tween_Slide;
    bool m_Is_Closing = false;
};
