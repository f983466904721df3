#pragma once
#include "game/objects/object_companion.h"

/// A roll of paper: its loose end is seen, except in holders that show one themselves.
class Toilet_Paper_Roll : public Object_Companion
{
public:
    std::vector<Kind> m_All_Type_Parent; ///< those holders
    Ref<Node> m_Icon;                    ///< the loose end

    CONTENT_FIELDS(Object_Companion, m_All_Type_Parent, m_Icon)

    void Init_Create_Data() override { Update_Rotation(); }
    void Action_After_Automove() override { Update_Rotation(); }
    void End_Drop(Base_Object*) override { Update_Rotation(); }
    bool On_Move_Object() override; ///< taken off, it has its end again
    void On_Item_Click() override { Update_Rotation(); } ///< it was only touched

private:
    void Update_Rotation();
};
