#pragma once
#include "game/objects/taps/base_click.h"
#include "game/props/salon/drag_anim_object.h"

/// Foam in somebody's hair, until it is washed off.
class Hair_Foam : public Component
{
public:
    static void Put_On(Tile_Character& who, const std::vector<Color>& colors);
    static void Wash_Off(Tile_Character& who);

private:
    Ref<Node> m_Place; ///< on the hair
    Ref<Particles> m_Effect;
};

/// Shampoo: where it touches hair there is foam.
class Hair_Salon_Shamploo_Controller : public Drag_Anim_Object
{
public:
    Hair_Salon_Shamploo_Controller() { m_Works_On = Head_Area::Hair_Below; }
    std::vector<Color> m_Bubble_Color; ///< one for each variant

    CONTENT_FIELDS(Drag_Anim_Object, m_Bubble_Color)

protected:
    void Touch(Tile_Character& who, bool is_touched) override;
};

/// A shower over a chair: each tap lets more water run, until it is off again. It washes off the foam of whoever is below.
class Hair_Salon_Shower_Controller : public Base_Click
{
public:
    std::string m_Sound_On, m_Sound_Off;

    CONTENT_FIELDS(Base_Click, m_Sound_On, m_Sound_Off)

    void Set_Data(const Model_Key_Object&) override;
    void First_Frame() override {}
    void On_Item_Click() override;
    void Disable() override;

private:
    void Run_Water();
    void Wash();
    int m_Water_Level = 0; ///< 1 light, 2 heavy
    Tween m_Tween_Check_Bubble;
    Sound_Source m_AudioSource;
};
