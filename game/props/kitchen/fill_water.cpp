#include "game/props/kitchen/fill_water.h"

#include "game/flow/sound_manager.h"
#include "game/objects/collider_drag_object.h"
#include "game/saved/data_saved_object.h"

REGISTER_COMPONENT(WaterInfo)
REGISTER_COMPONENT(Fill_Water)

void Fill_Water::Create()
{
    Base_Object& vessel = Get_Base_Object();
    if (!vessel.m_Collider_Drag_Object) return;
    Outline& shape = *vessel.m_Collider_Drag_Object->m_Collider;
    shape.m_Hears |= Outline_Of::Water;
    shape.m_On_Enter = [this](Outline& other) {
        if (auto* stream = other.Get_Component<WaterInfo>()) Start_Fill_Water(stream->waterColor);
    };
    shape.m_On_Exit = [this](Outline& other) {
        if (other.Get_Component<WaterInfo>()) Stop_Fill_Water();
    };
}

bool Fill_Water::Get_Is_Full() const
{
    return DataSaved_Object::Get_Status_Food(Get_Base_Object().Get_Key(), {m_Status_Food_Default, false}) == Status_Food::Cooked;
}

void Fill_Water::Set_Status_Food(Status_Food status) { DataSaved_Object::Set_Status_Food(Get_Base_Object().Get_Key(), status); }

void Fill_Water::On_Ready_Update_UI() { Set_Height(Get_Is_Full() ? m_Max_Height : 0); }

/// The surface sinks behind the vessel's front.
void Fill_Water::Set_Height(float height)
{
    m_Height = height;
    if (!m_Sprite_Water) return;
    Node& surface = m_Sprite_Water->Get_Node();
    surface.Set_Active(height > 0);
    surface.Set_Local_Position({0, height - m_Max_Height});
}

void Fill_Water::Start_Fill_Water(Type_Water_Color color)
{
    DataSaved_Object::Set_Type_Color(Get_Base_Object().Get_Key(), color);
    m_Tween_Fill_Water.Kill();
    m_Tween_Fill_Water = Tween_Value(*this, m_Height, m_Max_Height, std::abs(m_Max_Height - m_Height) / m_Speed_Fill,
                                     [this](float height) { Set_Height(height); }, {.ease = Ease::Linear});
    Set_Status_Food(Status_Food::Cooked);
}

// ---- somebody drinks ----

void Fill_Water::Start_Drink()
{
    Get_Base_Object().Play_Anim_Rotation(m_Angle, m_Speed, [this] { Set_Is_Drinked(); }, true);
}

void Fill_Water::Set_Is_Drinked()
{
    m_Tween_Fill_Water.Kill();
    if (SoundManager::Instance) SoundManager::Instance->DrinkSoundAudioSource().Play("Character Drink");
    m_Tween_Fill_Water = Tween_Value(*this, m_Height, 0, m_Height / m_Speed_Fill, [this](float height) { Set_Height(height); },
                                     {.ease = Ease::Linear, .on_complete = [this] {
                                          Set_Status_Food(Status_Food::Not_Cook);
                                          Stop_Drink();
                                      }});
}

void Fill_Water::Stop_Drink()
{
    m_Tween_Fill_Water.Kill();
    Get_Base_Object().Play_Anim_Rotation(0, m_Speed, {}, true);
}
