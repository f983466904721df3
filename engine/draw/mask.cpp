#include "engine/draw/mask.h"

#include "engine/draw/draw_order.h"

void Mask::Set_Picture(const Picture* picture)
{
    m_Picture = picture;
    Draw_Order::Masks_Changed();
}

void Mask::Set_Limits(Limit back, Limit front)
{
    std::pair limits{back, front};
    if (m_Limits == limits) return;
    m_Limits = limits;
    Draw_Order::Masks_Changed();
}
