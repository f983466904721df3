#include "game/props/salon/drag_anim_object.h"

#include "game/characters/character_looks.h"

REGISTER_COMPONENT(Drag_Anim_Object)

void Drag_Anim_Object::Play_Moving_Event()
{
    Run(m_Is_On_In_Hand || !m_Works_On);
    if (!m_Works_On) return Play_Effect(true);
    m_Watching = Start_Routine(*this, Watch());
}

void Drag_Anim_Object::Play_Drop_Event()
{
    m_Watching.Stop();
    Meet(nullptr);
    Play_Effect(false);
    Run(false);
}

void Drag_Anim_Object::Disable() { m_AudioSource.Stop(); }

Routine Drag_Anim_Object::Watch()
{
    while (true) {
        Tile_Character* head = Find_Head(*m_Works_On, m_Detect_Zone.Position());
        if (m_Head != head) Meet(head);
        co_await Next_Frame{};
    }
}

void Drag_Anim_Object::Meet(Tile_Character* head)
{
    if (m_Head) Touch(*m_Head, false);
    m_Head = head;
    if (head) Touch(*head, true);
    Play_Effect(head);
    if (!m_Is_On_In_Hand) Run(head);
}

// ---- what is seen and heard ----

void Drag_Anim_Object::Run(bool is_on)
{
    if (std::exchange(m_Is_Running, is_on) == is_on) return;
    if (m_Sprite_Anim) {
        m_Sprite_Anim->Set_Active(is_on);
        Get_Base_Object().Set_Hide_Sprite(is_on);
    }
    auto* rig = m_Name_Anim.empty() ? nullptr : Get_Component<Clip_Player>();
    if (rig) rig->Play(is_on ? m_Name_Anim : "idle", true);
    if (is_on && !m_Sound_Name.empty()) m_AudioSource.Play(m_Sound_Name, m_Is_Loop_Sound);
    else if (m_Is_Loop_Sound) m_AudioSource.Stop();
}

/// What is in the air already flies on.
void Drag_Anim_Object::Play_Effect(bool is_on)
{
    if (m_Shown_Effect) m_Shown_Effect->Stop();
    m_Shown_Effect = nullptr;
    auto colors = Get_Colors();
    if (!is_on || m_Effect.empty() || !colors) return;
    m_Shown_Effect = Show_Effect(m_Effect, m_Detect_Zone.Position(), 1, &Get_Node());
    if (!colors->empty()) m_Shown_Effect->Set_Start_Colors(*colors);
}

std::optional<std::vector<Color>> Drag_Anim_Object::Get_Colors() const
{
    if (m_Is_Color_Of_Hair && m_Head) {
        auto paint = Character_Looks::Get_Color_Of_Hair(Character_Looks::Get(m_Head->Get_Type_Character(), m_Head->Get_Type_Skin_Player()));
        if (!paint) return {};
        return std::vector{paint->m_Color_1, paint->m_Color_2};
    }
    if (m_Colors.empty()) return std::vector<Color>();
    int status = std::max(int(Get_Base_Object().Get_Status_Object()), 0);
    return m_Colors[size_t(status) % m_Colors.size()];
}
