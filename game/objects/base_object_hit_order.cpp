#include "game/objects/base_object.h"
#include "game/objects/sorting_layer.h"

// The numbers by which the drag engine finds what is in front. They look alike, but each comparison needs its own.

/// What the player holds is never under the finger.
static constexpr int Behind_All = -1000;

int Base_Object::Get_Order_Layer_Sprite() const { return m_Sprite ? m_Sprite->Order() : 0; }
int Base_Object::Get_Order_Sprite_Top() const { return m_Sprite_Top ? m_Sprite_Top->Order() : Get_Order_Layer_Sprite(); }
int Base_Object::Get_Order_Sorting_Group() const
{
    return m_Sorting_Group_Sprite ? m_Sorting_Group_Sprite->Order() : Get_Order_Layer_Sprite();
}

int Base_Object::Get_Order_In_Layer_2(bool is_check_sorting_group, bool is_from_parent, bool has_door) const
{
    if (!m_Sprite || !is_check_sorting_group) return Get_Order_Layer_Sprite();
    Sorting_Group* group = m_Sorting_Group_Sprite.Get();
    if (is_from_parent) {
        Base_Object* holder = Get_Obj_Parent();
        group = holder && holder->Get_Wrapper() ? holder->Get_Wrapper()->Get_Component<Sorting_Group>() : nullptr;
    }
    if (!group) return m_Sprite->Order();
    return is_from_parent && has_door ? group->Order() : group->Order() + m_Sprite->Order();
}

int Base_Object::Get_Order_In_Layer(bool is_check_sorting_group, bool is_include_sorting_in_sorting_group) const
{
    Base_Object* holder = m_Sprite && is_check_sorting_group ? Get_Obj_Parent() : nullptr;
    if (!holder || !holder->m_Is_Has_Children) return Get_Order_Layer_Sprite();
    return is_include_sorting_in_sorting_group ? holder->Get_Order_In_Layer_2(true, true, false) : holder->Get_Order_For_Child();
}

int Base_Object::Get_Order_In_Layer(bool is_check_sorting_group, bool is_include_sorting_in_sorting_group, bool has_door) const
{
    Base_Object* holder = m_Sprite && is_check_sorting_group ? Get_Obj_Parent() : nullptr;
    if (!holder || !holder->m_Is_Has_Children) return Get_Order_Layer_Sprite();
    if (has_door || is_include_sorting_in_sorting_group) return holder->Get_Order_In_Layer_2(true, true, has_door);
    return holder->Get_Order_Sorting_Group();
}

int Base_Object::Get_Order_For_Child() const { return Get_Order_Sorting_Group(); }
int Base_Object::Get_Sorting_Layer_Filter_1(uint32_t id_start_move) const { return Get_Sorting_Layer(id_start_move); }

int Base_Object::Get_Sorting_Layer(uint32_t id_start_move) const
{
    if (id_start_move == Get_Id()) return Behind_All;
    return m_Sprite ? m_Sprite->Layer() : 0;
}

float Base_Object::Get_Pos_Z_Check_Order(bool is_force_update_z, bool is_include_sorting_group) const
{
    if (!m_Sprite) return Get_Node().Depth();
    if (Base_Object* holder = Get_Obj_Parent(); is_include_sorting_group && holder && holder->Get_Has_Sorting_Group())
        return holder->Get_Pos_Z_Check_Order(is_force_update_z, true);
    float depth = m_Sprite->Get_Node().Depth();
    return is_force_update_z ? depth + Convert_Z_Sorting_Layer(m_Sprite->Layer()) : depth;
}
