#include "game/onboarding/teaching_hand.h"

#include "engine/content/library.h"
#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/draw/sorting_group.h"
#include "engine/time/clock.h"
#include "game/core/root_global.h"
#include "game/objects/base_object.h"
#include "game/objects/sorting_layer.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_saved.h"
#include "game/screens/screen_builder.h"

void Teaching_Hand::Frame()
{
    constexpr float patience = 5;
    m_Since_Touch = Touches().empty() ? m_Since_Touch + Delta_Time() : 0;
    if (m_Since_Touch < patience) return Hide();
    auto place = m_Place();
    const Drawing* drawing = Content::Find_Drawing("screens/" + m_Drawing);
    if (!place || !drawing) return Hide();
    if (!m_Hand) { // not on a screen: taps go through it
        m_Hand = Node::New("teaching_hand");
        m_Hand->Add<Sorting_Group>().Set_Layer(Get_ID_Sorting_Layer("UI_2"));
        int order = 0;
        for (auto& part : drawing->parts) {
            Node& layer = Node::New(part.name, m_Hand.Get(), part.position);
            layer.Add<Sorting_Group>().Set_Order(order++);
            Build_Pictures(part, layer);
        }
    }
    m_Hand->Set_Position(*place);
}

void Teaching_Hand::Hide()
{
    if (m_Hand) m_Hand->Destroy();
}

// ---- the first thing that is dragged ----

/// What stands in front on the floor, near the middle of the view.
static std::optional<Vec2> Find_Toy()
{
    constexpr float near_The_Middle = 4;
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(things);
    Base_Object* front = nullptr;
    for (Base_Object* thing : things) {
        if (!thing->Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Move) || thing->Get_Is_Character() || !thing->Is_Active()) continue;
        Base_Object* holder = thing->Get_Obj_Parent();
        Vec2 foot = thing->Get_Pos_Foot();
        if (!holder || !holder->Get_Is_Floor() || std::abs(foot.x - Camera::Main()->Get_Node().Position().x) > near_The_Middle) continue;
        if (!front || foot.y < front->Get_Pos_Foot().y) front = thing;
    }
    if (!front) return {};
    return (front->Get_Pos_Top_Right() + front->Get_Pos_Bottom_Left()) / 2;
}

void Teach_To_Drag()
{
    if (DataSaved::Get_Status_Tutorial(Type_Tutorials::Count_Enter_House) > 1 || !House_Controller::Instance) return;
    Node& node = Node::New("teaching", &House_Controller::Instance->Get_Node());
    auto& hand = node.Add<Teaching_Hand>();
    hand.m_Drawing = "hand_drag";
    hand.m_Place = Find_Toy;
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(hand, [node = Ref<Node>(node)](bool is_Dragging) {
        if (is_Dragging && node) node->Destroy();
    });
}
