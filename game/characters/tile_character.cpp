#include "game/characters/tile_character.h"

#include "game/characters/character_looks.h"
#include "game/core/my_utils.h"
#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"
#include "game/objects/object_surface.h"
#include "game/objects/part_of_anim_character.h"
#include "game/objects/sorting_layer.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_object.h"

REGISTER_COMPONENT(Tile_Character)

Type_Character Tile_Character::Get_Type_Character() const
{
    return My_Utils::Get_Type_Character(Get_Base_Object().Get_Key().m_Type_Object);
}

float Tile_Character::Get_Scale_Character_World() const
{
    static constexpr float by_Body[] = {0.378f, 0.504f, 0.63f};
    return by_Body[int(m_Type_Body)];
}

void Tile_Character::Create()
{
    Node& node = Get_Node();
    m_Rig = Node::New("Rig", &node).Add<Rig>();
    m_Rig->Set_Layer(Get_ID_Sorting_Layer("Background_2_Day")); // within the character: behind whatever it holds
    m_Rig->m_On_Event = [this](const std::string& event) { Listen_To_Rig(event); };
    for (Type_Hand side : {Type_Hand::Left, Type_Hand::Right}) {
        Node& hand = Node::New(Name_Of(side), &node);
        hand.Add<Part_Of_Anim_Character>().m_Character = Get_Base_Object();
        Get_Hand(side) = hand;
        Place_Hand(side);
    }
    Update_Anim_Character();
    if (RootGlobal::Instance)
        RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_Dragging) {
            if (!is_Dragging) Recheck_Hands();
        });
}

void Tile_Character::Update_Anim_Character()
{
    Character_Look look = Character_Looks::Get(Get_Type_Character(), Get_Type_Skin_Player());
    auto skins = Character_Looks::Get_All_Name_Skin(look);
    auto add = [&](const std::string& skin) {
        if (!skin.empty()) skins.push_back(skin);
    };
    add(Character_Looks::Get_Name_Skin_Bear(Get_Type_Character(), Get_Type_Skin_Player()));
    add(Character_Looks::Get_Name_Skin_Cover(look.salon, DataSaved::Get_Curr_House()));
    if (auto* global = Data_Global_Manager::Instance.Get()) {
        using enum Data_Global_Manager::Accessory;
        auto wear = [&](Data_Global_Manager::Accessory kind, const char* folder, int (*number_Of)(Type_Object)) {
            auto worn = global->Get_Accessory(kind, Get_Type_Character(), Get_Type_Skin_Player());
            int number = worn ? number_Of(worn->m_Type_Object) : -1;
            auto names = Figure::Get()->Skin_Names(folder);
            if (number >= 0 && !names.empty()) skins.push_back(std::string(folder) + "/" + names[size_t(number) % names.size()]);
        };
        wear(Buoy, "Lifebouy", My_Utils::Convert_To_Type_Buoy);
        wear(Ear, "Earing", My_Utils::Convert_To_Type_Ear);
        wear(Glass, "Glass", My_Utils::Convert_To_Type_Glass);
    }
    m_Rig->Set_Skins(skins);

    auto color = [&](const char* slot, Type_Tab_Make_Up tab, int id_Color) {
        auto [top, bottom] = Character_Looks::Get_Color(tab, id_Color);
        m_Rig->Set_Slot_Color(slot, top, bottom);
    };
    color("iris", Type_Tab_Make_Up::Tab_Eye, look.colors.m_Color_Eye);
    color("hair_front", Type_Tab_Make_Up::Tab_Hair, look.colors.m_Color_Hair);
    color("hair_back", Type_Tab_Make_Up::Tab_Hair_After, look.colors.m_Color_Hair_After);

    m_Type_Body = Type_Body(std::clamp(look.parts.m_Type_Body, 0, int(Type_Body::High)));
    Get_Base_Object().Get_Wrapper()->Set_Local_Scale(Get_Scale_Character_World());
    // What they hold keeps its own size, whoever holds it.
    for (Type_Hand side : {Type_Hand::Left, Type_Hand::Right}) Place_Hand(side);
    Set_Shape();
}

static constexpr float Above_Head[] = {1.15f, 1.05f, 0.95f};
static constexpr float Hat = 0.5f;

Vec2 Tile_Character::Get_Pos_Above_Head() const
{
    return m_Rig->Point(Rig_Point::Head) + Vec2{0, (Above_Head[int(m_Type_Body)] + Hat) * Get_Scale_Character_World()};
}

/// Legs and heads differ, and with them the height of everything.
void Tile_Character::Set_Shape()
{
    m_Rig->Set_Build(Build(m_Type_Body));
    Node& node = Get_Node();
    if (m_Measured != m_Type_Body) { // not again in the middle of a dance
        m_Measured = m_Type_Body;
        m_Height_Head = node.To_Local(m_Rig->Point(Rig_Point::Head)).y;
        m_Height_Seat = node.To_Local(m_Rig->Point(Rig_Point::Seat)).y;
    }
    constexpr float half = 0.85f, arms = 1.25f;
    float height = m_Height_Head + Above_Head[int(m_Type_Body)];
    m_Pos_Sit = {node, {0, m_Height_Seat}};

    Base_Object_Character& body = Get_Base_Object();
    Rect box{{-half, 0}, {half, height}};
    Set_Corners(body, box, box, {});
    body.m_Pos_Left_In_Holder_Huge = {node, {-arms, 0}};
    body.m_Pos_Right_In_Holder_Huge = {node, {arms, 0}};
    if (!body.m_Collider_Drag_Object) Add_Touch(body, {});
    Polygon& touched = body.m_Collider_Drag_Object->m_Collider->m_Polygon;
    if (Check_Is_Lie()) touched = Polygon::Box({-height / 2, m_Pos_Sit.local.y}, {height / 2, m_Pos_Sit.local.y + 2 * half});
    else touched = Polygon::Box({-half, 0}, {half, height + Hat});
}

void Tile_Character::Create_Data()
{
    Base_Object_Character& body = Get_Base_Object();
    const Model_Key_Object& key = body.Get_Key();
    Type_House_In_Town house = DataSaved::Get_Curr_House();
    if (Data_Manager::Instance) Data_Manager::Instance->Add_Character(*this);

    Load_Object_In_Hand();
    Base_Object* holder = body.Get_Obj_Parent();
    bool is_In_Water = holder && Check_Is_In_Water(holder->Get_Curr_Type_Object());
    Set_Type_Direction_Anim(DataSaved_Object::Get_Object_Type_Direction_Anim_Character(house, key));
    Play_Anim_Character(is_In_Water ? Type_Anim_Character::Swim_Idle : DataSaved_Object::Get_Object_Type_Anim_Character(house, key));
    if (m_Rest == Type_Anim_Character::Idle) Play_Anim_Rest(); // perhaps with an umbrella

    Type_Anim_Character emotion = DataSaved_Object::Get_Data_Emote_Character_Start_Game(house, key);
    if (emotion == Type_Anim_Character::None || body.m_Is_Create_From_New != Type_Create_From_New::None) return;
    Play_Anim_Emotion(emotion);
    if (Data_Global_Manager::Instance) Data_Global_Manager::Instance->Set_Status_Emotion_Character_Start_Game(key, true);
}
