#pragma once
#include "game/screens/ui_board.h"

/// Asks how the player likes the game. Whoever gives all five stars can tell others so.
class Rate : public UI_Board
{
public:
    std::vector<Ref<Node>> starList; ///< the lit ones
    Ref<Node> tmpButton, rateButton; ///< the second takes the place of the first at five stars

    void OnReadyOpenUI() override;
    void SetStar(int last); ///< lights the stars up to that one, -1 none
    void OnRateButton();

    CONTENT_FIELDS(UI_Board, starList, tmpButton, rateButton)
    CONTENT_OPERATIONS(Rate, UI_Board, SetStar, OnRateButton)
};
