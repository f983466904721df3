#pragma once
#include "game/objects/taps/base_click.h"

/// Trembles for a second when it is tapped with bread in it, and throws out toast.
class Toaster_Controller : public Base_Click
{
public:
    Mark m_Position_Move_Object; ///< where the toast leaves
    Mark m_Pos_End;              ///< where it lands, on what the toaster stands on
    std::vector<Ref<Node>> m_Icon_State_On; ///< what is seen of the bread in each slot

    CONTENT_FIELDS(Base_Click, m_Position_Move_Object, m_Pos_End, m_Icon_State_On)

    void On_Item_Click() override;
    bool Check_Is_Hidden(const Base_Object&) const override { return true; }
    void Child_Landed(Base_Object& bread) override { bread.Set_Hide_Sprite(true); }
    void Contents_Changed() override;
    void On_Ready_Update_UI(bool) override {}

private:
    void End_Toasting();
    bool m_Is_Toasting = false;
    Tween m_Tween_Scale_X, m_Tween_Scale_Y;
};
