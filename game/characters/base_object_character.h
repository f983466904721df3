#pragma once
#include "game/objects/movables/base_object_move.h"

class Tile_Character;

/// Somebody, as the drag engine and the furniture see them: a thing that is carried, stands, sits and lies. What they do
/// with their body is Tile_Character's.
class Base_Object_Character : public Base_Object_Move
{
public:
    Tile_Character& Get_Tile_Character() const;

    void Create() override;
    void Create_Data_Sub_Base() override;

    void Play_Anim_Character(Type_Anim_Character anim) override;
    Type_Anim_Character Get_Type_Anim_Character() const override;
    void End_Auto_Move(Type_Anim_Character anim) override;
    void End_Drop() override;
    void Action_After_Auto_Move_Character() override;

    bool Change_Clothes(Base_Object& garment) override;
    void Move_Object_To_Hand(Base_Object& object) override;
    bool Check_Drop_Object_Above_Character(const Base_Object& object) const override;
    void Set_Is_Lock_Drag_Real(bool lock, bool is_force_check_again) override;
    void Save_Data_Include_Children() override;
    bool Get_Is_Has_Object_In_Child(uint32_t id) const override;
    void Set_Sorting_Layer_Name(std::string_view layer) override;

    std::optional<Type_Body> Get_Type_Body() const override;
    float Get_Scale_World() const override;
    Vec2 Get_Pos_Sit() const override;
    Mark Get_Position_Auto_Move_Special() const override; ///< the seat of their trousers

private:
    void Make_Room_On_Seat();
};
