#pragma once
#include "engine/time/tween.h"
#include "game/props/shared/machines/btn_maker.h"
#include "game/props/shared/spawning/spawn_object_manager.h"

/// Prints what is on the drawing board, in one of its frames. The painting is a thing like any other.
class Painting_Printer : public Button_Machine
{
public:
    std::vector<Ref<Node>> m_Picture_Frame; ///< one is seen: what is chosen
    std::vector<Kind> m_Key_Spawners;       ///< the framed paintings
    std::optional<Kind> m_Base_Object_Parent; ///< there they dry
    Mark m_Spawn_Pos, m_Pos_Start_Move, m_Pos_End_Move;
    float m_Moving_Time = 0.8f;
    std::vector<Ref<Node>> m_Obj_Running; ///< lit while it prints

    CONTENT_FIELDS(Button_Machine, m_Picture_Frame, m_Key_Spawners, m_Base_Object_Parent, m_Spawn_Pos, m_Pos_Start_Move, m_Pos_End_Move,
                   m_Moving_Time, m_Obj_Running)

    void Each_Remembered(Thing_Memory& memory) override;
    void Set_Data(const Model_Key_Object&) override { Show_Frame(true); }
    void On_Button_OnClick(Type_Button_Maker button) override;

private:
    void Show_Frame(bool is_there);
    void Change_Frame(int steps);
    void Spawn_Painting();
    bool Print_Painting();
    void Start_Machine(Type_Button_Maker button, std::function<void()> mid, std::function<void()> end = {});

    int m_Frame = 0;
    Tween m_Tween_Machine_Action, m_Tween_Save;
};

/// Its three buttons are variants of one kind: back, on, print.
class Painting_Printer_Button : public Btn_Maker
{
public:
    CONTENT_FIELDS(Btn_Maker)

    void First_Frame() override;
};

/// Where paintings dry: a new one lands at this point.
class Painting_Landing : public Object_Companion
{
public:
    Mark m_Painting_Drop_Pos;

    CONTENT_FIELDS(Object_Companion, m_Painting_Drop_Pos)
};
