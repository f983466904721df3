#pragma once
#include "game/objects/base_object.h"

/// Something that the player carries around.
class Base_Object_Move : public Base_Object
{
public:
    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Is_Object_Move}; }
};
