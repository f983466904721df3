#include "game/props/shared/machines/machine_slot.h"

REGISTER_COMPONENT(Machine_Slot)

void Machine_Slot::Contents_Changed()
{
    Base_Object* machine = Get_Base_Object().Get_Obj_Parent();
    if (!machine) return;
    for (Object_Companion* companion : machine->Get_Companions())
        if (auto* owner = dynamic_cast<Slot_Owner*>(companion)) owner->Slot_Changed();
}
