#include "game/objects/movables/object_rotate_controller.h"

#include "game/objects/drag_service.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_order.h"
#include "game/objects/object_touch.h"

REGISTER_COMPONENT(Object_Rotate_Controller)

float Object_Rotate_Controller::Get_Angle_In_Hand() const
{
    return Get_Base_Object().Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Rotation) ? m_Angle : 0;
}

void Object_Rotate_Controller::Play_Holding_Event()
{
    m_Finger = Drag_Service::Get().Get_Pos_Mouse() - Get_Base_Object().Get_Motion().Get_Rest_Position();
    m_From_Finger = {};
}

/// Out of a hand, where it leaned as a whole, it goes on leaning, and comes to the finger as it does from a table.
void Object_Rotate_Controller::Play_Moving_Event()
{
    Node& wrapper = *Get_Base_Object().Get_Wrapper();
    if (const float leaning = wrapper.Local_Angle(); leaning != 0) {
        wrapper.Set_Local_Angle(0);
        Get_Base_Object().Get_Motion().Play_Anim_Rotation(0, m_Speed, {}, true); // it may still be turning
        m_From_Finger = m_Finger - Get_Middle();
        m_Finger = Get_Middle();
        Get_Node().Set_Local_Angle(leaning);
    }
    Lean(m_Angle);
}

// ---- in the player's hand ----

void Object_Rotate_Controller::Lean(float to)
{
    float from = Signed_Angle(Get_Node().Local_Angle());
    m_Tween_Lean = Tween_Value(*this, from, to, std::abs(to - from) / m_Speed, [this](float angle) { Place(angle); },
                               {.ease = Ease::Linear, .on_complete = [this, to] {
        if (to == 0) Get_Base_Object().Get_Order().Re_Update_Layer_V2(false); // it is as far in front as it stands now
    }});
}

/// Things grow in the hand, from their foot, and so leave the finger; this one comes to it, wherever it was touched.
void Object_Rotate_Controller::Place(float angle)
{
    constexpr float nearly = 0.7f; // the finger doesn't hide the working end
    const float part = angle / m_Angle;
    Node& node = Get_Node();
    Vec2 middle = node.To_Local(Get_Base_Object().Get_Pos_Cent()), held = middle;
    if (m_Pos_Finger) held = Lerp(middle, node.To_Local(m_Pos_Finger.Position()), nearly * part);
    node.Set_Local_Angle(angle);
    node.Set_Local_Position({});
    node.Set_Local_Position(Lerp(middle, m_Finger / Get_Base_Object().Get_Touch().Get_Scale_Drag(), part) -
                            node.Parent()->To_Local(node.To_World(held)));
}
