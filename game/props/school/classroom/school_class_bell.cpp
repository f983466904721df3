#include "game/props/school/classroom/school_class_bell.h"

#include "game/objects/objects_in_room.h"

REGISTER_COMPONENT(School_Class_Bell)

void School_Class_Bell::On_Item_Click()
{
    bool is_ringing = m_Is_Play_Anim;
    for (Kind kind : m_School_Class_Bells)
        for (Base_Object* object : Objects_In_Room::Find_All(kind))
            if (auto* bell = object->Get_Component<School_Class_Bell>()) is_ringing ? bell->End_Anim_Click() : bell->Ring();
}

void School_Class_Bell::Ring()
{
    constexpr float together = 0.5f; // they aren't louder than one
    m_Is_Play_Anim = true;
    Get_Component<Clip_Player>()->Play("touch", false).on_complete = [this] { End_Anim_Click(); };
    m_AudioSource.Play("School_Bell");
    m_AudioSource.Set_Volume(together);
    if (m_Notes) m_Notes->Stop();
    m_Notes = Show_Effect("Music_Notes", m_Pos_Effect.Position(), 1, &Get_Node());
}

void School_Class_Bell::End_Anim_Click()
{
    m_Is_Play_Anim = false;
    Get_Component<Clip_Player>()->Play("idle", false);
    m_AudioSource.Stop();
    if (m_Notes) m_Notes->Stop();
}
