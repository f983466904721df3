#include "engine/draw/renderable.h"

#include "engine/draw/draw_order.h"

void Renderable::Set_Layer(int rank)
{
    if (rank == m_Layer) return;
    m_Layer = rank;
    m_New_Key = true;
    Changed();
}

void Renderable::Set_Order(int order)
{
    if (order == m_Order) return;
    m_Order = order;
    m_New_Key = true;
    Changed();
}

void Renderable::Set_Masking(Masking masking)
{
    if (masking == m_Masking) return;
    m_Masking = masking;
    Draw_Order::Masks_Changed();
}

void Renderable::Enable() { Draw_Order::Add(*this); }
void Renderable::Disable() { Draw_Order::Remove(*this); }
void Renderable::Changed() { Draw_Order::Changed(*this); }
