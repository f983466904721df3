#include "game/props/beach/stage/moving_platform_controller.h"

#include "game/flow/sound_manager.h"
#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Moving_Platform_Controller)

void Moving_Platform_Controller::On_Ready_Update_UI(bool is_From_Click)
{
    Base_Click::On_Ready_Update_UI(is_From_Click);
    float height = Get_Status() == Status_Object::On ? m_End_Pos.local.y - m_Start_Pos.local.y : 0;
    m_Tween_Move.Kill();
    if (!is_From_Click) return Set_Height(height);
    Play_Sound(m_Sound_Name);
    m_Tween_Move = Tween_Value(*this, m_Height, height, 1, [this](float now) { Set_Height(now); }, {.ease = Ease::In_Out_Sine});
}

/// The surface rises with the picture, so that things are put onto it where it is seen.
void Moving_Platform_Controller::Set_Height(float height)
{
    Base_Object& object = Get_Base_Object();
    Vec2 step{0, height - m_Height};
    m_Height = height;
    for (Node* node : {m_Platform.Get(), object.m_Holder_Children.Get()})
        if (node) node->Set_Local_Position(node->Local_Position() + step);
    if (object.m_Collider_Can_Move) object.m_Collider_Can_Move->m_Polygon = object.m_Collider_Can_Move->m_Polygon.Moved_By(Affine{1, 0, 0, 1, step.x, step.y});
}

void Moving_Platform_Controller::Child_Lifted(Base_Object& child)
{
    if (Get_Status() != Status_Object::On || Get_Base_Object().Get_Count_Character_In_Child(child.Get_Id()) > 0) return;
    m_Tween_Empty.Kill();
    m_Tween_Empty = Call_Later(*this, 1, [this] {
        if (Get_Status() == Status_Object::On && Get_Base_Object().Get_Count_Character_In_Child(0) == 0) Force_Item_Click();
    });
}
