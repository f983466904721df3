#pragma once
#include "engine/time/tween.h"
#include "game/objects/taps/base_click.h"

/// A lift in the stage: a tap sends it up with whoever stands on it, and down again; when somebody leaves it goes up with
/// those who stay, or down by itself.
class Moving_Platform_Controller : public Base_Click
{
public:
    Moving_Platform_Controller() { m_Status_Object_Default = Status_Object::Off; }
    Mark m_Start_Pos, m_End_Pos; ///< low and high
    Ref<Node> m_Platform;        ///< its picture
    std::string m_Sound_Name = "Stage_Lift";

    CONTENT_FIELDS(Base_Click, m_Start_Pos, m_End_Pos, m_Platform, m_Sound_Name)

    void On_Ready_Update_UI(bool is_from_click) override;
    void Child_Lifted(Base_Object&) override { Check_Auto_Move(); }
    void Child_Landed(Base_Object& child) override { Stand_On_It(child); }

private:
    void Set_Height(float height);
    void Check_Auto_Move();
    void Stand_On_It(Base_Object& child);
    float m_Height = 0;
    Tween m_Tween_Move, m_Tween_Empty;
};
