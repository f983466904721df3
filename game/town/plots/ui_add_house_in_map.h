#pragma once
#include "engine/json/json.h"
#include "engine/time/tween.h"
#include "game/core/place_types.h"
#include "game/screens/base_ui.h"

/// The shelf with the houses that can be built. Picking one builds it on the chosen plot.
class UI_Add_House_In_Map : public Base_UI
{
public:
    Json m_All_Data_House_In_UI = Json::array(); ///< m_Type_House; m_Is_Lock and m_Is_Comming_Soon for some
    int m_Number_Item_Per_Row = 2;
    float m_Item_Height = 268; ///< as drawn
    Ref<Node> m_Content_Open, m_Cells, m_Btn_Back, m_Obj_Btn_Expand;
    Mark m_Pos_Show_Content_Open, m_Pos_Show_Content_Close;

    void OnReadyOpenUI() override;
    /// The player picks one; false when it stands in the town already, is locked, or something is being built.
    bool On_Item_House_Click(Type_House_In_Town house);
    void _Btn_Close_UI_OnClick();
    void _Btn_Expand_OnClick();
    void _Btn_Hide_Layout_OnClick();

    CONTENT_FIELDS(Base_UI, m_All_Data_House_In_UI, m_Number_Item_Per_Row, m_Item_Height, m_Content_Open, m_Cells, m_Btn_Back,
                   m_Obj_Btn_Expand, m_Pos_Show_Content_Open, m_Pos_Show_Content_Close)
    CONTENT_OPERATIONS(UI_Add_House_In_Map, Base_UI, _Btn_Close_UI_OnClick, _Btn_Expand_OnClick, _Btn_Hide_Layout_OnClick)

private:
    void Fill();
    void Slide(bool is_open);
    void Leave();

    bool m_Is_Sliding = false, m_Is_Building = false;
    Tween m_Tween_Content;
};

/// One house on the shelf.
class Item_UI_House_in_Map : public Component
{
public:
    Color m_Color_Inactive;
    Ref<Node> container, m_Icon, m_Icon_Lock, m_Txt_Coming_Soon;
    std::vector<Ref<Node>> m_BG_Active; ///< what says that it stands in the town

    struct Offer
    {
        Type_House_In_Town m_Type_House = Type_House_In_Town::None;
        bool m_Is_Lock = false, m_Is_Comming_Soon = false, m_Is_Placed = false;
    };
    void SetData(UI_Add_House_In_Map& list, const Offer& offer, bool is_growing);
    void _Btn_Item_OnClick();

    CONTENT_FIELDS(Component, m_Color_Inactive, container, m_Icon, m_BG_Active, m_Icon_Lock, m_Txt_Coming_Soon)
    CONTENT_OPERATIONS(Item_UI_House_in_Map, Component, _Btn_Item_OnClick)

private:
    Ref<UI_Add_House_In_Map> m_UI_Build_Room;
    Offer m_Offer;
};
