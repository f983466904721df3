#include "game/characters/actions/school_ball_controller.h"

#include "engine/time/clock.h"
#include "game/characters/tile_character.h"
#include "game/objects/drag_service.h"
#include "game/objects/floors_of_room.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_order.h"
#include "game/objects/object_touch.h"

void School_Ball_Controller::Set_Off(Vec2 end)
{
    Base_Object& ball = Get_Base_Object();
    m_Is_Flying = true;
    m_Tween_Ball_Move_X.Kill();
    m_Tween_Ball_Move_Y.Kill();
    ball.Get_Touch().Set_Is_Lock_Drag(true, false);
    Floors_Of_Room* room = Floors_Of_Room::Instance.Get();
    if (Base_Object* floor = room ? room->Get_Floor_Of_Room(end, ball) : nullptr) { // whoever kicked it may stand in a goal
        if (ball.Get_Obj_Parent() != floor) ball.Join_Holder(*floor);
        end = floor->Get_Pos_Inside_Collider_Can_Move(end);
    }
    ball.Get_Order().Set_Sorting_Layer_Name("Default_2");
    ball.Get_Motion().Will_Rest_At(end);
    ball.Save_Data();
}

void School_Ball_Controller::Land()
{
    Base_Object& ball = Get_Base_Object();
    m_Is_Flying = false;
    ball.Get_Motion().Stop_Reset_Position();
    ball.Get_Touch().Set_Is_Lock_Drag(false);
    Drag_Service::Get().Get_Target_Drop_Move_And_Move(ball); // onto what lies below
}

void School_Ball_Controller::Tell_Player(bool is_goal) const
{
    if (m_Player && m_Player->Get_Rig().Clip_Name() == "idle")
        m_Player->Play_Anim_Emotion(is_goal ? Type_Anim_Character::Hooray : Type_Anim_Character::Disappointed);
}

Vec2 School_Ball_Controller::Get_Place_Beside(Type_Direction direction, float farthest) const
{
    constexpr float margin = 1, nearest = 5;
    float way = Random_Float(nearest, farthest);
    Vec2 place = Get_Wrapper().Position();
    place.x += direction == Type_Direction::Left ? -way : way;
    if (auto* room = Floors_Of_Room::Instance.Get())
        place.x = std::clamp(place.x, room->Get_Bounds().min.x + margin, room->Get_Bounds().max.x - margin);
    return place;
}

void School_Ball_Controller::Disable()
{
    m_Tween_Ball_Move_X.Kill();
    m_Tween_Ball_Move_Y.Kill();
}
