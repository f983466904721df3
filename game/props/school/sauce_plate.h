#pragma once
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/props/shared/liquids/collider_detect_watering.h"

/// A plate: it takes the sauce that is poured over it, and keeps that until a tissue wipes it off.
class Collider_Dectect_Sauce : public Collider_Detect_Watering
{
public:
    void Create() override;
    void On_Trigger_Enter(Outline& other) override;
    void On_Trigger_Exit(Outline&) override {}
    void Apply_Change_Color() override { Get_Base_Object().Show_Status(Get_Base_Object().Get_Status_Object()); }
    bool Get_Is_Clean() const;
    void Clear_Food();

private:
    void Change(Status_Object sauce);
};

/// Wipes the plates over which it is carried.
class Tissue_Controller : public Drag_Drop_Check_Object
{
public:
    Ref<Outline> m_Collider;

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Collider)

    void Create() override;

protected:
    void Play_Moving_Event() override { m_Collider->Get_Node().Set_Active(true); }
    void Play_Drop_Event() override { m_Collider->Get_Node().Set_Active(false); }
};
