#pragma once
#include "engine/sound/sound_source.h"
#include "engine/time/routine.h"
#include "game/props/shared/machines/btn_maker.h"
#include "game/props/shared/machines/dashboard_slide_object.h"

/// Coloured lamps on a machine that light up in turns while it runs.
class Anim_Group_Light : public Component
{
public:
    std::vector<Ref<Node>> m_All_Light_Ons;   ///< one after the other
    std::vector<Ref<Node>> m_All_State_Nhay;  ///< groups that take turns

    CONTENT_FIELDS(Component, m_All_Light_Ons, m_All_State_Nhay)

    void First_Frame() override { Show(-1); }
    void Play_Anim();
    void Stop_Anim();

private:
    void Show(int step); ///< -1: none shines
    int m_Curr_Index = 0;
    Tween m_Tween_Loop_Anim_Light;
};

/// Makes the chosen toy, wraps it in the chosen box, and puts that onto its conveyor.
///
/// The present is remembered there from the first moment on: whoever leaves while it is being made finds it next time.
/// What is seen on the way is only shown.
class Noel_Toy_Machine_Controller : public Button_Machine
{
public:
    std::vector<Ref<Node>> m_Sprite_Bang_Dieu_Khien, m_Sprite_Light_Machine_1; ///< lamps of the panel, and for alarm: lit, dark
    std::string m_Sound_Name, m_Sound_Alarm, m_Effect_Toy_Out, m_Effect_Gift_Out;
    float m_Speed_Bang_Chuyen = 1;
    Mark m_Pos_Toy_Out, m_Pos_Gift_Out, m_Pos_Start_Move_Toy, m_Pos_End_Move_Toy, m_Pos_Start_Move_Gift, m_Pos_End_Move_Gift_1,
        m_Pos_End_Move_Gift_2;
    std::optional<Kind> m_Dashboard_Toys, m_Dashboard_Gifts, m_Conveyor_Toy_Machine;
    std::vector<Kind> m_All_Key_Spawn_Toys, m_All_Key_Spawn_Gifts, m_All_Key_Spawn_Lid_Gifts; ///< in the order of the choices

    CONTENT_FIELDS(Button_Machine, m_Sprite_Bang_Dieu_Khien, m_Sprite_Light_Machine_1, m_Sound_Name, m_Sound_Alarm, m_Effect_Toy_Out,
                   m_Effect_Gift_Out, m_Speed_Bang_Chuyen, m_Pos_Toy_Out, m_Pos_Gift_Out, m_Pos_Start_Move_Toy, m_Pos_End_Move_Toy,
                   m_Pos_Start_Move_Gift, m_Pos_End_Move_Gift_1, m_Pos_End_Move_Gift_2, m_Dashboard_Toys, m_Dashboard_Gifts,
                   m_Conveyor_Toy_Machine, m_All_Key_Spawn_Toys, m_All_Key_Spawn_Gifts, m_All_Key_Spawn_Lid_Gifts)

    void First_Frame() override { Set_Working(false); }
    void On_Button_OnClick(Type_Button_Maker) override { Start_Machine(); }
    bool Is_Running() const override { return m_Run.Is_Running(); }
    void Start_Machine();

private:
    Routine Make_Present();
    Routine Give_Alarm();
    bool Prepare_Present();
    void Set_Working(bool is_on);
    Until Carry(Node& wrapper, Vec2 to);

    Ref<Base_Object> m_Obj_Toy, m_Obj_Gift; ///< what is on its way
    Vec2 m_Pos_End_Gift;
    Routine_Handle m_Run;
    Sound_Source m_AudioSource;
    Tween m_Tween_Carry;
};
