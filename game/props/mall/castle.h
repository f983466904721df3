#pragma once
#include "game/core/store_keys.h"
#include "game/objects/doors/door_anim_click.h"
#include "game/objects/taps/light_on_click.h"
#include "game/props/shared/machines/machine_slot.h"

class Castle_Manager;

/// Something of the castle that opens and shuts when the castle lets it.
class Castle_Part : public Door_Anim_Click
{
public:
    Ref<Castle_Manager> m_Castle;

    void On_Item_Click() override;
};

/// Its lamp, whose glow is seen only while the curtains are up.
class Castle_Light : public Light_OnClick
{
public:
    Ref<Castle_Manager> m_Castle;

    void On_Ready_Update_UI(bool is_from_click) override;
};

/// A toy castle whose gate is locked until the moon and both stars lie in their hollows. From then on gate and curtains
/// open and shut.
class Castle_Manager : public Object_Companion, public Slot_Owner
{
public:
    Ref<Castle_Part> cua_lau_dai, rig_Khoa_Cua_Lau_Dai;  ///< the gate and its lock
    Ref<Castle_Part> rem_Trong, rem_Ngoai, day_keo_rem;  ///< both curtains and their cord: they move together
    Ref<Castle_Light> m_Obj_Light_Castle;
    Ref<Base_Object> m_Room;                             ///< behind the gate
    std::vector<Ref<Node>> m_Glows;                      ///< behind what lies in the hollows
    std::string m_Sound_Name_Place_Key;

    CONTENT_FIELDS(Object_Companion, cua_lau_dai, rig_Khoa_Cua_Lau_Dai, rem_Trong, rem_Ngoai, day_keo_rem, m_Obj_Light_Castle, m_Room,
                   m_Glows, m_Sound_Name_Place_Key)

    void Each_Remembered(Thing_Memory& memory) override
    {
        memory.Data_Int(Type_Sub_Data_Int::Mission_Open_Door_Castle_Mall_T2, m_Is_Unlocked);
    }
    void First_Frame() override;
    void Slot_Changed() override;
    void On_Part_Click(Castle_Part& part);
    void Show_Light();

private:
    void Show();
    void Action_Complete_Mission_Open_Door();
    void Open_Door();
    void On_Click_Rem();

    int m_Is_Unlocked = 0; ///< 1: for good
    bool m_Is_Room_Ready = false;
    Tween m_Delay_Open_Gate;
};
