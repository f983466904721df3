#pragma once
#include "engine/draw/sprite.h"
#include "engine/screen/scroll_list.h"
#include "game/building/build_panel.h"
#include "game/building/shelf/catalogue.h"
#include "game/screens/base_ui.h"

class Item_Build;
class Item_Tab_Build;

/// The shelf of a house that is being furnished: seven rooms, what they have, and the things. A tap puts a thing into the
/// middle of what is seen; held, or pulled off the shelf, it is in the player's hand.
class UI_Build_Room : public Base_UI, public Build_Panel
{
public:
    int m_Number_Item_Per_Row = 2, m_Number_Item_Per_Row_Color = 5;
    float m_Item_Height = 1.84f, m_Item_Height_Color = 1.2f;
    Ref<Node> m_Content_Open, m_Layout_Tab_Build_Sub;
    std::vector<Ref<Node>> m_All_Item_Tabs, m_All_Item_Tab_Subs; ///< their places
    Ref<Sprite> shelf, m_ScrollRect;
    Ref<Node> m_Obj_Btn_Expand, m_Obj_Btn_Tick, m_Obj_Btn_Delete;
    Mark m_Pos_Show_Content_Open, m_Pos_Show_Content_Close;

    void Create() override;
    void Disable() override;
    void OnReadyOpenUI() override;
    void On_New_View() override;

    void On_Pointer_Down(Item_Build& cell, Vec2 pixel);
    void On_Pointer_Move(Vec2 pixel);
    void On_Item_Tab_Main_OnClick(Type_Tab_Build_Main tab);
    void On_Item_Tab_sub_OnClick(int index);
    void _Btn_Expand_OnClick();
    void _Btn_Hide_Layout_OnClick();
    void _Btn_Suggest_OnClick();
    void _Btn_Tick_OnClick();

    // What the rules of building ask.
    bool Get_Is_Expand_UI() const override { return Is_Open() && m_Is_Expanded; }
    bool Check_Is_In_Side_UI(float world_x) const override;
    bool Get_Is_Overlap(Vec2 world) const override;
    void Auto_Hide_Layout() override;
    Vec2 Get_Pos_Btn_Delete() const override { return m_Obj_Btn_Delete->Position(); }
    void Play_Anim_Obj_Inside_Btn_Delete(bool is_inside) override;
    void Set_Lock_Click_Tick(float seconds) override;

    CONTENT_FIELDS(Base_UI, m_Number_Item_Per_Row, m_Number_Item_Per_Row_Color, m_Item_Height, m_Item_Height_Color, m_Content_Open,
                   m_Layout_Tab_Build_Sub, m_All_Item_Tabs, m_All_Item_Tab_Subs, shelf, m_ScrollRect, m_Obj_Btn_Expand, m_Obj_Btn_Tick,
                   m_Obj_Btn_Delete, m_Pos_Show_Content_Open, m_Pos_Show_Content_Close)
    CONTENT_OPERATIONS(UI_Build_Room, Base_UI, _Btn_Expand_OnClick, _Btn_Hide_Layout_OnClick, _Btn_Suggest_OnClick, _Btn_Tick_OnClick)

private:
    // tabs and things
    void Show_Sub_Tabs();
    Type_Tab_Build_Sub Get_Type_Tab_Build_Sub() const;
    bool Lock_Tabs();
    bool Is_Tab_Color() const { return Get_Type_Tab_Build_Sub() == Type_Tab_Build_Sub::PP_Color_Of_Paint; }
    int Get_Number_Item_Per_Row() const { return Is_Tab_Color() ? m_Number_Item_Per_Row_Color : m_Number_Item_Per_Row; }
    std::vector<Item_Build*> Get_Cells() const;
    Node& Make_Row(bool is_color, Node& list);
    void Show_Row(Node& row, int index);
    void Show_Items();    ///< they grow out of nothing
    void Replace_Items(); ///< after those of the tab before have gone

    // presses
    void Check_Click_Or_Long_Click();
    bool Pull_Out(Vec2 down, Vec2 now);
    bool Take_Out(); ///< into the player's hand

    // the shelf itself
    void Slide(bool is_open, std::function<void()> then = {});
    void Slide_Sub_Tabs(bool is_open, std::function<void()> then = {});
    void Finish();

    std::vector<Ref<Item_Tab_Build>> m_Tabs, m_Tab_Subs;
    Ref<Scroll_List> m_List;
    Type_Tab_Build_Main m_Curr_Type_Tab_Build_Main = Type_Tab_Build_Main::Guestroom;
    int m_Curr_Type_Tab_Build_Sub = 0; ///< its number among those of the main tab

    bool m_Is_Expanded = false;
    bool m_Is_Playing_Anim = false;         ///< a tab is changing
    bool m_Is_Playing_Anim_Content = false; ///< the shelf slides, or building has ended
    bool m_Is_Lock_Click_Tick = false, m_Is_Inside_Btn_Delete = false;
    Ref<Item_Build> m_Item_Build; ///< pressed last
    Vec2 m_Tmp_Pos_Mouse;
    Tween m_Tween_Check_Click, m_Tween_Tabs, m_Tween_Items, m_Tween_Content, m_Tween_Sub_Tabs, m_Tween_Delete, m_Tween_Tick;
};
