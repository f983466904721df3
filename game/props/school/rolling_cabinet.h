#pragma once
#include "engine/sound/sound_source.h"
#include "game/core/store_keys.h"
#include "game/objects/taps/base_click.h"

/// On a compartment of the rolling cabinet: takes things only while it stands in the window.
class Rolling_Cabinet_Holders : public Object_Companion
{
public:
    void Active_Cabinet(bool is_active);
};

/// A tall cabinet that shows one of its compartments. Its buttons roll the stack by one; things stay where they are on the
/// shelves that can't be seen.
class Rolling_Cabinet : public Object_Companion
{
public:
    std::vector<Mark> m_Anchors; ///< from the top: above the window, in it, below it

    CONTENT_FIELDS(Object_Companion, m_Anchors)

    void Each_Remembered(Thing_Memory& memory) override { memory.Data_Int(Type_Sub_Data_Int::Rolling_Cabinet, m_Current_Cabinet_ID); }
    void First_Frame() override;
    /// False while it can't. The button shines until it has rolled.
    bool Roll_Cabinet_Up(Base_Click& button) { return Roll(1, button); }
    bool Roll_Cabinet_Down(Base_Click& button) { return Roll(-1, button); }

private:
    void On_Load_Done();
    void On_Drag(bool is_dragging);
    bool Roll(int steps, Base_Click& button);
    void Show(std::initializer_list<int> slots); ///< of the stack: 0 above the window, 1 in it, 2 below it
    Base_Object* In_Slot(int slot) const;

    std::vector<Ref<Base_Object>> m_Cabinets; ///< in their first order
    int m_Current_Cabinet_ID = 0;             ///< stands in the window
    bool m_Lock_Click = false;
    Tween m_Tween_Rolling, m_Tween_Delay;
    Sound_Source m_AudioSource;
};

/// The upper button rolls the stack up, its other variant down.
class Rolling_Cabinet_Click : public Base_Click
{
public:
    Rolling_Cabinet_Click() { m_Status_Object_Default = Status_Object::Off; }
    Ref<Rolling_Cabinet> m_Rolling_Cabinet;

    CONTENT_FIELDS(Base_Click, m_Rolling_Cabinet)

    void On_Item_Click() override;
};
