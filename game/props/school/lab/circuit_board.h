#pragma once
#include "engine/rig/clip_player.h"
#include "engine/sound/sound_source.h"
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/objects/object_companion.h"

/// Something that works by what is plugged into it. The first time it works pays a coin.
class Circuit_Board : public Object_Companion
{
public:
    std::string m_Sound_Name; ///< of what is plugged in

    CONTENT_FIELDS(Object_Companion, m_Sound_Name)

    void Child_Landed(Base_Object& part) override;
    void Contents_Changed() override;

protected:
    virtual void Check() = 0; ///< a moment after something was plugged in or taken out
    void Works(const Base_Object& board); ///< it has just begun to

private:
    bool m_Is_Plugged_In = false; ///< by the player, since the room opened
    Tween m_Tween_Delay;
};

/// A fan that turns while a battery lies in it.
class Circuit_Board_Fan : public Circuit_Board
{
public:
    Ref<Node> m_Blur; ///< the blades while they are fast

    CONTENT_FIELDS(Circuit_Board, m_Blur)

protected:
    void Check() override;

private:
    bool m_Is_Turning = false;
};

/// Each of the pins of a light board: its bulb shines while there is something on all of them.
class Circuit_Board_Light : public Circuit_Board
{
protected:
    void Check() override;
};

/// Shines only on a light board.
class Circuit_Light_Bulb : public Drag_Drop_Check_Object
{
public:
    Ref<Node> m_Light_Sprite; ///< its glow

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Light_Sprite)

    void Set_Data(const Model_Key_Object&) override { Active_Light(false); }
    void Active_Light(bool is_on);
    bool Get_Is_On() const { return m_Is_On; }

protected:
    void Play_Moving_Event() override { Active_Light(false); }

private:
    bool m_Is_On = false;
};
