#include "game/dressing/clothes_controller.h"

#include "engine/content/library.h"
#include "engine/rig/rig.h"
#include "game/characters/character_looks.h"
#include "game/core/kinds.h"
#include "game/core/my_utils.h"
#include "game/objects/drag_service.h"
#include "game/saved/data_manager.h"

REGISTER_COMPONENT(Clothes_Controller)
REGISTER_COMPONENT(Base_Object_Clothes)

void Show_As_Worn(Base_Object& garment, bool hangs)
{
    constexpr float hook = 0.33f;
    auto [kind, number, copy] = garment.Get_Key();
    const int drawn = kind == Kinds::Room_Normal_F2_Hat ? 1 : 4;
    if (number < drawn || My_Utils::Check_Is_Glass_Object(kind) || !garment.m_All_Sprite_Same_Order_Sprite.empty()) return;

    Type_Tab_Make_Up tab = My_Utils::Get_Type_Tab_Make_Up(kind);
    float size = tab == Type_Tab_Make_Up::Tab_Hat ? 0.42f : 0.74f; // of somebody of medium height
    Node& node = Node::New("Worn", &garment.Get_Node());
    auto& look = node.Add<Rig>();
    const std::string skin = Character_Looks::Get_Name_Skin(tab, number);
    look.Set_Empty_Skin(skin);
    if (Character_Looks::Check_Has_Painting(tab, number) && Data_Manager::Instance) {
        int color = Data_Manager::Instance->Get_Object_Color(garment.Get_Key());
        auto& paint = Data_Collection_Color::Get(Character_Looks::Get_Type_Collection_Color(tab)).Get_Arr_Color(color);
        for (auto& slot : look.Slots_Of_Skin(skin)) look.Set_Slot_Color(slot, paint.m_Color_1, paint.m_Color_2);
        if (!hangs) garment.m_Sprite->Set_Color(paint.m_Color_1);
    }
    look.Set_Layer(garment.m_Sprite->Layer());
    look.Set_Order(garment.m_Sprite->Order());
    Rect bounds = look.Local_Bounds();
    node.Set_Local_Scale(size);
    // A tail to one side leaves the neck below the hook.
    node.Set_Local_Position(hangs ? Vec2{0, -bounds.max.y * size - hook} : Vec2{-bounds.Centre().x, -bounds.min.y} * size);
    garment.m_All_Sprite_Same_Order_Sprite.push_back(look);
    garment.m_Pictures_By_Status.clear();
    const Drawing* hanger = hangs ? Content::Find_Drawing("any/hanger") : nullptr;
    garment.m_Sprite->Set_Picture(hanger ? &hanger->parts.at(0).picture : nullptr);
    const Drawing* design = hangs ? nullptr : Content::Find_Drawing("character/" + skin);
    const Drawing_Part* folded = design ? design->Find_Part("folded") : nullptr;
    if (folded) garment.m_Pictures_By_Status = {nullptr, &folded->picture};
}

void Clothes_Controller::Set_Data(const Model_Key_Object&)
{
    Show_As_Worn(Get_Base_Object(), false);
    bool is_held = Drag_Service::Get().Get_Target_Start_Move() == &Get_Base_Object();
    Set_State(is_held ? Status_Object::On : Status_Object::Off);
}

void Clothes_Controller::Set_State(Status_Object status)
{
    Base_Object& garment = Get_Base_Object();
    garment.Show_Status(status);
    bool is_folded = status != Status_Object::On && !garment.m_Pictures_By_Status.empty(); // not a hat
    if (Node* worn = Get_Node().Find("Worn")) worn->Set_Active(!is_folded);
}

// ---- the garment ----

Vec2 Base_Object_Clothes::Get_Pos_Center_Raycast() const
{
    return m_Pos_Center_Raycast ? m_Pos_Center_Raycast.Position() : Base_Object_Move::Get_Pos_Center_Raycast();
}

Vec2 Base_Object_Clothes::Get_Pos_Check_Hanging() const
{
    return m_Pos_Check_Hanging ? m_Pos_Check_Hanging.Position() : Base_Object_Move::Get_Pos_Check_Hanging();
}

void Base_Object_Clothes::Set_Status_Clothes_Controller(Status_Object status)
{
    if (auto* controller = Get_Component<Clothes_Controller>()) controller->Set_State(status);
}
