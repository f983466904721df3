#pragma once
#include "game/screens/ui_board.h"

/// What the question is about.
struct Model_Data_Confirm_Clothes
{
    std::function<void(Node& place)> m_Icon; ///< draws it there, around the middle; empty when something was taken off
    bool m_Is_Hair_After = false, m_Is_Hair_Front = false; ///< it lies around a head
};

/// Asks whether what was tried on stays on.
class UI_Confirm_Use_Clothes : public UI_Board
{
public:
    Ref<Node> m_Layout_Has_Icon, m_Layout_No_Icon, m_Icon_Clothes, m_Icon_Hair_After, m_Icon_Head;

    using UI_Board::Open_UI;
    /// `on_close` gets the answer when the board has gone.
    void Open_UI(std::function<void(bool is_yes)> on_close, const Model_Data_Confirm_Clothes& clothes);
    void _Btn_Close_OnClick() override;
    void _Btn_Yes();
    void _Btn_No();

    CONTENT_FIELDS(UI_Board, m_Layout_Has_Icon, m_Layout_No_Icon, m_Icon_Clothes, m_Icon_Hair_After, m_Icon_Head)
    CONTENT_OPERATIONS(UI_Confirm_Use_Clothes, UI_Board, _Btn_Yes, _Btn_No)

private:
    void Show(const Model_Data_Confirm_Clothes& clothes);
    void Show_Inter(bool is_yes);
    void Leave_With(bool is_yes);
    bool m_Is_Yes = false;
};
