#pragma once
#include "game/objects/base_object.h"

/// What an object's outlines are for.
namespace Outline_Of
{
inline constexpr Outline_Layers Touch = 1, Can_Move = 2, Auto_Move = 4, Front = 8, Water = 16, Planted = 32;
}

/// The outline by which an object is touched and dragged.
class Collider_Drag_Object : public Component
{
public:
    Ref<Outline> m_Collider;
    Ref<Base_Object> m_Base_Object;

    /// Characters that it lies over.
    bool Get_Is_Above_Player() const { return false; }
    uint32_t Get_ID_First_Character() const { return 0; }
};
