#pragma once
#include "engine/draw/particles.h"
#include "engine/rig/clip_player.h"
#include "engine/sound/sound_source.h"
#include "game/objects/object_companion.h"

/// All bells of the school ring together at a tap on one of them, and another tap silences all.
class School_Class_Bell : public Object_Companion
{
public:
    std::vector<Kind> m_School_Class_Bells; ///< those that ring with it
    Mark m_Pos_Effect;

    CONTENT_FIELDS(Object_Companion, m_School_Class_Bells, m_Pos_Effect)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void On_Item_Click() override;
    void Disable() override { m_AudioSource.Stop(); }

private:
    void Ring();
    void End_Anim_Click();

    bool m_Is_Play_Anim = false;
    Ref<Particles> m_Notes;
    Sound_Source m_AudioSource;
};
