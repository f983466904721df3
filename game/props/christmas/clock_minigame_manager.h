#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

class Pendulum_Clock;

/// A window of the clock house: something belongs into it, and is a picture in it once it is there.
class Pendulum_Clock_Holder : public Object_Companion
{
public:
    std::vector<Kind> m_Correct_Answer;
    Ref<Node> m_Obj_Correct_Answer, m_Obj_State_Off; ///< with it, and empty

    CONTENT_FIELDS(Object_Companion, m_Correct_Answer, m_Obj_Correct_Answer, m_Obj_State_Off)

    bool Check_Is_Correct_Answer() const;
    bool Check_Is_Hidden(const Base_Object&) const override { return m_Obj_Correct_Answer->Is_Active_Self(); }
    void Show(bool is_right);

    void Contents_Changed() override;
};

/// The clock stands still, and the room lies in the dusk, until each of its windows has what belongs there. Then it runs for
/// ever, it is light, and whoever did it is paid.
class Clock_Minigame_Manager : public Object_Companion
{
public:
    Ref<Node> m_Light_All;                     ///< its lights,
    std::vector<Ref<Sprite>> m_All_Light_Sub;  ///< and the dusk in the room before that
    std::vector<Ref<Pendulum_Clock_Holder>> m_All_Holder_Check;

    CONTENT_FIELDS(Object_Companion, m_Light_All, m_All_Light_Sub, m_All_Holder_Check)

    void First_Frame() override { Show(); }
    void Notify_Check_Answer();

private:
    void Show();
    bool m_Is_Dusk = false;
    Tween m_Tween_Light;
};
