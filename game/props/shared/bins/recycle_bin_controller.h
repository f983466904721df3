#pragma once
#include "engine/time/tween.h"
#include "game/objects/recycle_bin.h"
#include "game/objects/taps/base_click.h"

/// Takes what is let go above its mouth while its lid is open, and gives it back, the last first. A coloured one takes
/// only what belongs into it.
class Recycle_Bin_Controller : public Recycle_Bin
{
public:
    Type_Recycle_Bin m_Type_Recycle_Bin = Type_Recycle_Bin::Normal;
    Mark m_Pos_Move_Object;                  ///< where things go in and come out
    Mark m_Pos_Move_Out;                     ///< where they come to lie again

    CONTENT_FIELDS(Recycle_Bin, m_Type_Recycle_Bin, m_Pos_Move_Object, m_Pos_Move_Out)

    Vec2 Get_Pos_Move_Object() const override { return m_Pos_Move_Object.Position(); }
    void Add_Object_To_Recycle_Bin(Base_Object& object) override;
    void Remove_Object_Out_Recycle_Bin();
    bool Get_Is_Empty() const { return m_All_Object_In_Recycle_Bin.empty(); }

private:
    std::vector<Ref<Base_Object>> m_All_Object_In_Recycle_Bin;
};

/// Notices during a drag that something is held above the bin's mouth.
class Recycle_Bin_Collision : public Object_Companion
{
public:
    Ref<Outline> m_Collider;

    CONTENT_FIELDS(Object_Companion, m_Collider)

    void First_Frame() override;
    void Disable() override { m_Tween_Loop_Check_Object_Inside_Bin.Kill(); }
    bool Check_Is_Correct_Trash(const Base_Object& object) const; ///< it may go into this bin

private:
    void Check();
    bool Check_Inside_Collider(const Base_Object& object) const;
    Tween m_Tween_Loop_Check_Object_Inside_Bin;
};

/// A tap gives something back, or moves the lid.
class Recycle_Bin_Click : public Base_Click
{
public:
    Recycle_Bin_Click() { m_Status_Object_Default = Status_Object::Off; }
    bool m_Is_Lock_lid = false; ///< it has none: always open

    CONTENT_FIELDS(Base_Click, m_Is_Lock_lid)

    void Set_Data(const Model_Key_Object& key) override;
    void On_Item_Click() override;
};

class Base_Object_Recycle_Bin : public Base_Object
{
public:
    bool Get_Is_Recycle_Bin() const override;
};
