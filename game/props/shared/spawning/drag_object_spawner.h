#pragma once
#include "game/objects/object_companion.h"

/// A box without end: pulling at it takes one more thing out of it. Beside it a Spawn_Object_Manager keeps the room from
/// filling up.
class Drag_Object_Spawner : public Object_Companion
{
public:
    std::optional<Kind> m_Key_Spawner;
    Mark m_Spawn_Pos;          ///< what the finger must be near, while a cover slides over the rest
    float m_Reach = 10;
    bool m_Is_Lock_Spawn = false;

    CONTENT_FIELDS(Object_Companion, m_Key_Spawner, m_Spawn_Pos, m_Reach, m_Is_Lock_Spawn)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    Base_Object* Take_Off(Vec2 finger) override;
    void Set_Lock_Spawn(bool is_locked) { m_Is_Lock_Spawn = is_locked; }
};
