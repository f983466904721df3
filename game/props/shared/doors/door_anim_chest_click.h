#pragma once
#include "game/objects/doors/door_anim_click.h"

/// The lid of a chest, also of one that is carried, such as a suitcase: shut, it hides what lies in it and takes nothing.
class Door_Anim_Chest_Click : public Door_Anim_Click
{
public:
    void On_Ready_Update_UI(bool is_from_click) override;
    void Init_Create_Data() override; ///< its things restore themselves only where they can be seen

private:
    void Show_Things();
    bool m_Is_Filled = false;
    Tween m_Tween_Delay_Change_Sorting_Order_Layer;
};
