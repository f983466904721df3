#include "game/props/shared/small/landing_effect.h"

#include "engine/draw/particles.h"

REGISTER_COMPONENT(Landing_Effect)

void Landing_Effect::Child_Landed(Base_Object& child) { Show_Effect(m_Effect, child.Get_Pos_Foot(), 1, &Get_Node()); }
