#pragma once
#include "game/props/shared/machines/maker_machine.h"

/// Coconuts hang on a palm: a tap on one, or on the palm, lets it fall onto the table. Then it grows again.
class Coconut_Spawn_Controller : public Object_Companion
{
public:
    std::optional<Kind> m_Key_Spawner; ///< what falls

    CONTENT_FIELDS(Object_Companion, m_Key_Spawner)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void On_Item_Click() override;
    bool Get_Is_Ripe() const { return !m_Is_Lock_Click; }
    void Set_Is_Lock_Click(bool is_locked) { m_Is_Lock_Click = is_locked; }
    void Set_Grow();
    double Get_Ripe_Since() const { return m_Ripe_Since; }

private:
    bool m_Is_Lock_Click = false; ///< it falls, or grows again
    double m_Ripe_Since = 0;
    Tween m_Tween_Grow_Up;
};

class Coconut_Tree_Controller : public Maker_Machine
{
public:
    void On_Item_Click() override;
    /// In a moment, unless another is to fall before.
    void Let_Fall(Coconut_Spawn_Controller& coconut);

protected:
    Vec2 Get_Pos_Drop() const override { return m_Falling->Get_Base_Object().Get_Pos_Cent(); }
    void Made(Base_Object* coconut) override;

private:
    Ref<Coconut_Spawn_Controller> m_Falling;
    Tween m_Tween_Shake; ///< taps count again when it stands still
};
