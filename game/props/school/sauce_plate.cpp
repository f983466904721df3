#include "game/props/school/sauce_plate.h"

#include "engine/draw/particles.h"
#include "game/objects/collider_drag_object.h"
#include "game/props/shared/liquids/bottle_controller.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Collider_Dectect_Sauce)
REGISTER_COMPONENT(Tissue_Controller)

/// What a bottle pours is the status of the plate that has it.
static constexpr auto Chili = Status_Object(Type_Interact::Fill_Chili_Sauce),
                      Mayonnaise = Status_Object(Type_Interact::Fill_Mayonnaise_Sauce);

void Collider_Dectect_Sauce::Create()
{
    m_Collider->m_Layers = Outline_Of::Pair;
    m_Collider->m_Hears = Outline_Of::Water;
    m_Collider->m_On_Enter = [this](Outline& other) { On_Trigger_Enter(other); };
}

void Collider_Dectect_Sauce::On_Trigger_Enter(Outline& other)
{
    auto* source = other.Get_Component<WaterInfo>();
    Bottle_Controller* bottle = source ? source->m_Bottle_Controller.Get() : nullptr;
    auto sauce = source ? Status_Object(source->m_Type_Interact) : Status_Object::On;
    bool is_sauce = sauce == Chili || sauce == Mayonnaise;
    if (is_sauce && bottle && Get_Is_Clean() && bottle->Start_Pour(Get_Base_Object())) Change(sauce);
}

bool Collider_Dectect_Sauce::Get_Is_Clean() const
{
    Status_Object sauce = Get_Base_Object().Get_Status_Object();
    return sauce != Chili && sauce != Mayonnaise;
}

void Collider_Dectect_Sauce::Clear_Food() { Change(Status_Object::On); }

void Collider_Dectect_Sauce::Change(Status_Object sauce)
{
    Get_Base_Object().Set_Status_Object(sauce);
    Apply_Change_Color();
}

// ---- the tissue ----

void Tissue_Controller::Create()
{
    m_Collider->m_Hears = Outline_Of::Pair;
    m_Collider->m_On_Enter = [](Outline& other) {
        auto* plate = other.Get_Node().Get_In_Parents<Collider_Dectect_Sauce>();
        if (!plate || plate->Get_Is_Clean()) return;
        plate->Clear_Food();
        Play_Sound("Cloth");
        Show_Effect("Bling_Bling_Small", other.Bounds().Centre());
    };
    m_Collider->Get_Node().Set_Active(false);
}
