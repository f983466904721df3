#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

class Name_Tag_Controller;

/// Whoever is touched tells their name: it hangs at their feet for a moment, and as long as they are carried.
class Worn_Name_Tag : public Object_Companion
{
public:
    bool On_Move_Object() override;
    void On_Item_Click() override { Show(); }
    void Late() override; ///< it goes where they go
    void Disable() override;

private:
    void Show();
    void Hide_Later();

    Ref<Name_Tag_Controller> m_Name_Tag_Controller;
    Tween m_Tween_Scale, m_Tween_Delay;
};
