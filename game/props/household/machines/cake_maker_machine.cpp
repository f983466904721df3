#include "game/props/household/machines/cake_maker_machine.h"

#include "engine/time/clock.h"
#include "game/props/household/spawning/spawn_piece.h"
#include "game/saved/data_saved_object.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Cake_Maker_Machine)

static int Get_Choice(const Base_Click& window) { return int(window.Get_Status()) % Cake_Maker_Machine::Choices; }

static void Turn(Base_Click& window, int by)
{
    window.Set_Status_Object(Status_Object((Get_Choice(window) + by + Cake_Maker_Machine::Choices) % Cake_Maker_Machine::Choices));
}

void Cake_Maker_Machine::On_Button_OnClick(Type_Button_Maker button)
{
    if (m_Tween_Baking.Is_Running()) return;
    switch (button) {
    case Type_Button_Maker::Start_Maker: return Start_Make_Cake();
    case Type_Button_Maker::Next_Vo_Banh: return Turn(*m_Sprite_Vo_Banh, 1);
    case Type_Button_Maker::Prev_Vo_Banh: return Turn(*m_Sprite_Vo_Banh, -1);
    case Type_Button_Maker::Next_Nhan_Banh: return Turn(*m_Sprite_Nhan_Banh, 1);
    case Type_Button_Maker::Prev_Nhan_Banh: return Turn(*m_Sprite_Nhan_Banh, -1);
    }
}

void Cake_Maker_Machine::Start_Make_Cake()
{
    constexpr float seconds = 1;
    SoundManager::Instance->PlaySound(m_Sound_Name_Make_Cake_Running);
    m_Tween_Baking = Call_Later(*this, seconds, [this] { Make_Cake(); });
}

void Cake_Maker_Machine::Make_Cake()
{
    constexpr float spread = 0.3f, in_Front = 0.02f; // of those that stand there
    if (!m_Key_Spawner) return;
    int crust = Get_Choice(*m_Sprite_Vo_Banh), filling = Get_Choice(*m_Sprite_Nhan_Banh);
    Vec2 from = m_Pos_Drop.Position() + Vec2{Random_Float(-spread, spread), 0};
    Vec2 end{from.x, m_Pos_Target_Drop_Cake.Position().y};
    if (m_Target_Drop && m_Target_Drop->m_Collider_Can_Move) end.y = m_Target_Drop->m_Collider_Can_Move->Bounds().min.y + in_Front;
    Base_Object* cake = Spawn_Piece(*m_Key_Spawner, crust * Choices + filling, from, m_Target_Drop.Get(), end);
    if (!cake) return;
    DataSaved_Object::Set_Info_Cake_Merge(cake->Get_Key(), {.crust = crust, .filling = filling});
    SoundManager::Instance->PlaySound(m_Sound_Name_Make_Cake_Done);
}
