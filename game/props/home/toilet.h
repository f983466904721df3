#pragma once
#include "game/objects/doors/door_anim_click.h"

/// The lid of a toilet: somebody can sit down only while it is up, and who sits there keeps it open.
class Toilet_Controller : public Door_Anim_Click
{
public:
    Ref<Base_Object> m_BaseObject; ///< the seat; else the thing itself

    CONTENT_FIELDS(Door_Anim_Click, m_BaseObject)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool is_From_Click) override;

private:
    Base_Object& Get_Seat() const { return m_BaseObject ? *m_BaseObject : Get_Base_Object(); }
};

/// Beside a seat in a cabin: while somebody is in there, the cabin's door can't be moved.
class Door_Toilet : public Object_Companion
{
public:
    Ref<Base_Object> m_Door;

    CONTENT_FIELDS(Object_Companion, m_Door)

    void Children_Created(int) override { Check_Active_Door_Click(); }
    void Child_Landed(Base_Object&) override { Check_Active_Door_Click(); }
    void Child_Lifted(Base_Object& child) override { Check_Active_Door_Click(&child); }
    void Child_Taken(Base_Object&) override { Check_Active_Door_Click(); }

private:
    void Check_Active_Door_Click(const Base_Object* leaving = nullptr);
};
