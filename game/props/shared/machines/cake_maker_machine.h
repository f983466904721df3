#pragma once
#include "game/objects/taps/base_multi_state_on_click.h"
#include "game/props/shared/machines/maker_machine.h"

/// Bakes cakes of the crust and the filling that its two windows show: the cake's variant. Arrows change them, the start
/// button bakes.
class Cake_Maker_Machine : public Maker_Machine
{
public:
    Ref<Base_Multi_State_On_Click> m_Sprite_Vo_Banh, m_Sprite_Nhan_Banh; ///< the windows
    std::optional<Kind> m_Key_Spawner;

    CONTENT_FIELDS(Maker_Machine, m_Sprite_Vo_Banh, m_Sprite_Nhan_Banh, m_Key_Spawner)

    void On_Button_OnClick(Type_Button_Maker button) override;

private:
    void Start_Make_Cake();
};
