#pragma once
#include "engine/draw/particles.h"
#include "engine/sound/sound_source.h"
#include "game/objects/doors/door_anim_click.h"

/// The door of a washing machine: shut, all that lies behind it is washed until it opens again, and then bubbles rise.
class Washing_Machine_Controller : public Door_Anim_Click
{
public:
    void On_Ready_Update_UI(bool is_from_click) override;
    void Init_Create_Data() override; ///< by now the laundry is there
    void Disable() override { Turn_Off(); }

protected:
    void Anim_Close_Done() override { Turn_On(); }

private:
    struct Washed
    {
        Ref<Base_Object> m_Object;
        Vec2 m_Place, m_Centre; ///< of its wrapper, and of itself, in the drum
        float m_Phase;          ///< so that they don't tremble alike
    };

    void Turn_On();
    bool Turn_Off(); ///< true when something was washed
    void Turn(float seconds);
    Vec2 Get_Pos_Wash() const { return m_Pos_Effect ? m_Pos_Effect.Position() : Get_Base_Object().Get_Pos_Cent(); }

    std::vector<Washed> m_All_Item_In_Machine;
    Ref<Particles> m_Foam;
    Sound_Source m_AudioSource;
    Tween m_Tween_Wash, m_Tween_Delay_Loop;
};
