#pragma once
#include "game/objects/object_companion.h"

/// Beside an object that can go into a pool: where the water stands on it. In a room without a pool it is always dry.
class Base_Object_Move_Water : public Object_Companion
{
public:
    bool m_Is_Under_Water = false; ///< it lives below the surface and sinks to the bottom
    Mark m_Point_Check_Inside_Water;

    CONTENT_FIELDS(Object_Companion, m_Is_Under_Water, m_Point_Check_Inside_Water)

    virtual bool Get_Has_Pool_In_Scene() const { return false; }
    virtual bool Check_Is_Inside_Pool() const { return false; }
    virtual bool Check_Parent_Inside_Pool() const { return false; }
    /// `play_Drop` lets it splash when it has just come into the water.
    virtual void Update_Mask_Water(bool /*play_Drop*/) {}
    virtual void Play_Anim_Drop_Water() {}
};
