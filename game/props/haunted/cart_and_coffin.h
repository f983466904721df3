#pragma once
#include "engine/sound/sound_source.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// Beside a cart that is pulled along its rail or a road: its wheels turn the way it goes, and squeak.
class Pumpkin_Cart_Controller : public Drag_Drop_Check_Object
{
public:
    std::vector<Ref<Node>> m_Wheels;
    std::vector<Mark> m_Hubs; ///< one a wheel

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Wheels, m_Hubs)

    Vec2 Limit_Drag(Vec2 point) const override;
    bool Get_Is_On_Rail() const override { return true; }

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;

private:
    void Loop_Check_Speed();

    Vec2 m_Prev_Position;
    float m_Angle = 0;
    double m_Last_Wheel_Sound_Play_Time = -1;
    Sound_Source m_AudioSource;
    Tween m_Tween_Loop_Check_Speed, m_Tween_Turn;
};

/// On what takes the lid of a coffin: a creak when it is taken off, and what slept in there flies out; a thud when it is
/// on again.
class CoffinSound : public Object_Companion
{
public:
    void Init_Create_Data() override;
    void Child_Landed(Base_Object&) override;
    void Child_Lifted(Base_Object&) override;
};

/// The lid: it may stand on its foot, but is carried flat.
class Coffin_Lid : public Drag_Drop_Check_Object
{
public:
    Vec2 Limit_Drag(Vec2 point) const override { return point + Vec2{0, m_Up}; }

protected:
    void Play_Holding_Event() override { m_Up = 0; }
    void Play_Moving_Event() override;

private:
    float m_Up = 0; ///< to the finger that took it at the top
};
