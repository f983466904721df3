#pragma once
#include "engine/draw/world_text.h"
#include "game/screens/progress_bar.h"
#include "game/screens/ui_board.h"

/// Asks before the whole town begins anew, and shows that it does.
class UI_Confirm_Reset_World : public UI_Board
{
public:
    Ref<Node> m_Obj_Btn_Yes, m_Obj_Progress; ///< the answers, and what takes their place
    Ref<Progress_Bar> m_Progress;
    Ref<World_Text> m_Txt_Ressting;

    void OnReadyOpenUI() override;
    void _Btn_Confirm_Deleted();

    CONTENT_FIELDS(UI_Board, m_Obj_Btn_Yes, m_Obj_Progress, m_Progress, m_Txt_Ressting)
    CONTENT_OPERATIONS(UI_Confirm_Reset_World, UI_Board, _Btn_Confirm_Deleted)

private:
    void Show_Progress(bool is_under_way);
    void Set_Progress(float part);
};
