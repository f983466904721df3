#pragma once
#include "game/objects/doors/door_anim_click.h"

/// The lid of a toilet: somebody can sit down only while it is up, and who sits there keeps it open.
class Toilet_Controller : public Door_Anim_Click
{
public:
    void On_Item_Click() override;
    void On_Ready_Update_UI(bool is_from_click) override;
};

/// Beside a seat in a cabin: while somebody is in there, the cabin's door can't be moved. Nobody gets in through a shut one.
class Door_Toilet : public Object_Companion
{
public:
    Ref<Base_Object> m_Door;

    CONTENT_FIELDS(Object_Companion, m_Door)

    void Init_Create_Data() override;
    std::optional<bool> Check_Is_Allow_Drag_Drop(const Base_Object& object) const override;
    void Contents_Changed() override;
};
