#pragma once
#include "game/objects/movables/drag_drop_check_object.h"

/// Folded while it lies, open while it is carried, held by somebody or hung up: a towel.
class Multi_State_Drag_Drop_Check_Object : public Drag_Drop_Check_Object
{
public:
    std::string m_Sound_Name = "Cloth"; ///< of a tap, which changes nothing

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Sound_Name)

    void On_Item_Click() override;
    void Init_Create_Data() override { Check_State(); }
    void End_Drop(Base_Object*) override { Check_State(); }
    void Action_After_Automove() override { Check_State(); }
    void End_Move_Out_Recycle_Bin() override { Check_State(); }

protected:
    void Play_Holding_Event() override { Set_Is_Open(true); }
    void Play_Drop_Event() override; ///< on its way somewhere it stays open until it is there
    virtual void Set_Is_Open(bool is_Open);

private:
    void Check_State();
};
