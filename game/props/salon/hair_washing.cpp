#include "game/props/salon/hair_washing.h"

#include "game/characters/people_in_room.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Hair_Salon_Shamploo_Controller)
REGISTER_COMPONENT(Hair_Salon_Shower_Controller)

// ---- foam ----

void Hair_Foam::Put_On(Tile_Character& who, const std::vector<Color>& colors)
{
    constexpr float above_head = 0.75f; // the crown, seen from the middle of the head
    Wash_Off(who);
    auto* foam = who.Get_Component<Hair_Foam>();
    if (!foam) foam = &who.Get_Node().Add<Hair_Foam>();
    if (!foam->m_Place) {
        foam->m_Place = Node::New("foam", &who.Get_Node());
        who.Get_Rig().Follow(Rig_Point::Head, *foam->m_Place);
    }
    foam->m_Effect = Show_Effect("Hair_Foam", foam->m_Place->To_World({0, above_head}), 1, foam->m_Place.Get());
    if (!colors.empty()) foam->m_Effect->Set_Start_Colors(colors);
}

void Hair_Foam::Wash_Off(Tile_Character& who)
{
    auto* foam = who.Get_Component<Hair_Foam>();
    if (foam && foam->m_Effect) foam->m_Effect->Stop();
}

void Hair_Salon_Shamploo_Controller::Touch(Tile_Character& who, bool is_touched)
{
    if (!is_touched) return;
    constexpr Color white;
    std::vector<Color> colors{white};
    if (!m_Bubble_Color.empty())
        colors.push_back(m_Bubble_Color[size_t(std::max(Get_Base_Object().Get_Key().m_Type_Sub_Object, 0)) % m_Bubble_Color.size()]);
    Hair_Foam::Put_On(who, colors);
}

// ---- water ----

/// How each level is drawn, and how it is remembered. A shower that nobody ever touched is remembered as on.
static constexpr Status_Object Drawn[] = {Status_Object::Off, Status_Object::Status_1, Status_Object::On};
static constexpr Status_Object Remembered[] = {Status_Object::Off, Status_Object::Status_1, Status_Object::Status_2};

void Hair_Salon_Shower_Controller::Set_Data(const Model_Key_Object&)
{
    const auto level = std::ranges::find(Remembered, Get_Base_Object().Get_Status_Object());
    m_Water_Level = level == std::end(Remembered) ? 0 : int(level - Remembered);
    Run_Water();
}

void Hair_Salon_Shower_Controller::On_Item_Click()
{
    m_Water_Level = (m_Water_Level + 1) % 3;
    Get_Base_Object().Set_Status_Object(Remembered[m_Water_Level]);
    Play_Sound(m_Water_Level ? m_Sound_On : m_Sound_Off);
    Run_Water();
}

void Hair_Salon_Shower_Controller::Run_Water()
{
    Get_Base_Object().Show_Status(Drawn[m_Water_Level]);
    m_Tween_Check_Bubble.Kill();
    m_Effect = m_Water_Level == 2 ? "Hair_Shower_Heavy" : "Hair_Shower_Light";
    if (!m_Water_Level) {
        Stop_Effect();
        return m_AudioSource.Stop();
    }
    Start_Effect();
    m_AudioSource.Play("Shower Loop", true);
    Wash();
    m_Tween_Check_Bubble = Call_Every(*this, 2, [this] { Wash(); });
}

void Hair_Salon_Shower_Controller::Disable()
{
    m_Tween_Check_Bubble.Kill();
    m_AudioSource.Stop();
}

void Hair_Salon_Shower_Controller::Wash()
{
    constexpr Vec2 reach{0.9f, 3};
    if (!m_Pos_Effect || !People_In_Room::Instance) return;
    for (auto& who : People_In_Room::Instance->Get_All_Character()) {
        if (!who) continue;
        Vec2 below = m_Pos_Effect.Position() - who->Get_Rig().Point(Rig_Point::Head);
        if (std::abs(below.x) < reach.x && below.y > 0 && below.y < reach.y) Hair_Foam::Wash_Off(*who);
    }
}
