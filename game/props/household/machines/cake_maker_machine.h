#pragma once
#include "engine/time/tween.h"
#include "game/objects/taps/base_click.h"
#include "game/props/household/machines/btn_maker.h"

/// Bakes cakes of the crust and the filling that its two windows show: the cake's variant. Arrows change them, the start
/// button bakes.
class Cake_Maker_Machine : public Button_Machine
{
public:
    static constexpr int Choices = 5; ///< of crusts, and of fillings

    Ref<Base_Click> m_Sprite_Vo_Banh, m_Sprite_Nhan_Banh; ///< the windows
    std::optional<Kind> m_Key_Spawner;
    Ref<Base_Object> m_Target_Drop;
    Mark m_Pos_Drop, m_Pos_Target_Drop_Cake;
    std::string m_Sound_Name_Make_Cake_Running, m_Sound_Name_Make_Cake_Done;

    CONTENT_FIELDS(Button_Machine, m_Sprite_Vo_Banh, m_Sprite_Nhan_Banh, m_Key_Spawner, m_Target_Drop, m_Pos_Drop, m_Pos_Target_Drop_Cake,
                   m_Sound_Name_Make_Cake_Running, m_Sound_Name_Make_Cake_Done)

    void On_Button_OnClick(Type_Button_Maker button) override;

private:
    void Start_Make_Cake();
    void Make_Cake();
    Tween m_Tween_Baking;
};
