#include "game/props/garden/tree.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Tree)

void Tree::Create()
{
    if (m_Collider) m_Collider->m_Layers = Outline_Of::Planted;
}
