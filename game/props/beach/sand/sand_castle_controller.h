#pragma once
#include "engine/shape/outline.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// Holds together only on the playground. Elsewhere, or under a shovel, it crumbles, and its decorations fall down there.
class Sand_Castle_Controller : public Object_Companion
{
public:
    std::optional<Kind> m_Playground;

    CONTENT_FIELDS(Object_Companion, m_Playground)

    void End_Drop(Base_Object* holder) override;
    void Dropped_Onto(Base_Object* holder) override { End_Drop(holder); }
    void Crumble();

private:
    bool m_Is_Gone = false;
};

class Sand_Shovel_Controller : public Drag_Drop_Check_Object
{
public:
    Ref<Outline> m_Collider; ///< its blade

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Collider)

    void Create() override;

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;
};
