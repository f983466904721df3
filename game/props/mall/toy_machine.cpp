#include "game/props/mall/toy_machine.h"

#include "engine/base/wrap.h"
#include "engine/draw/particles.h"
#include "engine/rig/clip_player.h"
#include "game/core/colour_text.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Toy_Machine_Manager)
REGISTER_COMPONENT(Update_Sprite_Toy_Mall_F2)

void Toy_Machine_Manager::Set_Data(const Model_Key_Object&)
{
    m_Chosen = Wrap(m_Chosen, int(m_Sprite_Color.size() * m_Sprite_Toy.size()));
    Show_Choice();
}

void Toy_Machine_Manager::Show_Choice()
{
    for (size_t i = 0; i < m_Sprite_Color.size(); ++i) m_Sprite_Color[i]->Set_Active(int(i) == Get_Colour());
    for (size_t i = 0; i < m_Sprite_Toy.size(); ++i) m_Sprite_Toy[i]->Set_Active(int(i) == Get_Toy());
}

void Toy_Machine_Manager::On_Button_OnClick(Type_Button_Maker button)
{
    switch (button) {
    case Type_Button_Maker::Start_Maker: Start_Pick_Toy(); break;
    case Type_Button_Maker::Next_Vo_Banh: Choose(Get_Colour() + 1, Get_Toy(), "color"); break;
    case Type_Button_Maker::Prev_Vo_Banh: Choose(Get_Colour() - 1, Get_Toy(), "color"); break;
    case Type_Button_Maker::Next_Nhan_Banh: Choose(Get_Colour(), Get_Toy() + 1, "toy"); break;
    case Type_Button_Maker::Prev_Nhan_Banh: Choose(Get_Colour(), Get_Toy() - 1, "toy"); break;
    }
    if (Coin_Spawner::Instance)
        Coin_Spawner::Instance->Collect_Coin_On_Finish_Action_First_Time(Get_Node().Position(), Get_Base_Object().Get_Key());
}

void Toy_Machine_Manager::Choose(int colour, int toy, const char* clip)
{
    const int colours = int(m_Sprite_Color.size()), toys = int(m_Sprite_Toy.size());
    m_Chosen = Wrap(colour, colours) + Wrap(toy, toys) * colours;
    Remember();
    Show_Choice();
    Get_Component<Clip_Player>()->Play(clip, false);
}

void Toy_Machine_Manager::Start_Pick_Toy()
{
    if (Door_May_Lam_Do_Choi && Door_May_Lam_Do_Choi->Get_Status() != Status_Object::Off)
        Door_May_Lam_Do_Choi->Set_Status_Object(Status_Object::Off);
    Get_Component<Clip_Player>()->Play("run", true);
    m_Tween_Scale_Y = Scale_Y(Get_Node(), 1.02f, 0.1f, {.loops = Endless, .loop = Loop::Back_And_Forth});
    Make(m_List_Key_Spawner.at(size_t(Get_Toy())), Get_Colour());
}

void Toy_Machine_Manager::Made(Base_Object* toy)
{
    m_Tween_Scale_Y = Scale_Y(Get_Node(), 1, 0.1f);
    Get_Component<Clip_Player>()->Play("done", false);
    if (toy) Show_Effect("Mall_Toy_Pop", m_Pos_Drop.Position());
}

/// A knock on its glass.
void Toy_Machine_Manager::On_Item_Click()
{
    if (Is_Running()) return;
    Get_Component<Clip_Player>()->Play("touch", false);
    Play_Sound("Glass_Clink");
}

void Update_Sprite_Toy_Mall_F2::Set_Data(const Model_Key_Object& key)
{
    static const Color colours[] = {hexToColor("#F97B73").value(), hexToColor("#FFD866").value(), hexToColor("#90CC6A").value(),
                                    hexToColor("#86CDF0").value(), hexToColor("#C0A6EE").value(), hexToColor("#FF9DB8").value()};
    m_Sprite_Fill_Color->Set_Color(colours[Wrap(key.m_Type_Sub_Object, int(std::size(colours)))]);
}
