#include "game/props/mall/toys.h"

#include "engine/time/clock.h"
#include "game/objects/doors/base_object_door.h"
#include "game/phone/ui_phone.h"

REGISTER_COMPONENT(Check_Mall_F2_Egg_Decor_Click)
REGISTER_COMPONENT(Mall_F2_Click_Coin)
REGISTER_COMPONENT(Crocodile_Toy)
REGISTER_COMPONENT(DoChoiXePhaoHoa)
REGISTER_COMPONENT(Toy_Ball)
REGISTER_COMPONENT(Wand_Toy)

static constexpr int Bite_Rate = 6;

void Mall_F2_Click_Coin::Pay() { UI_Phone::Update_Coin_Amount(value_Coin, Get_Base_Object().Get_Pos_Cent(), false); }

void Crocodile_Toy::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    bool is_bite = Random_Int(0, Bite_Rate) == 0;
    m_Name_Anim_Click = is_bite ? "sap" : "touch";
    m_Sound_Name = is_bite ? m_Sound_Name_Bite : m_Sound_Name_Lucky;
    Base_Rig_On_Click::On_Item_Click();
}

void DoChoiXePhaoHoa::Create()
{
    Base_Rig_On_Click::Create();
    m_Rig->m_On_Event = [this](const std::string&) {
        Show_Effect("Phao_Giay", m_Play_Pos.Position());
        Play_Sound();
    };
}

void Toy_Ball::On_Ready_Update_UI(bool is_from_click)
{
    Base_Multi_State_On_Click::On_Ready_Update_UI(is_from_click);
    Check_Status();
}

void Toy_Ball::Check_Status()
{
    for (Base_Object* holder : Get_Base_Object().Get_All_Obj_Sub()) Set_Shelf_Open(*holder, *this, Get_Status() == Status_Object::On, true);
}
