#pragma once
#include "game/core/singleton.h"
#include "game/objects/object_companion.h"

NAMED_ENUM(Type_Obj_Build, Move, Static)
NAMED_ENUM(Type_Area_Build, None = -1, All, Floor, Wall, Carpet, Lamp, All_And_Wall, Curtain)

/// Beside a piece of a house that the player builds: how it may be placed.
class Info_Build_Object : public Object_Companion
{
public:
    Type_Obj_Build m_Type_Obj_Build = Type_Obj_Build::Move;
    Type_Area_Build m_Type_Arae_Build = Type_Area_Build::None;
    bool m_Is_In_Custom_House = false, m_Is_Deleting = false;

    CONTENT_FIELDS(Object_Companion, m_Type_Obj_Build, m_Type_Arae_Build, m_Is_In_Custom_House)

    /// On walls, in lamps and curtains the newest piece is in front, wherever it hangs.
    bool Check_Is_Sorting_Order_By_Spawn() const
    {
        using enum Type_Area_Build;
        return m_Type_Arae_Build == Wall || m_Type_Arae_Build == Carpet || m_Type_Arae_Build == Lamp || m_Type_Arae_Build == Curtain;
    }
    bool Get_Is_Static_In_Spawn_Order() const
    {
        return m_Type_Obj_Build == Type_Obj_Build::Static && Check_Is_Sorting_Order_By_Spawn();
    }
    /// The order that it has on a holder of this kind, whatever it is told.
    virtual std::optional<int> Get_Order_Override(Type_Object /*holder*/) const { return {}; }
    virtual void Check_Valid_Move(bool /*is_From_On_Mouse_Up*/) {} ///< finds out and shows whether it may stand there
    virtual bool Get_Is_Valid_Move_Bool() const { return true; } ///< it may stay where it is
    virtual void Set_Data_Flip(bool /*is_Flip*/) {}
    virtual void Start_Spawn_Item_In_Child() {}
};

/// Only houses that the player builds have one.
class Build_House_Manager : public Singleton<Build_House_Manager>
{
public:
    bool m_Is_In_Build_House = false; ///< it is being furnished now

    static bool Get_Is_In_Build_House() { return Instance && Instance->m_Is_In_Build_House; }
    virtual int Get_Order_In_Wall(Type_Area_Build) const { return 1; }          ///< in front of all that hangs there
    virtual float Get_Max_Y_Character_When_Destroy() const { return -1; }
    virtual void Set_Lock_Click_Tick(float /*seconds*/) {} ///< the button that ends building
    virtual Node* Get_Btn_Delete() const { return nullptr; }

    // A piece that the player lets go. True when that settled it:
    virtual bool Check_Is_Skip_On_Mouse_Up(Base_Object&) { return false; } ///< it was thrown away, or can't stay there
    virtual bool Drop_Static_Build(Base_Object&, Base_Object* /*old_Holder*/) { return false; } ///< a fixed piece stays
};
