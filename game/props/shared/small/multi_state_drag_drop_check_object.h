#pragma once
#include "game/objects/movables/drag_drop_check_object.h"

/// Folded while it lies, open while it is carried or held by somebody, and hanging on its hook: a towel.
class Multi_State_Drag_Drop_Check_Object : public Drag_Drop_Check_Object
{
public:
    std::string m_Sound_Name = "Cloth"; ///< of a tap, which changes nothing

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Sound_Name)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void On_Item_Click() override;
    void Init_Create_Data() override { Check_State(); }
    void End_Drop(Base_Object*) override { Check_State(); }
    void Action_After_Automove() override { Check_State(); }
    void End_Move_Out_Recycle_Bin() override { Check_State(); }

protected:
    enum class State { Lies, Is_Held, Hangs };

    void Play_Holding_Event() override; ///< on its hook it hangs until it is taken off
    void Play_Moving_Event() override { Set_State(State::Is_Held); }
    void Play_Drop_Event() override; ///< on its way somewhere it stays open until it is there
    virtual void Set_State(State state);

private:
    State Get_State() const;
    void Check_State() { Set_State(Get_State()); }
};
