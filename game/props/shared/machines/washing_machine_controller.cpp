#include "game/props/shared/machines/washing_machine_controller.h"

#include "game/objects/object_motion.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Washing_Machine_Controller)

void Washing_Machine_Controller::On_Ready_Update_UI(bool is_from_click)
{
    bool was_washing = Get_Status() == Status_Object::On && Turn_Off();
    Door_Anim_Click::On_Ready_Update_UI(is_from_click);
    if (was_washing) Show_Effect("Washing_Bubbles", Get_Pos_Wash());
}

void Washing_Machine_Controller::Init_Create_Data()
{
    Door_Anim_Click::Init_Create_Data();
    if (Get_Status() == Status_Object::Off) Turn_On();
}

void Washing_Machine_Controller::Turn_On()
{
    Turn_Off();
    for (Base_Object* drum : Get_Base_Object().Get_All_Obj_Sub()) {
        if (drum->m_Obj_Door_Owner != &Get_Base_Object()) continue; // what stands on the machine stays dry
        for (Base_Object* object : drum->Get_Children(Base_Object::Which::All)) {
            Node& wrapper = *object->Get_Wrapper();
            object->Get_Motion().Will_Rest_At(wrapper.Position()); // that is what is remembered, however it turns now
            Vec2 centre = wrapper.Parent()->To_Local(object->Get_Pos_Cent());
            m_All_Item_In_Machine.push_back({object, wrapper.Local_Position(), centre, float(m_All_Item_In_Machine.size())});
        }
    }
    if (m_All_Item_In_Machine.empty()) return;
    constexpr float round = 3600;
    m_Tween_Wash = Tween_Value(*this, 0, round, round, [this](float seconds) { Turn(seconds); }, {.ease = Ease::Linear, .loops = Endless});
    m_Foam = Show_Effect("Washing_Foam", Get_Pos_Wash() - Vec2{0, 0.18f}, 1, &Get_Node());
    Play_Sound("Washing On");
    m_Tween_Delay_Loop = Call_Later(*this, 0.7f, [this] { m_AudioSource.Play("Washing Loop", true); }, Follows::Real_Time);
}

bool Washing_Machine_Controller::Turn_Off()
{
    m_Tween_Delay_Loop.Kill();
    m_Tween_Wash.Kill();
    m_AudioSource.Stop();
    if (m_Foam) m_Foam->Stop();
    for (Washed& washed : m_All_Item_In_Machine) {
        if (!washed.m_Object) continue;
        washed.m_Object->Get_Motion().Stop_Reset_Position();
        washed.m_Object->Get_Wrapper()->Set_Local_Position(washed.m_Place);
        washed.m_Object->Get_Wrapper()->Set_Local_Angle(0);
    }
    bool has_washed = !m_All_Item_In_Machine.empty();
    m_All_Item_In_Machine.clear();
    return has_washed;
}

/// Each turns about its own middle, and trembles.
void Washing_Machine_Controller::Turn(float seconds)
{
    constexpr float speed = 1500, tremble = 0.06f, knocks = 20;
    const float angle = std::fmod(seconds * speed, 360.f);
    for (Washed& washed : m_All_Item_In_Machine) {
        if (!washed.m_Object) continue;
        float time = seconds * knocks + washed.m_Phase;
        const Vec2 shake = Vec2{std::sin(time), std::cos(time * 1.7f)} * tremble;
        washed.m_Object->Get_Wrapper()->Set_Local_Angle(angle);
        washed.m_Object->Get_Wrapper()->Set_Local_Position(washed.m_Centre + Turned(washed.m_Place - washed.m_Centre, angle) + shake);
    }
}
