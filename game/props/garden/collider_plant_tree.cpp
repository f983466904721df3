#include "game/props/garden/collider_plant_tree.h"

#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"
#include "game/props/garden/plant_tree_controller.h"

REGISTER_COMPONENT(Collider_Plant_Tree)

void Collider_Plant_Tree::First_Frame()
{
    if (!m_Collider) return;
    m_Collider->m_Hears = Outline_Of::Planted;
    m_Collider->Set_Enabled(false);
    auto bed_Of = [](Outline& other) { return other.Get_Node().Get_In_Parents<Plant_Tree_Controller>(); };
    m_Collider->m_On_Enter = [=, this](Outline& other) {
        auto* bed = bed_Of(other);
        if (bed && bed->Check_Can_Interact(Get_Base_Object().Get_Curr_Type_Object())) bed->Interact_With_Object(Get_Base_Object());
    };
    m_Collider->m_On_Exit = [=, this](Outline& other) {
        if (auto* bed = bed_Of(other)) bed->Stop_Interact(Get_Base_Object());
    };
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) {
        if (m_Collider) m_Collider->Set_Enabled(is_dragging);
    });
}
