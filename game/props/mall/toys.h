#pragma once
#include "game/hidden_coins/coin_object_click.h"
#include "game/objects/taps/base_rig_on_click.h"
#include "game/objects/taps/light_on_click.h"
#include "game/props/shared/machines/machine_slot.h"

/// An egg with a face: each tap gives it the next one.
class Check_Mall_F2_Egg_Decor_Click : public Base_Multi_State_On_Click
{
public:
    Check_Mall_F2_Egg_Decor_Click() { m_Sound_On = m_Sound_Off = "Mall_Face_Switching"; }
};

/// A coin for an egg: it pays when it is taken up, and is gone.
class Mall_F2_Click_Coin : public Coin_Object_Click
{
public:
    int value_Coin = 5;

    CONTENT_FIELDS(Coin_Object_Click, value_Coin)

protected:
    void Pay() override;
};

/// A crocodile: one tap in six and it bites.
class Crocodile_Toy : public Base_Rig_On_Click
{
public:
    std::string m_Sound_Name_Lucky, m_Sound_Name_Bite;

    CONTENT_FIELDS(Base_Rig_On_Click, m_Sound_Name_Lucky, m_Sound_Name_Bite)

    void On_Item_Click() override;
};

/// A cannon: it fires confetti, when its clip says so.
class DoChoiXePhaoHoa : public Base_Rig_On_Click
{
public:
    Mark m_Play_Pos;

    CONTENT_FIELDS(Base_Rig_On_Click, m_Play_Pos)

    void Create() override;
};

/// A capsule: a toy in it can be seen, but only taken while it is open.
class Toy_Ball : public Base_Multi_State_On_Click, public Slot_Owner
{
public:
    Toy_Ball() { m_Sound_On = m_Sound_Off = "Jar_Lid"; }

    void On_Ready_Update_UI(bool is_from_click) override;
    void Slot_Changed() override { Check_Status(); }

private:
    void Check_Status();
};

/// A wand whose tip shines.
class Wand_Toy : public Light_OnClick
{
public:
    Wand_Toy()
    {
        m_Sound_On = "Mall_Right_Ceiling_Light_On";
        m_Sound_Off = "Mall_Right_Ceiling_Light_Off";
    }
};
