#pragma once
#include "engine/draw/particles.h"
#include "engine/rig/clip_player.h"
#include "engine/sound/sound_source.h"
#include "engine/time/routine.h"
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/props/salon/head_area.h"

/// A tool that works while the player carries it: a dryer blows wherever it is, scissors cut where there is hair.
class Drag_Anim_Object : public Drag_Drop_Check_Object
{
public:
    std::optional<Head_Area> m_Works_On;  ///< else everywhere
    bool m_Is_On_In_Hand = false;         ///< it runs before it touches anybody: only the effect waits for that
    Mark m_Detect_Zone;                   ///< its working end; the effect comes from there
    std::string m_Name_Anim;              ///< clip that it plays meanwhile
    Ref<Node> m_Sprite_Anim;              ///< seen meanwhile instead of its picture
    std::string m_Sound_Name;
    bool m_Is_Loop_Sound = true;
    std::string m_Effect;
    std::vector<std::vector<Color>> m_Colors; ///< of the effect, for each status one or two
    bool m_Is_Color_Of_Hair = false;      ///< what flies about is hair

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Works_On, m_Is_On_In_Hand, m_Detect_Zone, m_Name_Anim, m_Sprite_Anim, m_Sound_Name,
                   m_Is_Loop_Sound, m_Effect, m_Colors, m_Is_Color_Of_Hair)

    void Disable() override;

protected:
    void Play_Moving_Event() override;
    void Play_Drop_Event() override;
    virtual void Touch(Tile_Character& /*who*/, bool /*is_touched*/) {} ///< it comes to a head, or leaves it

private:
    Routine Watch();
    void Meet(Tile_Character* head);
    void Run(bool is_on);
    void Play_Effect(bool is_on);
    std::optional<std::vector<Color>> Get_Colors() const; ///< empty: as they are; none: there is nothing to see

    Routine_Handle m_Watching;
    Ref<Tile_Character> m_Head;
    bool m_Is_Running = false;
    Ref<Particles> m_Shown_Effect;
    Sound_Source m_AudioSource;
};
