#include "game/props/garden/collider_plant_tree.h"

#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"
#include "game/objects/drag_service.h"
#include "game/props/garden/plant_tree_controller.h"
#include "game/props/garden/sprinkler_controller.h"
#include "game/props/garden/tree.h"

REGISTER_COMPONENT(Collider_Plant_Tree)

bool Collider_Plant_Tree::Get_Is_Held() const { return Drag_Service::Get().Get_Target_Start_Move() == &Get_Base_Object(); }

void Collider_Plant_Tree::First_Frame()
{
    if (!m_Collider) return;
    m_Collider->m_Hears = Outline_Of::Planted;
    m_Collider->Set_Enabled(false);
    m_Collider->m_On_Enter = [this](Outline& other) {
        Base_Object& tool = Get_Base_Object();
        bool is_held = Get_Is_Held();
        if (auto* bed = other.Get_Node().Get_In_Parents<Plant_Tree_Controller>()) {
            bool is_there = is_held || other.Contains(tool.Get_Pos_Foot()); // a bag on the bench behind the bed isn't
            if (is_there && bed->Check_Can_Interact(tool)) bed->Interact_With_Object(tool);
        } else if (auto* tree = other.Get_Node().Get_In_Parents<Tree>()) {
            auto* can = tool.Get_Component<Sprinkler_Controller>();
            if (can && is_held) can->Start_Water(tree->Get_Base_Object().Get_Id(), {});
        }
    };
    m_Collider->m_On_Exit = [this](Outline& other) {
        Base_Object& tool = Get_Base_Object();
        auto* can = tool.Get_Component<Sprinkler_Controller>();
        if (auto* bed = other.Get_Node().Get_In_Parents<Plant_Tree_Controller>()) bed->Stop_Interact(tool);
        else if (auto* tree = other.Get_Node().Get_In_Parents<Tree>(); tree && can) can->Stop_Water(tree->Get_Base_Object().Get_Id());
    };
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) {
        if (m_Collider) m_Collider->Set_Enabled(is_dragging && !Get_Is_Held()); // a tap doesn't sow
    });
    RootGlobal::Instance->m_Live_Data_Moving_Object.Listen(*this, [this](bool) {
        if (m_Collider && Get_Is_Held()) m_Collider->Set_Enabled(true);
    });
}
