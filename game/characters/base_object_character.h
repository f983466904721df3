#pragma once
#include "game/objects/movables/base_object_move.h"

class Tile_Character;

/// Somebody, as the drag engine and the furniture see them: a thing that is carried, stands, sits and lies. What they do
/// with their body is Tile_Character's.
class Base_Object_Character : public Base_Object_Move
{
public:
    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Is_Object_Move, Type_Base_Object::Is_Character}; }
    Tile_Character& Get_Tile_Character() const;
    Person* Get_Person() const override;

    void Create() override;
    void Create_Data_Sub_Base() override;

    void End_Auto_Move(Type_Anim_Character anim) override;
    void End_Drop() override;

    Vec2 Get_Pos_Sit() const override;
    Mark Get_Position_Auto_Move_Special() const override; ///< the seat of their trousers

private:
    void Make_Room_On_Seat();
};
