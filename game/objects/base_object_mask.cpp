#include "engine/draw/mask.h"
#include "game/objects/base_object_move_water.h"
#include "game/objects/drag_service.h"

bool Base_Object::Check_All_Parent_Has_Mask() const
{
    for (Base_Object* holder = Get_Obj_Parent(); holder; holder = holder->Get_Obj_Parent())
        if (holder->m_Is_Using_Mask) return true;
    return false;
}

void Base_Object::Check_Active_Mask() { Set_On_Active_Mask(Check_All_Parent_Has_Mask(), Get_Is_Static_Object()); }

void Base_Object::Set_On_Active_Mask(bool is_Active, bool is_From_Static_Obj)
{
    Base_Object* in_Hand = Drag_Service::Get().Get_Target_Start_Move();
    if (in_Hand && in_Hand != this && is_From_Static_Obj && Check_All_Parent_Has_Mask()) is_Active = true;

    auto apply = [is_Active](Renderable* picture) {
        if (!picture || dynamic_cast<Sorting_Group*>(picture) || dynamic_cast<Mask*>(picture)) return;
        picture->Set_Masking(is_Active ? Masking::Inside : Masking::None);
    };
    for (Node* part : Get_Node().Children()) apply(part->Get_Component<Renderable>());
    for (Renderable* picture : Get_Pictures_In_Order()) apply(picture);
    for (Object_Companion* companion : Get_Companions()) companion->Set_Active_Mask(is_Active);

    for (Base_Object* object : Get_All_In_It()) object->Set_On_Active_Mask(is_Active || m_Is_Using_Mask, is_From_Static_Obj);
}

// ---- water ----

void Base_Object::Check_Hand_Character()
{
    if (Get_Is_Character()) {
        if (is_Check_Hand) return;
        is_Check_Hand = true;
        m_Tween_Check_Hand = Call_Later(*this, 0.125f, [this] { is_Check_Hand = false; });
        Check_Object_In_Hand_Inside_Pool();
    }
    Base_Object* holder = Get_Obj_Parent();
    if (m_Is_Has_Children_In_Water || !holder || !Check_Is_In_Water(holder->Get_Curr_Type_Object())) return;
    auto children = Get_Children(Which::All);
    for (size_t i = children.size(); i-- > 0;) Hand_Over_To_Water(*children[i], *holder);
}

/// A container that is put into water gives what it holds to the water, a little below itself.
void Base_Object::Hand_Over_To_Water(Base_Object& child, Base_Object& water)
{
    float depth = std::abs(Get_Min_Y() - child.Get_Min_Y());
    Remove_Children(child.Get_Key());
    if (water.Get_Is_Overlap_Bound(child.m_Type_Base_Object, child.Get_Pos_Top_Right(),
                                   child.Get_Pos_Top_Right_Move(water.m_Type_Base_Object), child.Get_Pos_Bottom_Left(), true, false))
        return Drag_Service::Get().Auto_Move_Obj_To_Inside_Pool(child, water, this);

    child.Join_Holder(water);
    Node& wrapper = *child.Get_Wrapper();
    wrapper.Set_Local_Angle(0);
    child.m_Rest_Place = wrapper.Local_Position() - Vec2{0, 2 * depth};
    child.Save_Data();
    child.m_Tween_Move_And_Save_Directly =
        Move_Local_Y(wrapper, child.m_Rest_Place->y, 0.25f, {.ease = Ease::Linear, .on_complete = [&child] {
                         child.m_Rest_Place.reset();
                         child.Re_Update_Layer_V2(false);
                         child.Save_Data();
                         child.Update_Mask_Water();
                         child.Play_Anim_Drop_Water();
                         Base_Object* pool = child.Get_Obj_Parent();
                         if (pool && child.Get_Is_Living_Under_Water())
                             Drag_Service::Get().Move_Object_Into_Seabed(child, *pool, pool->Get_Obj_Parent());
                     }});
}

void Base_Object::Update_Mask_Water()
{
    if (m_Base_Object_Move_Water) m_Base_Object_Move_Water->Update_Mask_Water(true);
}

void Base_Object::Play_Anim_Drop_Water()
{
    if (Check_Parent_Inside_Pool()) m_Base_Object_Move_Water->Play_Anim_Drop_Water();
}

bool Base_Object::Get_Is_Living_Under_Water() const
{
    return m_Base_Object_Move_Water && m_Base_Object_Move_Water->m_Is_Under_Water;
}

// ---- for variants that turn ----

void Base_Object::Update_Status_Hold()
{
    m_Tween_Move_And_Save_X.Kill();
    m_Tween_Move_And_Save_Y.Kill();
    m_Rest_Place.reset();
}
