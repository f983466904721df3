#include "game/props/beach/stage/moving_platform_controller.h"

#include "game/objects/object_order.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Moving_Platform_Controller)

void Moving_Platform_Controller::On_Ready_Update_UI(bool is_from_click)
{
    Base_Click::On_Ready_Update_UI(is_from_click);
    float height = Get_Status() == Status_Object::On ? m_End_Pos.local.y - m_Start_Pos.local.y : 0;
    m_Tween_Move.Kill();
    if (!is_from_click) return Set_Height(height);
    Play_Sound(m_Sound_Name);
    m_Tween_Move = Tween_Value(*this, m_Height, height, 1, [this](float now) { Set_Height(now); },
                               {.ease = Ease::In_Out_Sine, .on_complete = [this] {
        for (Base_Object* child : Get_Base_Object().Get_Children()) Stand_On_It(*child);
    }});
}

/// The surface rises with the picture, so that things are put onto it where it is seen.
void Moving_Platform_Controller::Set_Height(float height)
{
    Base_Object& object = Get_Base_Object();
    Vec2 step{0, height - m_Height};
    m_Height = height;
    for (Node* node : {m_Platform.Get(), object.m_Holder_Children.Get()})
        if (node) node->Set_Local_Position(node->Local_Position() + step);
    if (object.m_Collider_Can_Move)
        object.m_Collider_Can_Move->m_Polygon = object.m_Collider_Can_Move->m_Polygon.Moved_By(Affine{1, 0, 0, 1, step.x, step.y});
}

void Moving_Platform_Controller::Check_Auto_Move()
{
    m_Tween_Empty = Call_Later(*this, 1, [this] {
        bool has_somebody = !Get_Base_Object().Get_All_Character().empty();
        if (has_somebody != (Get_Status() == Status_Object::On)) Force_Item_Click();
    });
}

/// What was let go or only touched while it moved was sent to where it had been.
void Moving_Platform_Controller::Stand_On_It(Base_Object& child)
{
    Vec2 foot = child.Get_Pos_Foot(), place = Get_Base_Object().Get_Nearest_Point_Move(foot);
    constexpr float close = 0.05f;
    if (Distance(foot, place) >= close) {
        place.y = Get_Base_Object().m_Collider_Can_Move->Bounds().min.y; // before who stood there first
        child.Get_Wrapper()->Set_Position(place + child.Get_Foot_To_Wrapper());
        child.Save_Data();
    }
    child.Get_Order().Re_Update_Layer_V2(false); // who stood there has risen
}
