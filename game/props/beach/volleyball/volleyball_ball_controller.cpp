#include "game/props/beach/volleyball/volleyball_ball_controller.h"

#include "engine/time/clock.h"
#include "game/characters/tile_character.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/objects/drag_service.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_order.h"
#include "game/objects/object_touch.h"
#include "game/props/beach/volleyball/volleyball_game_controller.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Volleyball_Ball_Controller)

using Side = Volleyball_Game_Controller::Side;

bool Volleyball_Ball_Controller::Handle_Drop(Base_Object* target, bool)
{
    if (!target || !target->Get_Is_Character() || !Check_Can_Playing_Ball(*target)) return false;
    Start_Play_Ball(*target);
    return true;
}

bool Volleyball_Ball_Controller::Check_Can_Playing_Ball(Base_Object& server) const
{
    auto* game = Volleyball_Game_Controller::Get();
    return game && server.Get_Obj_Parent() == &game->Get_Base_Object() && !game->Get_Is_Playing() &&
           game->Check_Object_In_Court(server.Get_Pos_Foot()) && game->Get_Ball_Destination(server.Get_Pos_Foot());
}

void Volleyball_Ball_Controller::Start_Play_Ball(Base_Object& server)
{
    auto& game = *Volleyball_Game_Controller::Get();
    Base_Object &ball = Get_Base_Object(), &court = game.Get_Base_Object();
    Base_Object* old_holder = Drag_Service::Get().Get_Parent_Start_Move();
    ball.Join_Holder(court);
    const Vec2 destination = *game.Get_Ball_Destination(server.Get_Pos_Foot());
    ball.Get_Motion().Will_Rest_At(
        court.Get_Nearest_Point_Move(destination + ball.Get_Foot_To_Wrapper())); // should the game end before it flies
    ball.Save_Data(&court, old_holder);
    game.Set_Ball_In_Play(&ball);
    if (Coin_Spawner::Instance) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action_First_Time(ball.Get_Pos_Cent(), ball.Get_Key());
    Hit(*server.Get_Component<Tile_Character>(), destination, 0.1f, 0.6f);
}

/// `delay` until the hand meets it; for a moment after that nobody else does.
void Volleyball_Ball_Controller::Hit(Tile_Character& player, Vec2 destination, float delay, float moment)
{
    m_Is_Ready = false;
    player.Play_Anim_Character(Type_Anim_Character::Play_Ball);
    m_Tween_Play_Ball_Delay = Call_Later(*this, delay, [=, this] { Fly(destination); });
    m_Tween_Set_Ready = Call_Later(*this, delay + moment, [this] { m_Is_Ready = true; });
}

void Volleyball_Ball_Controller::Fly(Vec2 destination)
{
    auto* game = Volleyball_Game_Controller::Get();
    if (!game) return;
    Play_Sound(m_Sound_Name);
    Base_Object& ball = Get_Base_Object();
    Node& wrapper = *ball.Get_Wrapper();
    bool to_right = game->Get_Court_Side(wrapper.Position()) == Side::Left;
    constexpr float most = 0.5f;
    float too_far = Random_Float(0, most);
    Vec2 end = destination + Vec2{to_right ? too_far : -too_far, 0} + ball.Get_Foot_To_Wrapper();

    ball.Get_Touch().Set_Is_Lock_Drag(true, false);
    ball.Get_Order().Set_Sorting_Layer_Name("Default_2");
    // Should the game end now, it lies on the court.
    ball.Get_Motion().Will_Rest_At(game->Get_Base_Object().Get_Nearest_Point_Move(end));
    ball.Save_Data();

    constexpr float rise = 0.65f, fall = 1.55f, travel = 2.3f; // it rolls a little
    m_Tween_Moving_X = Move_X(wrapper, end.x, travel,
                              {.ease = Ease::Linear, .on_update = [this] { Check_Return(); }, .on_complete = [this] { Land(); }});
    m_Tween_Moving_Y = Move_Y(wrapper, wrapper.Position().y + Random_Float(2.25f, 2.75f), rise,
                              {.ease = Ease::Out_Quad, .on_complete = [=, this, &wrapper] {
        m_Tween_Moving_Y = Move_Y(wrapper, end.y, fall, {.ease = Ease::In_Quad});
    }});
    if (!m_Sprite_Rotate) return;
    m_Tween_Rotate = Rotate_To(*m_Sprite_Rotate, m_Sprite_Rotate->Local_Angle() + (to_right ? 1280.f : -1280.f), travel,
                               {.ease = Ease::Linear});
}

/// As high as raised hands reach.
static bool Reaches(const Tile_Character& player, Vec2 ball)
{
    Vec2 head = player.Get_Pos_Above_Head();
    return std::abs(ball.x - head.x) < 0.15f && std::abs(ball.y - head.y) < 0.3f;
}

void Volleyball_Ball_Controller::Check_Return()
{
    auto* game = Volleyball_Game_Controller::Get();
    if (!m_Is_Ready || !game) return;
    Vec2 place = Get_Base_Object().Get_Pos_Cent();
    for (Tile_Character* player : game->Get_Players(game->Get_Court_Side(place))) {
        if (!game->Check_Object_In_Court(player->Get_Base_Object().Get_Pos_Foot()) || !Reaches(*player, place)) continue;
        if (auto destination = game->Get_Ball_Destination(place)) return Hit(*player, *destination, 0.12f, 0.5f);
    }
}

void Volleyball_Ball_Controller::Land()
{
    if (m_Tween_Play_Ball_Delay.Is_Running()) return; // somebody has just reached it
    Base_Object& ball = Get_Base_Object();
    Vec2 place = ball.Get_Pos_Foot();
    m_Tween_Rotate.Kill();
    if (m_Sprite_Rotate) m_Sprite_Rotate->Set_Local_Angle(0);
    ball.Get_Motion().Stop_Reset_Position();
    ball.Get_Touch().Set_Is_Lock_Drag(false);
    if (auto* game = Volleyball_Game_Controller::Get()) {
        game->Set_Ball_In_Play(nullptr);
        game->Update_Score(place);
    }
    Drag_Service::Get().Get_Target_Drop_Move_And_Move(ball); // perhaps it flew too far, and lies beside the court
}

void Volleyball_Ball_Controller::Disable()
{
    for (Tween* tween : {&m_Tween_Moving_X, &m_Tween_Moving_Y, &m_Tween_Rotate, &m_Tween_Play_Ball_Delay, &m_Tween_Set_Ready})
        tween->Kill();
}
