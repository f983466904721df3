#pragma once
#include "game/screens/ui_board.h"

/// Asks before somebody whom the player made goes for good.
class UI_Confirm_Delete : public UI_Board
{
public:
    using UI_Board::Open_UI;
    /// `delete_them` runs at a yes, `on_close` when the board has gone, whatever was answered.
    void Open_UI(std::function<void()> delete_them, std::function<void()> on_close);
    void _Btn_Confirm_Deleted();

    CONTENT_FIELDS(UI_Board)
    CONTENT_OPERATIONS(UI_Confirm_Delete, UI_Board, _Btn_Confirm_Deleted)

private:
    std::function<void()> m_Delete;
};
