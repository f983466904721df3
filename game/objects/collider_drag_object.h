#pragma once
#include "game/objects/base_object.h"

/// What an object's outlines are for.
namespace Outline_Of {
inline constexpr Outline_Layers Touch = 1, Can_Move = 2, Auto_Move = 4, Water = 16, Planted = 32, Pair = 64;
}

/// The outline by which an object is touched and dragged.
class Collider_Drag_Object : public Component
{
public:
    Ref<Outline> m_Collider;
    Ref<Base_Object> m_Base_Object;
    std::optional<Polygon> m_Shape_Open, m_Shape_Shut; ///< an open umbrella is touched elsewhere than a shut one

    void Show_Status(Status_Object status)
    {
        if (m_Shape_Open && m_Collider) m_Collider->m_Polygon = status == Status_Object::On ? *m_Shape_Open : *m_Shape_Shut;
    }
};
