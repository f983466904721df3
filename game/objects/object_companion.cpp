#include "game/objects/object_companion.h"

void Object_Companion::Recall()
{
    Thing_Memory memory(Get_Base_Object().Get_Key(), Thing_Memory::Way::Recall);
    Each_Remembered(memory);
}

void Object_Companion::Remember()
{
    Thing_Memory memory(Get_Base_Object().Get_Key(), Thing_Memory::Way::Store);
    Each_Remembered(memory);
}
