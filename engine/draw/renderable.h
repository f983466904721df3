#pragma once
#include "engine/scene/node.h"

/// What masks do to something drawn.
enum class Masking : uint8_t { None, Inside, Outside };

/// Something with a place in the drawing order: by layer (rank, higher in front), then order, then depth (smaller in
/// front), then age. Worlds, rigs and screens all stand in one order.
class Renderable : public Component
{
public:
    int Layer() const { return m_Layer; }
    int Order() const { return m_Order; }
    Masking Get_Masking() const { return m_Masking; }
    void Set_Layer(int rank);
    void Set_Order(int order);
    void Set_Masking(Masking masking);

    void Enable() override;
    void Disable() override;

protected:
    /// What it looks like has changed: draw it anew.
    void Changed();
    /// Its place in the order has changed.
    void Order_Changed();

private:
    friend class Draw_List;
    int m_Layer = 0, m_Order = 0;
    Masking m_Masking = Masking::None;
};
