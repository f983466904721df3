#include "game/characters/base_object_character.h"

#include "game/characters/people_in_room.h"
#include "game/characters/tile_character.h"

REGISTER_COMPONENT(Base_Object_Character)

Tile_Character& Base_Object_Character::Get_Tile_Character() const { return *Get_Component<Tile_Character>(); }

void Base_Object_Character::Create()
{
    // Nothing to see: its place in the order is that of the group in which body and held things are drawn.
    m_Sprite = Node::New("Order", &Get_Node()).Add<Sprite>();
    Set_Sorting_Order_Sprite(1);
    m_Is_Lock_Sorting_Group = true;
}

void Base_Object_Character::Create_Data_Sub_Base()
{
    Base_Object_Move::Create_Data_Sub_Base();
    Get_Tile_Character().Create_Data();
}

// ---- what moves them ends in what they do ----

void Base_Object_Character::Play_Anim_Character(Type_Anim_Character anim) { Get_Tile_Character().Play_Anim_Character(anim); }
Type_Anim_Character Base_Object_Character::Get_Type_Anim_Character() const { return Get_Tile_Character().Get_Curr_Anim(); }

void Base_Object_Character::End_Auto_Move(Type_Anim_Character anim)
{
    Base_Object_Move::End_Auto_Move(anim);
    using enum Type_Anim_Character;
    if (anim == Swim_Idle || anim == Put_Down) anim = Check_Is_Inside_Pool() ? Swim_Idle : Put_Down;
    if (anim == Sit) {
        anim = Idle_To_Sit;
        Make_Room_On_Seat();
    }
    Play_Anim_Character(anim);
}

/// Cushions and toys that lie where somebody sits down hop to the back of the seat, or they would hide the newcomer.
void Base_Object_Character::Make_Room_On_Seat()
{
    Base_Object* seat = Get_Obj_Parent();
    if (!seat || !seat->m_Collider_Can_Move) return;
    float back = seat->m_Collider_Can_Move->Bounds().max.y;
    for (Base_Object* other : seat->Get_Children()) {
        bool is_in_the_way = Get_Pos_Top_Right().x > other->Get_Pos_Bottom_Left().x &&
                             Get_Pos_Bottom_Left().x < other->Get_Pos_Top_Right().x;
        Vec2 foot = other->Get_Pos_Foot();
        if (!is_in_the_way || other->Get_Is_Character() || foot.y >= back) continue;
        other->Get_Node().Set_Depth(back);
        other->Move_And_Save_Data(Vec2{foot.x, back} + other->Get_Foot_To_Wrapper(), 0.12f, true);
    }
}

void Base_Object_Character::End_Drop()
{
    Play_Anim_Character(Check_Is_Inside_Pool() ? Type_Anim_Character::Swim_Idle : Type_Anim_Character::Idle);
}

void Base_Object_Character::Action_After_Auto_Move_Character() { Play_Anim_Character(Type_Anim_Character::Idle); }

/// Of people who stand together it is meant for the one whose body it is nearest to.
bool Base_Object_Character::Change_Clothes(Base_Object& garment)
{
    Type_Object kind = garment.Get_Curr_Type_Object();
    Vec2 point = garment.Get_Pos_Center_Raycast();
    Tile_Character* person = People_In_Room::Instance ? People_In_Room::Instance->Get_Character_Nearest(kind, point) : nullptr;
    if (!person || !person->Check_Can_Change_Clothes(kind, point)) return false;
    person->Change_Clothes(garment);
    return true;
}

// ---- their hands ----

void Base_Object_Character::Move_Object_To_Hand(Base_Object& object) { Get_Tile_Character().Move_Object_To_Hand(object); }

bool Base_Object_Character::Check_Drop_Object_Above_Character(const Base_Object& object) const
{
    return Get_Tile_Character().Check_Drop_Object_Above_Character(object);
}

void Base_Object_Character::Set_Is_Lock_Drag_Real(bool lock, bool is_force_check_again)
{
    Base_Object_Move::Set_Is_Lock_Drag_Real(lock, is_force_check_again);
    for (Base_Object* held : Get_Tile_Character().Get_All_In_Hand()) held->Set_Is_Lock_Drag_Real(lock, is_force_check_again);
}

void Base_Object_Character::Save_Data_Include_Children()
{
    Base_Object_Move::Save_Data_Include_Children();
    for (Base_Object* held : Get_Tile_Character().Get_All_In_Hand()) held->Save_Data_Include_Children();
}

bool Base_Object_Character::Get_Is_Has_Object_In_Child(uint32_t id) const
{
    return std::ranges::any_of(Get_Tile_Character().Get_All_In_Hand(),
                               [id](Base_Object* held) { return held->Get_Id() == id || held->Get_Is_Has_Object_In_Child(id); });
}

void Base_Object_Character::Set_Sorting_Layer_Name(std::string_view layer)
{
    Base_Object_Move::Set_Sorting_Layer_Name(layer);
    for (Base_Object* held : Get_Tile_Character().Get_All_In_Hand()) held->Set_Sorting_Layer_Name(layer);
}

// ---- their shape ----

std::optional<Type_Body> Base_Object_Character::Get_Type_Body() const { return Get_Tile_Character().Get_Type_Body(); }

float Base_Object_Character::Get_Scale_World() const { return Get_Tile_Character().Get_Scale_Character_World(); }
Vec2 Base_Object_Character::Get_Pos_Sit() const { return Get_Tile_Character().m_Pos_Sit.Position(); }
Mark Base_Object_Character::Get_Position_Auto_Move_Special() const { return Get_Tile_Character().m_Pos_Sit; }
