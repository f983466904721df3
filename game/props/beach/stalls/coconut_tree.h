#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// Coconuts hang on a palm: a tap on one, or on the palm, lets it fall onto the table. Then it grows again.
class Coconut_Spawn_Controller : public Object_Companion
{
public:
    std::optional<Kind> m_Key_Spawner; ///< what falls
    std::optional<Kind> m_Table;

    CONTENT_FIELDS(Object_Companion, m_Key_Spawner, m_Table)

    void On_Item_Click() override;
    bool Get_Is_Ripe() const { return !m_Is_Lock_Click; }
    void Set_Is_Lock_Click(bool is_Locked) { m_Is_Lock_Click = is_Locked; }
    void Fall();
    double Get_Ripe_Since() const { return m_Ripe_Since; }

private:
    void Set_Grow();
    bool m_Is_Lock_Click = false; ///< it falls, or grows again
    double m_Ripe_Since = 0;
    Tween m_Tween_Grow_Up;
};

class Coconut_Tree_Controller : public Object_Companion
{
public:
    void On_Item_Click() override;
    /// In a moment, unless another is to fall before.
    void Let_Fall(Coconut_Spawn_Controller& coconut);

private:
    Ref<Coconut_Spawn_Controller> m_Falling;
    Tween m_Tween_Delay_Click, m_Tween_Shake; ///< taps count again when it stands still
};
