#include "game/props/shared/doors/toilet.h"

#include "game/objects/collider_drag_object.h"
#include "game/objects/doors/base_object_door.h"

REGISTER_COMPONENT(Toilet_Controller)
REGISTER_COMPONENT(Door_Toilet)

void Toilet_Controller::On_Item_Click()
{
    if (Get_Base_Object().Get_All_Character().empty()) Door_Anim_Click::On_Item_Click();
}

void Toilet_Controller::On_Ready_Update_UI(bool is_from_click)
{
    Door_Anim_Click::On_Ready_Update_UI(is_from_click);
    Get_Base_Object().Set_Shut_By(*this, Get_Status() != Status_Object::On);
}

void Door_Toilet::Init_Create_Data()
{
    if (auto* door = dynamic_cast<Base_Object_Door*>(m_Door.Get())) door->m_Holder_Toilet = Get_Base_Object();
}

std::optional<bool> Door_Toilet::Check_Is_Allow_Drag_Drop(const Base_Object&) const
{
    auto* leaf = m_Door ? m_Door->Get_Component<Door_Anim_Click>() : nullptr;
    return leaf && leaf->Get_Status() != Status_Object::On ? std::optional(false) : std::nullopt;
}

void Door_Toilet::Contents_Changed()
{
    if (!m_Door || !m_Door->m_Collider_Drag_Object) return;
    m_Door->m_Collider_Drag_Object->m_Collider->Set_Enabled(Get_Base_Object().Get_Child_Count() == 0);
}
