#include "engine/draw/mask.h"
#include "game/objects/drag_service.h"
#include "game/objects/object_companion.h"

bool Base_Object::Check_All_Parent_Has_Mask() const
{
    for (Base_Object* holder = Get_Obj_Parent(); holder; holder = holder->Get_Obj_Parent())
        if (holder->m_Is_Using_Mask) return true;
    return false;
}

void Base_Object::Check_Active_Mask() { Set_On_Active_Mask(Check_All_Parent_Has_Mask(), Get_Is_Static_Object()); }

void Base_Object::Set_On_Active_Mask(bool is_active, bool is_from_static_obj)
{
    Base_Object* in_hand = Drag_Service::Get().Get_Target_Start_Move();
    if (in_hand && in_hand != this && is_from_static_obj && Check_All_Parent_Has_Mask()) is_active = true;

    auto apply = [is_active](Renderable* picture) {
        if (!picture || dynamic_cast<Sorting_Group*>(picture) || dynamic_cast<Mask*>(picture)) return;
        picture->Set_Masking(is_active ? Masking::Inside : Masking::None);
    };
    for (Node* part : Get_Node().Children()) apply(part->Get_Component<Renderable>());
    for (Renderable* picture : Get_Pictures_In_Order()) apply(picture);

    for (Base_Object* object : Get_All_In_It()) object->Set_On_Active_Mask(is_active || m_Is_Using_Mask, is_from_static_obj);
}
