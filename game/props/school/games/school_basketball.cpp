#include "game/props/school/games/school_basketball.h"

#include "engine/shape/outline.h"
#include "engine/time/clock.h"
#include "game/objects/object_order.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(School_Basketball_Game_Controller)
REGISTER_COMPONENT(School_Basketball_Ball_Controller)

using enum Type_Direction;

static constexpr float Drop_Duration = 0.6f;
static constexpr float Fly_Speed = 0.04f; ///< seconds for each unit of the way

static Vec2 One_Of(const std::vector<Mark>& marks, size_t first)
{
    return marks.at(size_t(Random_Int(int(first), int(marks.size())))).Position();
}

bool School_Basketball_Game_Controller::Is_Inside(Vec2 point) const { return m_Court_Collider && m_Court_Collider->Contains(point); }

int School_Basketball_Game_Controller::Calculate_Goal_Score(Vec2 shooter, Type_Direction direction) const
{
    return (direction == Left ? m_Left_Area_Collider : m_Right_Area_Collider)->Contains(shooter) ? 2 : 3;
}

bool School_Basketball_Game_Controller::Check_Is_Goal(int points) const
{
    return Random_Int(0, 101) < (points == 3 ? m_3_Point_Area_Goal_Rate : m_2_Point_Area_Goal_Rate);
}

Vec2 School_Basketball_Game_Controller::Get_Destination(Type_Direction direction, bool is_goal) const
{
    if (!is_goal) return One_Of(direction == Left ? m_Left_Miss_Goal_Pos : m_Right_Miss_Goal_Pos, 0);
    return (direction == Left ? m_Left_Goal_Pos : m_Right_Goal_Pos).Position();
}

Vec2 School_Basketball_Game_Controller::Get_Drop_Pos(Type_Direction direction, bool is_goal) const
{
    auto& places = direction == Left ? m_Left_Ball_Drop_Pos : m_Right_Ball_Drop_Pos;
    return is_goal ? places.at(0).Position() : One_Of(places, 1);
}

// ---- the ball ----

static School_Basketball_Game_Controller* Get_Game()
{
    return dynamic_cast<School_Basketball_Game_Controller*>(Scored_Game::Instance.Get());
}

bool School_Basketball_Ball_Controller::Get_Is_In_Game(Vec2 player) const { return Get_Game() && Get_Game()->Is_Inside(player); }

void School_Basketball_Ball_Controller::Shoot_Ball(Type_Direction direction, Vec2 player)
{
    if (Get_Is_In_Game(player)) return Throw_At_Hoop(*Get_Game(), direction, player);
    Vec2 start = Get_Wrapper().Position(), end{Get_Place_Beside(direction).x, player.y};
    Set_Off(end);
    m_Tween_Ball_Move_X = Move_Along(Get_Wrapper(), {Lerp(start, end, 0.5f) + Vec2{0, 3 * m_Shoot_Height}, end},
                                     Drop_Duration + 2 * Fly_Speed * Distance(start, end), Path::Curve,
                                     {.ease = Ease::Linear, .on_complete = [this] { Land(); }});
}

void School_Basketball_Ball_Controller::Throw_At_Hoop(School_Basketball_Game_Controller& game, Type_Direction direction, Vec2 player)
{
    int points = game.Calculate_Goal_Score(player, direction);
    bool is_goal = game.Check_Is_Goal(points);
    Vec2 start = Get_Wrapper().Position(), hoop = game.Get_Destination(direction, is_goal), floor = game.Get_Drop_Pos(direction, is_goal);
    Set_Off(floor);
    auto fall = [=, this] {
        Get_Base_Object().Get_Order().Set_Sorting_Layer_Name("Background"); // through the net, behind its front
        Play_Sound(is_goal ? "School_Basketball_Hit_Net" : "School_Basketball_Hit_Rim");
        m_Tween_Ball_Move_X = Move_Along(Get_Wrapper(), {Lerp(hoop, floor, 0.5f), floor}, Drop_Duration, Path::Curve,
                                         {.ease = Ease::In_Quad, .on_complete = [=, this] {
            Land();
            if (is_goal && Get_Game()) Get_Game()->Score(direction, points);
            Tell_Player(is_goal);
        }});
    };
    Vec2 top{(hoop.x + start.x) / 2, hoop.y + Random_Float(1, 3)};
    m_Tween_Ball_Move_X = Move_Along(Get_Wrapper(), {top, hoop}, Drop_Duration + Fly_Speed * Distance(start, hoop), Path::Curve,
                                     {.ease = Ease::Linear, .on_complete = fall});
}
