#include "game/objects/object_companion.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_surface.h"
#include "game/objects/objects_in_room.h"
#include "game/objects/part_of_anim_character.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"

// ---- the record ----

void Base_Object::Save_Data()
{
    Data_Manager* room = Data_Manager::Instance.Get();
    if (!room || m_Is_Deleted || !Get_Wrapper()) return;

    Model_Tile_Object& record = m_Model_Tile_Object;
    Base_Object* holder = Get_Obj_Parent();
    // In the player's hand and on its way through the air it hangs in no holder: its old or next place stays recorded.
    if (holder || !record.m_Type_Object_Parent) {
        Vec2 place = m_Motion->Get_Rest_Place().value_or(Get_Wrapper()->Local_Position());
        record.m_Posision = {place.x, place.y, 0};
        if (m_Sprite) {
            record.m_Sorting_Layer = Get_Sorting_Layer_Name();
            record.m_Order_In_Layer = m_Sprite->Order();
        }
        if (holder && !Get_Is_Door()) record.m_Type_Object_Parent = holder->Get_Key();
    }
    Node& node = Get_Node();
    record.m_Scale = {node.Local_Scale().x, node.Local_Scale().y, 1};
    record.m_Rotation = {0, node.Local_Turn(), node.Local_Angle()};
    record.m_Id_Color = room->Get_Object_Color(record);
    record.m_Status_Object = room->Get_Status_Object(record);
    room->Save_Model_Tile_Object(record, record);
}

void Base_Object::Save_Data_Include_Children()
{
    Save_Data();
    for (Base_Object* object : Get_All_In_It())
        if (object->m_Is_Real_Data_Load_Done) object->Save_Data_Include_Children(); // else it still has to read its record
}

void Base_Object::Save_Data(Base_Object* target, Base_Object* old_holder)
{
    if (old_holder) old_holder->Contents_Changed();
    if (target) {
        target->Contents_Changed();
        if (target->Get_Curr_Type_Object() != Kinds::Bus) Set_Model_Parent(target->Get_Key());
    }
    Save_Data_Include_Children();
    if (target) target->Save_Data();
    if (old_holder) old_holder->Save_Data();
}

Status_Object Base_Object::Get_Status_Object() const
{
    return Data_Manager::Instance ? Data_Manager::Instance->Get_Status_Object(Get_Key()) : Status_Object::On;
}

void Base_Object::Set_Status_Object(Status_Object status)
{
    if (Data_Manager::Instance) Data_Manager::Instance->Set_Status_Object(Get_Key(), status, Data_Manager::Remember::Yes);
}

// ---- the holder ----

Base_Object* Base_Object::Get_Obj_Parent() const
{
    Node* wrapper = Get_Wrapper();
    Node* inside = wrapper ? wrapper->Parent() : nullptr; // the holder's m_Holder_Children, or a hand
    if (!inside) return nullptr;
    Node* above = inside->Parent();
    if (above)
        if (auto* holder = above->Get_Component<Base_Object>()) return holder;
    if (above && above->Parent() && inside->m_Name == "Obj_Empty")
        if (auto* holder = above->Parent()->Get_Component<Base_Object>()) return holder;
    auto* hand = inside->Get_Component<Part_Of_Anim_Character>();
    return hand ? hand->m_Character.Get() : nullptr;
}

Part_Of_Anim_Character* Base_Object::Get_Part_Of_Anim_Character() const
{
    Node* wrapper = Get_Wrapper();
    return wrapper && wrapper->Parent() ? wrapper->Parent()->Get_Component<Part_Of_Anim_Character>() : nullptr;
}

Base_Object* Base_Object::Check_Is_Hand_Character() const
{
    for (const Base_Object* object = this; object; object = object->Get_Obj_Parent()) {
        if (auto* hand = object->Get_Part_Of_Anim_Character()) return hand->m_Character.Get();
        if (object != this && object->Get_Is_Character()) return const_cast<Base_Object*>(object);
    }
    return nullptr;
}

void Base_Object::Re_Check_Flip_Obj()
{
    Base_Object* holder = Get_Obj_Parent();
    bool is_holder_flipped = holder && holder->m_Model_Tile_Object.m_Is_Flip;
    Get_Wrapper()->Set_Local_Turn(m_Model_Tile_Object.m_Is_Flip == is_holder_flipped ? 0 : 180);
}

/// Under another node at the same place. Its own scale and angle stay its own, also when a holder is just being carried
/// and larger than usual.
void Base_Object::Hang_Under(Node* parent)
{
    Node& wrapper = *Get_Wrapper();
    Vec2 scale = wrapper.Local_Scale();
    float angle = wrapper.Local_Angle();
    wrapper.Set_Parent(parent);
    wrapper.Set_Local_Scale(scale);
    wrapper.Set_Local_Angle(angle);
    Re_Check_Flip_Obj();
    wrapper.Set_Local_Depth(0);
}

void Base_Object::Join_Holder(Base_Object& holder)
{
    if (Base_Object* before = Get_Obj_Parent()) before->Contents_Changed();
    if (holder.m_Holder_Children) {
        Vec2 place = Get_Place_At_Rest(holder, Get_Wrapper()->Position());
        Hang_Under(holder.m_Holder_Children.Get());
        Get_Wrapper()->Set_Local_Position(place);
    }
    Link_To(holder);
    holder.Contents_Changed();
    Set_Order_In_Layer_V2(holder.Get_Sorting_Layer_Name(), holder.Get_Order_Layer_Sprite() + 1);
}

/// Both records say where it belongs.
void Base_Object::Link_To(Base_Object& holder)
{
    if (m_Is_Deleted) return; // let go while somebody ate it
    holder.Add_Children(Get_Key());
    holder.Save_Data();
    if (holder.Get_Curr_Type_Object() != Kinds::Bus && !Get_Is_Door()) Set_Model_Parent(holder.Get_Key());
}

/// Characters keep no list: what they hold is remembered with them.
void Base_Object::Add_Children(const Model_Key_Object& key)
{
    if (Get_Is_Character()) return;
    Data_Manager* room = Data_Manager::Instance.Get();
    if (room && room->Check_Contain_Key(key)) room->Check_And_Clear_Key_Wrong(key, Get_Key());
    m_Model_Tile_Object.Add_Children(To_Text(key));
}

void Base_Object::Remove_Children(const Model_Key_Object& key)
{
    if (Get_Is_Character()) return;
    Data_Manager* room = Data_Manager::Instance.Get();
    if (room && room->Check_Contain_Key(key)) room->Check_And_Clear_Key_Wrong(key);
    m_Model_Tile_Object.Remove_Children(To_Text(key));
}

// ---- recycle bin ----

bool Base_Object::Get_Is_In_Recycle_Bin() const
{
    return m_Motion->Get_Is_In_Recycle_Bin() && !(m_Is_Has_Children && Get_Has_Character_In_Child_2());
}

// ---- delete ----

void Base_Object::On_Destroy_Object()
{
    if (m_Is_Deleted) return;
    // First of all: a holder that lost a child saves itself, and that would bring its record back.
    m_Is_Deleted = true;
    for (Object_Companion* companion : Get_Companions()) Guarded("companion of a deleted object", [&] { companion->Object_Deleted(); });
    for (Base_Object* object : Get_All_In_It(Which::All)) Guarded("delete what is in it", [&] { object->On_Destroy_Object(); });

    Model_Key_Object key = Get_Key();
    auto& remembered = m_Model_Tile_Object.m_Type_Object_Parent; // while it is dragged it hangs in no holder
    for (Base_Object* holder : {Get_Obj_Parent(), remembered ? Objects_In_Room::Find(*remembered) : nullptr})
        if (holder) {
            holder->Remove_Children(key);
            holder->Save_Data();
        }
    if (Data_Manager::Instance) Data_Manager::Instance->Remove_Key_Data(key);
    DataSaved_Object::Clear_Data_Object(key);
    On_Destroy();
}

void Base_Object::On_Destroy()
{
    Base_Object* holder = Get_Obj_Parent();
    (Get_Wrapper() ? *Get_Wrapper() : Get_Node()).Destroy();
    if (holder) holder->Contents_Changed();
}

void Base_Object::Destroy()
{
    if (m_Counted_In && !Get_Is_Character()) m_Counted_In->Decrease_Object_Loaded();
    Objects_In_Room::Forget(*this);
}
