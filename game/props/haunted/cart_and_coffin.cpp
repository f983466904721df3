#include "game/props/haunted/cart_and_coffin.h"

#include "engine/content/turn_about.h"
#include "engine/draw/particles.h"
#include "engine/time/clock.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/objects/floors_of_room.h"
#include "game/objects/taps/base_click.h"
#include "game/rooms/house_controller.h"
#include "game/sound/sound_manager.h"

#include <algorithm>

REGISTER_COMPONENT(Pumpkin_Cart_Controller)
REGISTER_COMPONENT(CoffinSound)
REGISTER_COMPONENT(Coffin_Lid)

static constexpr float Wheel_Sound_Count_Down_Time = 1;
static constexpr float Time_Check_Speed = 0.05f;

Vec2 Pumpkin_Cart_Controller::Limit_Drag(Vec2 point) const
{
    const House_Controller& room = *House_Controller::Instance;
    const Vec2 left = room.m_Pos_Bi_Ngo_Left.Position(), right = room.m_Pos_Bi_Ngo_Right.Position();
    return {std::clamp(point.x, left.x, right.x), left.y + Get_Base_Object().Get_Foot_To_Wrapper().y};
}

void Pumpkin_Cart_Controller::Play_Holding_Event()
{
    m_Prev_Position = Get_Base_Object().Get_Wrapper()->Position();
    m_Tween_Loop_Check_Speed = Call_Every(*this, Time_Check_Speed, [this] { Loop_Check_Speed(); }, Follows::Real_Time);
}

void Pumpkin_Cart_Controller::Play_Drop_Event()
{
    m_Tween_Loop_Check_Speed.Kill();
    m_AudioSource.Stop();
    Base_Object& cart = Get_Base_Object();
    Base_Object* floor = Floors_Of_Room::Instance->Get_Floor_Of_Room();
    if (floor && cart.Get_Obj_Parent() != floor) cart.Join_Holder(*floor); // it could once be parked on a table
    cart.Save_Data();
}

void Pumpkin_Cart_Controller::Loop_Check_Speed()
{
    constexpr float turn_a_unit = 0.6f / Degrees;
    Vec2 place = Get_Base_Object().Get_Wrapper()->Position(), last = std::exchange(m_Prev_Position, place);
    if (place.x == last.x) return m_AudioSource.Stop();
    float turn = Distance(place, last) * (place.x > last.x ? -turn_a_unit : turn_a_unit);
    m_Tween_Turn = Tween_Value(*this, m_Angle, m_Angle + turn, Time_Check_Speed, [this](float angle) {
        m_Angle = angle;
        for (size_t i = 0; i < m_Wheels.size(); ++i) Turn_About(*m_Wheels[i], m_Hubs.at(i), angle);
    }, {.ease = Ease::Linear, .time = Follows::Real_Time});

    if (Game_Time() - m_Last_Wheel_Sound_Play_Time < Wheel_Sound_Count_Down_Time) return;
    m_Last_Wheel_Sound_Play_Time = Game_Time();
    m_AudioSource.Play("WheelSqueekLoop");
}

// ---- the coffin ----

void CoffinSound::Init_Create_Data()
{
    if (Get_Base_Object().Is_Has_Child()) Play_Sound("Coffin Close");
}

void CoffinSound::Child_Landed(Base_Object&) { Play_Sound("Coffin Close"); }

void CoffinSound::Child_Lifted(Base_Object&)
{
    Play_Sound("Coffin Open");
    Show_Effect("Bats_Out", Get_Base_Object().Get_Pos_Cent());
}

void Coffin_Lid::Play_Moving_Event()
{
    auto& stands = *Get_Component<Base_Click>();
    if (stands.Get_Status() != Status_Object::On) return;
    stands.Set_Status_Object(Status_Object::Off);
    m_Up = std::max(Base_Drag_And_Drop::Instance->Get_Pos_Mouse().y - Get_Base_Object().Get_Pos_Cent().y, 0.f);
}
