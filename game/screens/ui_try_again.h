#pragma once
#include "game/screens/ui_board.h"

/// The way to a place is closed because its pictures can't be fetched: the player stays, or tries again.
class UI_Try_Again : public UI_Board
{
public:
    void Ask(std::function<void()> again);
    void _Btn_Again_OnClick();

    CONTENT_FIELDS(UI_Board)
    CONTENT_OPERATIONS(UI_Try_Again, UI_Board, _Btn_Again_OnClick)

private:
    bool m_Is_Wanted = false;
};
