#pragma once
#include "engine/draw/quads.h"
#include "engine/scene/node.h"

/// What masks do to something drawn.
enum class Masking : uint8_t { None, Inside, Outside };

/// Something with a place in the drawing order: by layer (rank, higher in front), then order, then depth (smaller in
/// front), then age. Worlds, rigs and screens all stand in one order.
///
/// A class of its own says what it looks like, one or many pictures that stay together in the order:
///
///     void Rig::Draw(Quads& quads) const
///     {
///         for (auto& part : m_Parts) quads.Add(*part.picture, Get_Node().World() * part.place, part.tint);
///     }
///
/// and calls Changed() when that is no longer so. Moves of its node are noticed by themselves.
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

    /// Asked again only after a change or a move.
    virtual void Draw(Quads& /*quads*/) const {}

protected:
    enum class Kind : uint8_t { Picture, Group, Mask };
    explicit Renderable(Kind kind = Kind::Picture) : m_Kind(kind) {}

    /// What it looks like has changed: draw it anew.
    void Changed();

private:
    friend class Draw_Order;
    friend class Node;

    int m_Layer = 0, m_Order = 0;
    Masking m_Masking = Masking::None;
    Kind m_Kind;

    // kept by Draw_Order
    bool m_New_Look = false, m_New_Key = false;
    class Draw_List* m_List = nullptr;
    Renderable* m_Next_On_Node = nullptr;
    float m_Depth = 0; ///< as its list has it
    uint32_t m_Masks = 0, m_First_Quad = 0, m_Quad_Count = 0;
    int m_Changed_Index = -1, m_Sequence_Index = -1, m_List_Index = -1;
};
