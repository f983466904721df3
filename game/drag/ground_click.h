#pragma once
#include "game/objects/object_companion.h"

/// Too large to wobble: sand, water. A tap into it is seen where the finger was.
class Ground_Click : public Object_Companion
{
public:
    std::string m_Sound_Name, m_Effect;

    CONTENT_FIELDS(Object_Companion, m_Sound_Name, m_Effect)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void On_Item_Click() override;
};
