#pragma once
#include "engine/draw/world_text.h"
#include "game/screens/ui_board.h"

/// Tells the player that something didn't work, in one sentence and a picture.
class UI_Message : public UI_Board
{
public:
    Ref<World_Text> m_Text;

    using UI_Board::Open_UI;
    void Open_UI(const std::string& word, std::function<void()> on_close); ///< a key of the words

    CONTENT_FIELDS(UI_Board, m_Text)
};
