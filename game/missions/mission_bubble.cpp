#include "game/missions/mission_bubble.h"

#include "engine/content/library.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite.h"
#include "engine/json/json.h"
#include "engine/rig/rig.h"
#include "game/characters/character_looks.h"
#include "game/objects/sorting_layer.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/screen_builder.h"

#include <optional>

static constexpr Vec2 Middle{0, 1.72f};
static constexpr float Room = 1.5f; ///< for the picture
static constexpr int Before_Background = 100;

/// As it is drawn, shut and unlit.
static void Show_Thing(const Model_Key_Object& thing, Node& bubble)
{
    const std::string* name = Content::Kind_Name(thing.m_Type_Object);
    const Drawing* drawing = name ? Content::Find_Drawing(Content::Kinds().at(*name).value("art", "")) : nullptr;
    if (!drawing) return;
    const Drawing_Part* style = drawing->Find_Part("style_" + std::to_string(thing.m_Type_Sub_Object));
    const bool has_rest = drawing->Find_Part("off") || drawing->Find_Part("closed");
    auto is_shown = [&](const Drawing_Part& part) {
        if (part.name == "off" || part.name == "closed") return true;
        if (part.hidden || part.name.starts_with("status_") || (has_rest && (part.name == "on" || part.name == "open"))) return false;
        return !style || !part.name.starts_with("style_") || &part == style;
    };
    Node& picture = Node::New("thing", &bubble);
    std::optional<Rect> area;
    int order = Before_Background;
    for (auto& part : drawing->parts) {
        if (!is_shown(part)) continue;
        const Rect taken = Area_Of(part);
        if (!area) area = taken;
        area->Add(taken.min);
        area->Add(taken.max);
        std::vector<Sprite*> sprites;
        Build_Pictures(part, picture).Collect(sprites);
        for (Sprite* sprite : sprites) sprite->Set_Order(order++);
    }
    if (!area) return;
    float scale = Room / std::max({area->Size().x, area->Size().y, 0.1f});
    picture.Set_Local_Scale(scale);
    picture.Set_Local_Position(Middle - area->Centre() * scale);
}

/// Without anybody in it.
static void Show_Garment(const Model_Data_Skin_Character& look, Node& bubble)
{
    auto& rig = Node::New("garment", &bubble).Add<Rig>();
    rig.Set_Empty_Skin(Character_Looks::Get_Name_Skin(look, Get_Wished_Garment(look).tab));
    rig.Play("idle", true);
    rig.Set_Order(Before_Background);
    Rect bounds = rig.Local_Bounds();
    float scale = Room / std::max({bounds.Size().x, bounds.Size().y, 0.1f});
    rig.Get_Node().Set_Local_Scale(scale);
    rig.Get_Node().Set_Local_Position(Middle - bounds.Centre() * scale);
}

static void Show_Icon(Type_Mission mission, Node& bubble)
{
    const Drawing* icons = Content::Find_Drawing("screens/mission_icons");
    const Drawing_Part* icon = icons ? icons->Find_Part(Name_Of(mission)) : nullptr;
    if (!icon) return;
    Rect area = Area_Of(*icon);
    float scale = Room / std::max({area.Size().x, area.Size().y, 0.1f});
    Node& picture = Build_Pictures(*icon, bubble);
    picture.Set_Local_Scale(scale);
    picture.Set_Local_Position(Middle - area.Centre() * scale);
    std::vector<Sprite*> sprites;
    picture.Collect(sprites);
    for (Sprite* sprite : sprites) sprite->Set_Order(sprite->Order() + Before_Background);
}

Node& Build_Mission_Bubble(const Data_Info_Mission& mission, Node* parent)
{
    Node& bubble = Node::New("Mission_Bubble", parent);
    bubble.Add<Sorting_Group>().Set_Layer(Get_ID_Sorting_Layer("Hold_Clothes")); // behind all screens
    if (const Drawing* drawing = Content::Find_Drawing("screens/mission_bubble")) Build_Pictures(*drawing->Find_Part("m_BG"), bubble);
    auto drawn = Data_Global_Manager::Instance->Get_Info_Mission(mission.m_Type_Mission);
    if (drawn && drawn->m_Model_Key_Obj_Target) Show_Thing(*drawn->m_Model_Key_Obj_Target, bubble);
    else if (drawn && drawn->m_Model_Data_Skin_Character) Show_Garment(*drawn->m_Model_Data_Skin_Character, bubble);
    else Show_Icon(mission.m_Type_Mission, bubble);
    return bubble;
}
