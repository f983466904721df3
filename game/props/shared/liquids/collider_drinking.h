#pragma once
#include "engine/time/routine.h"
#include "game/objects/movables/drag_drop_check_object.h"

class Tile_Character;

/// Lets somebody drink as soon as the player holds a full vessel to their mouth. Every vessel has one.
class Collider_Drinking : public Drag_Drop_Check_Object
{
protected:
    void Play_Moving_Event() override;
    void Play_Drop_Event() override;

private:
    Tile_Character* Find_Mouth() const;
    Routine Watch();
    void Meet(Tile_Character* who);

    Routine_Handle m_Watching;
    Ref<Tile_Character> m_Who;
};
