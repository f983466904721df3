#pragma once
#include "game/objects/object_companion.h"

/// The doorway of a door or of stairs: whoever is let go in it goes through, and the player with them.
class Collision_Door_Change_Scene : public Object_Companion
{
public:
    void Enable() override;
    void Disable() override;

private:
    void Data_Drag_Drop_Change(bool is_dragging);
    bool Is_Inside(const Base_Object& person) const;
    void Prepare_Change_Scene(Base_Object& person);

    bool m_Is_Lock_Change_Scene = false; ///< somebody is on the way through
};
