#pragma once
#include "game/props/shared/liquids/fill_water.h"

/// The water between an outlet and the surface that it falls onto. It belongs to the vessel, so the vessel's front hides it.
class Water_Stream : public Component
{
public:
    static Water_Stream& New(Fill_Water& vessel);
    void Run(Node& source, Color color);
    void Stop() { Get_Node().Set_Active(false); }

    void Late() override; ///< both ends may move: one is in the player's hand

private:
    Ref<Fill_Water> m_Vessel;
    Ref<Node> m_Source;
    Ref<Sprite> m_Sprite;
};
