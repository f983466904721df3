#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/screens/base_ui.h"

/// A house is torn down only when it is carried into the bin; a tap beside it keeps it.
class UI_Delete_House_In_Map : public Base_UI
{
public:
    Ref<Sprite> m_BG;
    Ref<Node> m_Layout_DG, m_Icon_House, m_Ic_Bin, m_Ic_Arrow;
    Ref<Node> hint; ///< a hand that shows how, as long as the house waits
    Mark m_Pos_Start, m_Pos_Center, m_Pos_End, m_Pos_Arrow_Start, m_Pos_Arrow_End;

    void Create() override;
    void OnReadyOpenUI() override;
    void Frame() override;
    void _Btn_Tap_To_On_Click();

    CONTENT_FIELDS(Base_UI, m_BG, m_Layout_DG, m_Icon_House, m_Ic_Bin, m_Ic_Arrow, hint, m_Pos_Start, m_Pos_Center, m_Pos_End,
                   m_Pos_Arrow_Start, m_Pos_Arrow_End)
    CONTENT_OPERATIONS(UI_Delete_House_In_Map, Base_UI, _Btn_Tap_To_On_Click)

private:
    void On_Take();
    void On_Release();
    void Slide_To(const Mark& mark, std::function<void()> then);
    void Show_Bin(); ///< it opens wider the nearer the house comes
    void On_Ready_Delete();
    void Play_Anim_Close_UI();

    Vec2 m_House_Scale, m_Bin_Scale;
    bool m_Is_Lock_Click = true, m_Is_Moving = false;
    Tween m_Tween_Move, m_Tween_Arrow;
};
