#pragma once
#include "engine/draw/particles.h"
#include "game/objects/object_companion.h"

/// Effects at several spots of a thing, one at each at a time.
class Effect_Spots
{
public:
    /// Where none is seen; those that last go on until Stop().
    void Start(std::string_view effect, const std::vector<Mark>& spots, Node& parent, bool is_lasting = true);
    void Stop(); ///< what flies runs out
    bool Is_Any_Alive() const;

private:
    std::vector<Ref<Particles>> m_Effects; ///< as the spots
};

/// A machine for fireworks or smoke: each tap lets off one, or starts and stops it.
class Effect_Button_Controller : public Object_Companion
{
public:
    bool m_Is_Auto_Off = false;
    std::string m_Type_Effect;
    std::vector<Mark> m_Effect_Positions;

    CONTENT_FIELDS(Object_Companion, m_Is_Auto_Off, m_Type_Effect, m_Effect_Positions)

    void On_Item_Click() override;

private:
    Effect_Spots m_Effects;
    bool m_Is_Running = false;
};
