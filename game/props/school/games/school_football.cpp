#include "game/props/school/games/school_football.h"

#include "engine/time/clock.h"
#include "game/characters/actions/character_object_anim_world.h"
#include "game/objects/objects_in_room.h"
#include "game/saved/data_saved.h"
#include "game/saved/default_layouts.h"

REGISTER_COMPONENT(School_Football_Game_Controller)
REGISTER_COMPONENT(School_Football_Ball_Controller)

using enum Type_Direction;
static constexpr float Fly_Duration = 0.6f; ///< seconds up, and as many down
static constexpr int Draws = 11;
static constexpr float Goal_Depth = 3;

int School_Football_Game_Controller::Get_Goal_Rate(Type_Direction direction, Vec2 ball) const
{
    bool is_left = direction == Left;
    // The same for both goals: how far it still is, counted towards the attacked one.
    float side = is_left ? 1 : -1, x = ball.x * side;
    auto beyond = [&](const Mark& left, const Mark& right) { return x > (is_left ? left : right).Position().x * side; };
    if (beyond(m_Milestone_5, m_Milestone_5_)) return 1;
    if (beyond(m_Milestone_4, m_Milestone_4_)) return 2;
    if (beyond(m_Milestone_3, m_Milestone_3_)) return is_left ? 3 : 4;
    Vec2 zone = (is_left ? m_Left_Danger_Zone_Center : m_Right_Danger_Zone_Center).Position() - ball;
    float radius = is_left ? m_Left_Danger_Zone_Radius : m_Right_Danger_Zone_Radius;
    bool is_dangerous = std::abs(zone.x) < radius && std::abs(zone.y) < radius;
    if (beyond(m_Milestone_2, m_Milestone_2_)) return is_dangerous ? 9 : 8;
    return beyond(m_Milestone_1, m_Milestone_1_) ? 0 : 8; // from beside the goal never
}

Vec2 School_Football_Game_Controller::Get_Destination(Type_Direction direction, Vec2 ball, bool can_score) const
{
    constexpr float deep = 0.75f, shortest = 5;
    bool is_left = direction == Left;
    float side = is_left ? -1 : 1, goal = (is_left ? m_Left_Goal_Transfrom : m_Right_Goal_Transfrom).Position().x;
    float nearest = side * std::min(side * ball.x + shortest, side * goal); // one that can't score ends before the line
    float x = can_score ? goal + side * Random_Float(1, Goal_Depth) : Lerp(nearest, goal, Random_Float(0, 1));
    return {x, m_Milestone_1.Position().y + Random_Float(-deep, deep)};
}

School_Football_Game_Controller::Keeper School_Football_Game_Controller::Check_Goal(Type_Direction direction, Vec2 ball) const
{
    Base_Object* goal = Objects_In_Room::Find(
        {Type_Object(direction == Left ? m_Goal_Left : m_Goal_Right), 0, Get_First_Copy(DataSaved::Get_Curr_Type_House())});
    auto people = goal ? goal->Get_All_Character() : std::vector<Base_Object*>();
    if (people.empty()) return Keeper::Misses;
    Vec2 way = ball - people[0]->Get_Pos_Foot() - Vec2{m_Goal_Keeper_Bound.at(2), m_Goal_Keeper_Bound.at(3)};
    if (std::abs(way.x) > m_Goal_Keeper_Bound[0] || std::abs(way.y) > m_Goal_Keeper_Bound[1]) return Keeper::Misses;
    if (auto* actions = people[0]->Get_Component<Character_Object_Anim_World>())
        actions->Play_Anim_Word(Type_Anim_World::Character_Goal_Keeper_Push, false);
    return Random_Int(0, Draws) <= 2 ? Keeper::Pushes_Back : Keeper::Touches;
}

bool School_Football_Game_Controller::Check_Score(Type_Direction direction, Vec2 ball)
{
    float way = direction == Left ? m_Left_Goal_Transfrom.Position().x - ball.x : ball.x - m_Right_Goal_Transfrom.Position().x;
    const bool is_goal = way > 0 && way < Goal_Depth;
    if (is_goal) Update_Score(direction, 1);
    return is_goal;
}

// ---- the ball ----

static School_Football_Game_Controller* Get_Game() { return dynamic_cast<School_Football_Game_Controller*>(Scored_Game::Instance.Get()); }

bool School_Football_Ball_Controller::Get_Is_In_Game(Vec2 player) const { return Get_Game() && Get_Game()->Is_Inside(player); }

void School_Football_Ball_Controller::Shoot_Ball(Type_Direction direction, Vec2 player)
{
    auto* game = Get_Game();
    bool is_playing = Get_Is_In_Game(player);
    Vec2 start = Get_Wrapper().Position();
    m_Can_Be_Caught = is_playing && Random_Int(0, Draws) < game->Get_Goal_Rate(direction, start);
    constexpr float beside_the_pitch = 10, elsewhere = 15;
    Vec2 end = is_playing ? game->Get_Destination(direction, start, m_Can_Be_Caught)
                          : Get_Place_Beside(direction, game ? beside_the_pitch : elsewhere);

    Set_Off(end);
    m_Tween_Ball_Move_Y = Move_Y(Get_Wrapper(), end.y + m_Shoot_Height, Fly_Duration, {.ease = Ease::Out_Quad, .on_complete = [=, this] {
        m_Tween_Ball_Move_Y = Move_Y(Get_Wrapper(), end.y, Fly_Duration, {.ease = Ease::In_Quad});
    }});
    m_Tween_Ball_Move_X = Move_X(Get_Wrapper(), end.x, 2 * Fly_Duration + 0.1f,
                                 {.ease = Ease::Linear, .on_update = [=, this] { Check_Keeper(direction); }, .on_complete = [=, this] {
        Vec2 place = Get_Wrapper().Position();
        Land();
        if (auto* played = Get_Game(); played && is_playing) Tell_Player(played->Check_Score(direction, place));
    }});
}

/// Each shot is caught once at most.
void School_Football_Ball_Controller::Check_Keeper(Type_Direction direction)
{
    auto* game = Get_Game();
    if (!m_Can_Be_Caught || !game) return;
    auto keeper = game->Check_Goal(direction, Get_Wrapper().Position());
    if (keeper == School_Football_Game_Controller::Keeper::Misses) return;
    m_Can_Be_Caught = false;
    if (keeper == School_Football_Game_Controller::Keeper::Pushes_Back)
        Call_Later(*this, game->m_Push_Ball_Anim_Delay_Time, [=, this] { Push_Back(direction); });
}

void School_Football_Ball_Controller::Push_Back(Type_Direction direction)
{
    constexpr float back = 5;
    auto* game = Get_Game();
    if (!game || !m_Tween_Ball_Move_X.Is_Running()) return;
    Vec2 end{Get_Wrapper().Position().x + (direction == Left ? back : -back), game->m_Milestone_1.Position().y};
    Set_Off(end);
    m_Tween_Ball_Move_Y = Move_Y(Get_Wrapper(), end.y, Fly_Duration, {.ease = Ease::In_Quad});
    m_Tween_Ball_Move_X = Move_X(Get_Wrapper(), end.x, Fly_Duration + 0.1f, {.ease = Ease::Linear, .on_complete = [this] {
        Land();
        Tell_Player(false);
    }});
}
