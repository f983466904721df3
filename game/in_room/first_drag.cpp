#include "game/in_room/first_drag.h"

#include "engine/draw/camera.h"
#include "engine/screen/pointer.h"
#include "game/ads/ad_locks.h"
#include "game/core/root_global.h"
#include "game/objects/base_object.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_saved.h"
#include "game/screens/teaching_hand.h"

/// What stands in front on the floor, near the middle of the view.
static std::optional<Vec2> Find_Toy()
{
    constexpr float near_the_middle = 4;
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(things);
    Base_Object* front = nullptr;
    for (Base_Object* thing : things) {
        if (!thing->Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Move) || thing->Get_Is_Character() || !thing->Is_Active()) continue;
        if (Ads_House_Manager::Check_Is_Locked(*thing)) continue;
        Base_Object* holder = thing->Get_Obj_Parent();
        Vec2 foot = thing->Get_Pos_Foot();
        if (!holder || !holder->Get_Is_Floor() || std::abs(foot.x - Camera::Main()->Get_Node().Position().x) > near_the_middle) continue;
        if (!front || foot.y < front->Get_Pos_Foot().y) front = thing;
    }
    if (!front) return {};
    Vec2 place = (front->Get_Pos_Top_Right() + front->Get_Pos_Bottom_Left()) / 2;
    if (Is_Over_Screen(Camera::Main()->To_Pixel(place))) return {}; // the phone is open
    return place;
}

void Teach_To_Drag()
{
    if (DataSaved::Get_Status_Tutorial(Type_Tutorials::Count_Enter_House) > 1 || !House_Controller::Instance) return;
    Node& node = Node::New("teaching", &House_Controller::Instance->Get_Node());
    auto& hand = node.Add<Teaching_Hand>();
    hand.m_Drawing = "hand_drag";
    hand.m_Place = Find_Toy;
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(hand, [node = Ref<Node>(node)](bool is_dragging) {
        if (is_dragging && node) node->Destroy();
    });
}
