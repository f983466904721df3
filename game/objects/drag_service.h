#pragma once
#include "game/objects/base_object.h"
#include "game/objects/drop_types.h"

/// What things ask of the drag engine, which overrides all of it. Without one, nothing is in the player's hand and things
/// stay where they land.
class Drag_Service
{
public:
    static Drag_Service& Get()
    {
        static Drag_Service none;
        return s_Instance ? *s_Instance : none;
    }
    static void Set(Drag_Service* service) { s_Instance = service; }
    virtual ~Drag_Service() = default;

    virtual Base_Object* Get_Target_Start_Move() const { return nullptr; }             ///< in the player's hand
    virtual Base_Object* Get_Parent_Start_Move() const { return nullptr; }             ///< where that came from
    virtual Vec2 Get_Pos_Mouse() const { return {}; } ///< the finger in the world, also after it has gone
    virtual Vec2 Get_Pos_Start_Move_Build_House() const { return {}; }

    virtual void Set_Is_Lock_Move_Obj_When_Prepare_Change_Scene(bool = true) {} ///< the room is being left: nothing can be taken any more

    /// Finds where the object belongs that is let go here, and sends it there.
    virtual void Check_Target_Drop_Move_When_On_Mouse_Up(Base_Object& /*moved*/, const Let_Go& = {}) {}
    virtual void Get_Target_Drop_Move_And_Move(Base_Object& /*moved*/) {}
    /// After a straight fall: does the holder have a better place for it, and the way there.
    virtual bool Must_Fly(Base_Object& /*moved*/, Base_Object& /*holder*/) { return false; }
    virtual void Set_Auto_Move_Object(Base_Object& /*moved*/, Base_Object& /*holder*/, Base_Object* /*old_holder*/) {}

private:
    static inline Drag_Service* s_Instance = nullptr;
};
