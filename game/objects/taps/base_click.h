#pragma once
#include "engine/draw/particles.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

void Refuse(Base_Object& object); ///< it clicks and shakes its head: it can't

/// Makes a thing act when it is tapped: On and Off take turns, its picture follows, the room remembers it.
class Base_Click : public Object_Companion
{
public:
    bool m_Is_Skip_Save_Data = false;             ///< the room forgets it
    bool m_Is_Allow_Click_In_Mode_Build = false;
    std::optional<Status_Object> m_Status_Object_Default; ///< without a record; else On
    std::vector<Ref<Base_Object>> m_All_Object_Connects;  ///< follow every tap
    float m_Time_Lock_Click = 0.25f;
    std::string m_Effect; ///< flies up when it is tapped; from something that runs or plays for as long as that does
    Mark m_Pos_Effect;    ///< from there; else from its middle
    Content_Event m_OnClick;

    CONTENT_FIELDS(Object_Companion, m_Is_Skip_Save_Data, m_Is_Allow_Click_In_Mode_Build, m_Status_Object_Default, m_All_Object_Connects,
                   m_Time_Lock_Click, m_Effect, m_Pos_Effect, m_OnClick)
    CONTENT_OPERATIONS(Base_Click, Object_Companion, Force_Item_Click)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void On_Item_Click() override;
    void Set_Data(const Model_Key_Object& key) override;
    void First_Frame() override;
    /// Shows the state. `is_from_click`: it has just changed, so it may be heard and moves; else it is restored.
    virtual void On_Ready_Update_UI(bool is_from_click);

    /// A tap without its conditions.
    void Force_Item_Click();
    void Set_Skip_Click(float seconds); ///< taps don't count for so long
    /// From outside; stored like a tap's.
    void Set_Status_Object(Status_Object status, bool is_stored = true);
    virtual void Play_Anim_By_Mission() {} ///< somebody who wished for it has got it: it shows what it can do
    Status_Object Get_Status() const { return m_Status_Object; }
    Status_Object Get_First_Status() const { return m_Status_Object_Default.value_or(Status_Object::On); }
    std::optional<bool> Get_Is_Open() const override { return m_Status_Object == Status_Object::On; }

protected:
    virtual Status_Object Next_Status() const;
    /// A button goes down and clicks; taps right after this one don't count.
    void Press(const std::string& sound = "Button_Click");
    void Update_Status_Lock_Click() { Set_Skip_Click(m_Time_Lock_Click); } ///< taps right after this one don't count
    void Save_Data_Status();
    Particles* Start_Effect(bool is_from_click = true); ///< what is only restored has no bursts; null: none
    void Stop_Effect();

    bool m_Is_Lock_Clicks = false;

private:
    void Notify_Status_Object_Connect();

    Status_Object m_Status_Object = Status_Object::Off;
    bool m_Is_Set_Data = false;
    Tween m_Tween_Lock_Click;
    Ref<Particles> m_Shown_Effect;
};
