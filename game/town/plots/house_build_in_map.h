#pragma once
#include "engine/content/fields.h"
#include "engine/time/tween.h"
#include "game/core/place_types.h"

NAMED_ENUM(Type_Btn_Map_Build_House, None = -1, Btn_Add, Btn_Delete, Btn_Move, Btn_Target_Move, Curr_House_Select)

/// A plot on the town map: empty ground or a house that the player built, and the buttons that it shows while houses are
/// built, moved and torn down.
class House_Build_In_Map : public Component
{
public:
    int m_Type_Pos_House_In_Map_Build = 0; ///< its number, 0 to 3
    Ref<Node> m_Obj_Pos_Build;             ///< the empty ground

    Ref<Node> m_Obj_Highlight, m_Outline_House, m_Holder_House_Normal, m_Anim_Rig, m_All_Status_Button, m_Obj_Btb_Add,
        m_Group_Btn_Delete_Move, m_Btn_Curr_House_Select, m_Obj_Btn_Can_Move;

    void First_Frame() override;

    Type_House_In_Town Get_Type_House_In_Town() const { return m_Curr_Type_House; }
    void Set_Type_House_In_Town(Type_House_In_Town house); ///< stored at once
    void Update_UI();
    void Play_Effect(Type_Btn_Map_Build_House button);

    void On_Click(const std::string& button);

    CONTENT_FIELDS(Component, m_Obj_Highlight, m_Outline_House, m_Holder_House_Normal, m_Anim_Rig, m_All_Status_Button, m_Obj_Btb_Add,
                   m_Group_Btn_Delete_Move, m_Btn_Curr_House_Select, m_Obj_Btn_Can_Move)
    CONTENT_OPERATIONS(House_Build_In_Map, Component, On_Click)

private:
    void Show_House();
    void Play_Building();
    void Set_In_Front(bool is_building, bool is_before_dusk);

    Type_House_In_Town m_Curr_Type_House = Type_House_In_Town::None;
    Ref<Node> m_Obj_Icon_House;
};
