#include "game/missions/canvas_world_character_mission.h"

#include "engine/content/library.h"
#include "engine/draw/particles.h"
#include "engine/draw/sorting_group.h"
#include "game/characters/anim_names.h"
#include "game/core/root_global.h"
#include "game/missions/timer_manager.h"
#include "game/objects/sorting_layer.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/screen_builder.h"

REGISTER_COMPONENT(Canvas_World_Character_Mission)

void Canvas_World_Character_Mission::Create()
{
    if (!RootGlobal::Instance) return;
    RootGlobal::Instance->m_Live_Data_Index_Mission_Change.Listen(*this, [this](bool) { Check_Init_Canvas_Mission(); });
    Call_Later(*this, 0, [this] { Check_Init_Canvas_Mission(); }); // its key is known then
}

void Canvas_World_Character_Mission::Destroy()
{
    if (m_Bubble) m_Bubble->Destroy();
}

/// The thing as it is drawn, shut and unlit, as large as the bubble allows.
static void Show_Thing(const Model_Key_Object& thing, Node& bubble)
{
    const std::string* name = Content::Kind_Name(thing.m_Type_Object);
    const Drawing* drawing = name ? Content::Find_Drawing(Content::Kinds().at(*name).value("art", "")) : nullptr;
    if (!drawing) return;
    constexpr float room = 1.5f;
    constexpr Vec2 middle{0, 1.72f};
    Vec2 size = drawing->bounds.Size();
    float scale = room / std::max({size.x, size.y, 0.1f});
    Node& picture = Node::New("thing", &bubble, middle - drawing->bounds.Centre() * scale);
    picture.Set_Local_Scale(scale);
    int order = 100;
    for (auto& part : drawing->parts) {
        if (part.hidden || part.name == "off" || part.name == "closed" || part.name.starts_with("status_")) continue;
        std::vector<Sprite*> sprites;
        Build_Pictures(part, picture).Collect(sprites);
        for (Sprite* sprite : sprites) sprite->Set_Order(order++);
    }
}

void Canvas_World_Character_Mission::Check_Init_Canvas_Mission()
{
    if (m_Bubble) m_Bubble->Destroy();
    const Model_Key_Object& key = Get_Base_Object().Get_Key();
    const Data_Info_Mission* mission = Timer_Manager::Instance ? Timer_Manager::Instance->Get_Data_Info_Mission_Character(key) : nullptr;
    const Drawing* drawing = mission ? Content::Find_Drawing("screens/mission_bubble") : nullptr;
    if (!drawing) return;

    Node& bubble = Node::New("Mission_Bubble");
    m_Bubble = bubble;
    auto& group = bubble.Add<Sorting_Group>();
    group.Set_Layer(Get_ID_Sorting_Layer("UI_2"));
    bubble.Set_Local_Scale(0);
    Build_Pictures(*drawing->Find_Part("m_BG"), bubble);
    Show_Thing(*Data_Global_Manager::Instance->Get_Info_Mission(mission->m_Type_Mission)->m_Model_Key_Obj_Target, bubble);
    constexpr float size = 0.45f;
    Scale_To(bubble, {size, size}, 0.3f, {.ease = Ease::Out_Back});
    Late();
}

/// It stays over the head, wherever that goes. In the player's hand nobody wishes for anything.
void Canvas_World_Character_Mission::Late()
{
    if (!m_Bubble) return;
    constexpr float over_Head = 0.62f;
    m_Bubble->Set_Active(Get_Character().Get_Curr_Anim() != Type_Anim_Character::Hold);
    m_Bubble->Set_Position(Get_Character().Get_Rig().Point(Rig_Point::Head) + Vec2{0, over_Head});
}

void Canvas_World_Character_Mission::Check_Complete_Mission(const Base_Object& object, bool is_Eaten)
{
    const Model_Key_Object& key = Get_Base_Object().Get_Key();
    const Data_Info_Mission* mission = Timer_Manager::Instance ? Timer_Manager::Instance->Get_Data_Info_Mission_Character(key) : nullptr;
    if (!mission || !Timer_Manager::Instance->Check_Complete_Mission(key, object.Get_Key(), is_Eaten)) return;
    if (m_Bubble) m_Bubble->Destroy();
    constexpr float last_Bite = 0.8f;
    Call_Later(*this, is_Eaten ? last_Bite : 0, [this, type = mission->m_Type_Mission] {
        if (Get_Character().Get_Curr_Anim() == Type_Anim_Character::Hold) return;
        Get_Character().Play_Anim_Emotion(Get_Type_Anim_Character(type, Get_Character().Get_Is_Sitting()));
        Show_Effect("Heart", Get_Character().Get_Rig().Point(Rig_Point::Head));
    });
}
