#include "game/props/beach/number_on_thing.h"

void Number_On_Thing::Write_At(Base_Object& thing, const Mark& place, float size, Color color)
{
    Text_Look look;
    look.size = size;
    look.width = 2 * size;
    look.fill = color;
    m_Thing = thing;
    m_Text = Node::New("Number", &thing.Get_Node(), place.local - Vec2{0, 0.36f * size}).Add<World_Text>();
    m_Text->Set_Look(look);
}

void Number_On_Thing::Show(int value)
{
    m_Text->Set_Text(std::to_string(value));
    if (!m_Thing->m_Sprite) return;
    m_Text->Set_Layer(m_Thing->m_Sprite->Layer());
    m_Text->Set_Order(m_Thing->m_Sprite->Order() + 1);
}
