#include "game/objects/object_companion.h"
#include "game/objects/built_house.h"
#include "game/objects/object_motion.h"
#include "game/objects/drag_service.h"
#include "game/objects/object_template.h"
#include "game/objects/objects_in_room.h"
#include "game/saved/data_manager.h"

void Base_Object::Set_Model_Tile_Object(const Model_Tile_Object& record)
{
    Objects_In_Room::Forget(*this);
    m_Model_Tile_Object = record;
    Objects_In_Room::Add(*this, Get_Key());
}

void Base_Object::Set_New_Key(const Model_Key_Object& key)
{
    Objects_In_Room::Forget(*this);
    static_cast<Model_Key_Object&>(m_Model_Tile_Object) = key;
    Objects_In_Room::Add(*this, key);
}

// ---- when ----

void Base_Object::First_Frame()
{
    if (!m_Is_Skip_Create_Data) Start_Restore();
}

static bool Is_Room_Ready() { return Data_Manager::Instance && Data_Manager::Instance->Get_Is_Ready_Data(); }

void Base_Object::Start_Restore()
{
    if (Is_Room_Ready()) Create_Data();
    else Start_Routine(*this, Wait_For_Room_Data());
}

Routine Base_Object::Wait_For_Room_Data()
{
    while (!Is_Room_Ready()) co_await End_Of_Frame{};
    Create_Data();
}

void Base_Object::Continue_Check_Data(const Model_Key_Object& key)
{
    Set_New_Key(key);
    Start_Restore();
}

// ---- the restore ----

void Base_Object::Create_Data()
{
    Data_Manager& room = *Data_Manager::Instance;
    Model_Key_Object key = Get_Key();
    auto saved = room.Get_Data_Model_Tile_Object(key);
    if (saved) {
        m_Model_Tile_Object = *saved;
        static_cast<Model_Key_Object&>(m_Model_Tile_Object) = key;
    }
    Objects_In_Room::Add(*this, key);

    if (saved && !m_Dont_Update_Posititon_When_Start) Restore_Place();
    else Update_Position_Sprite();
    for (Object_Companion* companion : Get_Companions()) Guarded("restore of a companion", [&] { companion->Set_Data(key); });
    Create_Data_Sub_Base();
    if (!Get_Is_Character()) Create_Data_Children_Real();
    if (m_Is_Lock_Sorting_Group) Add_Sorting_Group_To_Sprite();
    Contents_Changed();

    if (!m_Counted_In) {
        m_Counted_In = room;
        room.Increase_Object_Loaded();
    }
    m_Is_Real_Data_Load_Done = true;
    Hide_In_Holder();
    Check_Active_Mask();
    Start_As_New_Object();
    Start_Routine(*this, Create_After_Frame());
}

void Base_Object::Restore_Place()
{
    const Model_Tile_Object& record = m_Model_Tile_Object;
    // Furniture that stays where it is follows the room's file, also when that is changed.
    const bool is_sliding = Get_Type_Door_Slide() != Type_Direction::None;
    const bool is_fixed = !m_Is_Allow_Drag_And_Drop && !Get_Obj_Parent() && !is_sliding && !Get_House_Piece();
    if (m_Is_Using_Position_Word) Set_Position_Parent(record.m_Posision.Plane());
    else if (!is_fixed) Get_Wrapper()->Set_Local_Position(record.m_Posision.Plane());
    Get_Node().Set_Local_Scale({record.m_Scale.x, record.m_Scale.y});
    Re_Check_Flip_Obj();

    House_Piece* piece = Get_House_Piece();
    bool keeps_order = piece && piece->Get_Is_Static_In_Spawn_Order();
    if (Get_Obj_Parent() && !keeps_order) Re_Update_Layer_V2(false);
    else if (record.m_Sorting_Layer) Set_Order_In_Layer_V2(*record.m_Sorting_Layer, record.m_Order_In_Layer, !keeps_order);
    if (!keeps_order) Update_Position_Sprite();
}

void Base_Object::Create_Data_Sub_Base()
{
    bool is_carried = Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Move);
    for (size_t i = 0; i < m_All_Obj_Sub.size(); ++i) {
        if (!m_All_Obj_Sub[i]) continue;
        m_All_Obj_Sub[i]->m_Is_Lock_Drag_When_Create_New = m_Is_Lock_Drag_When_Create_New;
        m_All_Obj_Sub[i]->Continue_Check_Data(Get_Key_Of_Part(Get_Key(), int(i), is_carried));
    }
}

void Base_Object::Create_Data_Children_Real()
{
    if (!m_Holder_Children) return;
    auto keys = m_Model_Tile_Object.Get_Data_Children(); // a copy: children may change the list
    for (const std::string& text : keys) {
        auto key = To_Key(text);
        // Damaged lists must not multiply things: nothing comes twice, nor inside what it holds.
        if (!key || Objects_In_Room::Find(*key)) continue;
        if (Base_Object* child = Spawn_Object(*key, m_Holder_Children.Get()))
            child->m_Is_Lock_Drag_When_Create_New = m_Is_Lock_Drag_When_Create_New;
    }
}

Routine Base_Object::Create_After_Frame()
{
    co_await End_Of_Frame{};
    Init_Create_Data();
    for (Object_Companion* companion : Get_Companions()) companion->Init_Create_Data();
    if (Base_Object* holder = Get_Obj_Parent()) holder->Check_After_Child_Created(*this);
}

/// Bread in a toaster is there, but not to be seen.
void Base_Object::Hide_In_Holder()
{
    Base_Object* holder = Get_Obj_Parent();
    if (!holder) return;
    for (Object_Companion* companion : holder->Get_Companions())
        if (companion->Check_Is_Hidden(*this)) Set_Hide_Sprite(true);
}

// ---- things made while the room is open ----

void Base_Object::Set_Auto_Move_When_Start(Base_Object& holder, Vec2 point)
{
    m_Parent_Auto_Move_When_Start = holder;
    m_Pos_Auto_Move_When_Start = point;
}

void Base_Object::Start_As_New_Object()
{
    if (m_Parent_Auto_Move_When_Start) m_Motion->Fly_From_Spawner(*m_Parent_Auto_Move_When_Start, m_Pos_Auto_Move_When_Start);

    House_Piece* piece = Get_House_Piece();
    switch (m_Is_Create_From_New) {
        using enum Type_Create_From_New;
    case None: break;
    case Normal:
        Drag_Service::Get().Check_Target_Drop_Move_When_On_Mouse_Up(Type_Check_Target_Drop::Drop_From_Create_Data, *this, nullptr, true,
                                                                    m_Is_Skip_Check_On_Mouse_Up, m_Is_Check_Y_Below_After_Create_New);
        break;
    case From_Build:
        if (Built_House::Get()) Built_House::Get()->Place_New(*this);
        break;
    case From_Build_Long_Click: break; // it is in the player's hand
    }

    if (m_Is_Lock_Drag_When_Create_New) Set_Is_Lock_Drag(true, false);
    if (m_Type_Rest_Position == Type_Rest_Position::All) Get_Wrapper()->Set_Local_Position({});
    if (m_Type_Rest_Position == Type_Rest_Position::Only_Z) {
        Vec2 grip = -Get_Local_Pos_In_Hand_Character(false);
        Get_Wrapper()->Set_Local_Position(grip);
        m_Model_Tile_Object.m_Posision = {grip.x, grip.y, 0}; // where it returns after a tap
    }

    bool is_from_catalogue = m_Is_Create_From_New == Type_Create_From_New::From_Build ||
                             m_Is_Create_From_New == Type_Create_From_New::From_Build_Long_Click;
    if (piece && is_from_catalogue) piece->Start_Spawn_Item_In_Child();
}

// ---- another key ----

void Base_Object::Change_New_Key(const Model_Key_Object& key, int colour_id)
{
    Model_Key_Object old = Get_Key();
    Base_Object* holder = Get_Obj_Parent();
    if (holder) holder->Remove_Children(old);
    m_Model_Tile_Object.m_Status_Object = Get_Status_Object();
    m_Model_Tile_Object.m_Id_Color = colour_id;
    Set_New_Key(key);
    if (Data_Manager* room = Data_Manager::Instance.Get()) { // colour and state are the room's to remember
        room->Remove_Key_Data(old);
        room->Save_Model_Tile_Object(key, m_Model_Tile_Object);
    }
    if (holder) holder->Add_Children(key);
    Save_Data();
    for (Base_Object* child : Get_Children(Which::All)) child->Save_Data();
}

int Base_Object::Get_Child_Count_Data_Save()
{
    return Data_Manager::Instance ? int(Data_Manager::Instance->Get_Object_All_Children(Get_Key()).size()) : 0;
}
