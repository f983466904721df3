#include "game/props/kitchen/water_tap_controller.h"

#include "game/flow/sound_manager.h"
#include "game/objects/collider_drag_object.h"
#include "game/props/kitchen/fill_water.h"

REGISTER_COMPONENT(WaterTap_Controller)

void WaterTap_Controller::Create()
{
    if (!m_Pos_Water) return;
    constexpr float half_width = 0.05f;
    Node& stream = Node::New("Water", &Get_Node(), m_Pos_Water.local);
    stream.Set_Active(false);
    stream.Add<WaterInfo>();
    auto& shape = stream.Attach<Outline>();
    shape.m_Polygon = Polygon::Box({-half_width, -m_Length}, {half_width, 0});
    shape.m_Layers = Outline_Of::Water;
    stream.Begin(shape);
    m_Collider_Watering = stream;
}

void WaterTap_Controller::On_Ready_Update_UI(bool is_From_Click)
{
    Base_Click::On_Ready_Update_UI(is_From_Click);
    bool runs = Get_Status() == Status_Object::On;
    if (m_Collider_Watering) m_Collider_Watering->Set_Active(runs);
    if (is_From_Click && SoundManager::Instance) SoundManager::Instance->PlaySound(runs ? m_Sound_Status_Open : m_Sound_Status_Close);
    if (runs) m_AudioSource.Play(m_Sound_Loop, true);
    else m_AudioSource.Stop();
}
