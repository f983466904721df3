#include "game/ads/ad_locks.h"

#include "engine/content/library.h"
#include "engine/draw/particles.h"
#include "game/ads/ads_controller.h"
#include "game/analytics/events.h"
#include "game/core/root_global.h"
#include "game/objects/object_order.h"
#include "game/objects/object_template.h"
#include "game/objects/objects_in_room.h"
#include "game/saved/data_saved.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Item_Ads_OnClick)

/// Also what somebody has brought along from another place.
void Ads_House_Manager::First_Frame()
{
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [this](bool) {
        for (auto& thing : Get_All_Ad_Locked())
            if (Base_Object* object = Objects_In_Room::Find(thing.key); object && DataSaved::Check_Is_Locked_By_Ads(thing.key))
                Lock(*object, thing);
    });
}

bool Ads_House_Manager::Check_Is_Locked(const Base_Object& object)
{
    return Instance && std::ranges::any_of(Instance->m_Locked, [&](auto& locked) { return locked.object == &object; });
}

bool Ads_House_Manager::Point_To_Sign(const Base_Object& object)
{
    if (!Check_Is_Locked(object)) return false;
    auto& locked = *std::ranges::find_if(Instance->m_Locked, [&](auto& one) { return one.object == &object; });
    if (!locked.sign || Instance->m_Tween_Hop.Is_Running()) return true;
    constexpr float high = 0.3f, seconds = 0.13f;
    Play_Click_Sound();
    Instance->m_Tween_Hop = Move_Y(*locked.sign, locked.sign->Position().y + high, seconds,
                                   {.ease = Ease::Out_Quad, .loops = 4, .loop = Loop::Back_And_Forth});
    return true;
}

/// Just in front of what it lies around, or behind it, but behind the next thing there.
static Node& Blow_Bubble(Base_Object& object, Vec2 middle, float radius, float depth)
{
    Node& node = Node::New("ad_bubble", &object.m_Sprite->Get_Node());
    auto& sprite = node.Add<Sprite>();
    if (const Drawing* drawing = Content::Find_Drawing("any/ad_bubble")) sprite.Set_Picture(&drawing->parts.front().picture);
    node.Set_Position(middle);
    node.Set_Local_Scale(radius);
    node.Set_Local_Depth(depth);
    object.m_All_Sprite_Same_Order_Sprite.push_back(sprite);
    return node;
}

/// Bubble and sign go with a thing, should it lie on a tray that is carried about. Furniture is too large for a bubble: there
/// it lies around the sign, and that hangs in front of the buttons.
void Ads_House_Manager::Lock(Base_Object& object, const Ad_Locked& thing)
{
    if (Check_Is_Locked(object) || !object.m_Sprite) return;
    const bool is_carried = object.m_Is_Allow_Drag_And_Drop;
    const int number = int(&thing - Get_All_Ad_Locked().data());
    Base_Object* sign = Spawn_Object({Kinds::Item_Ads, 0, number}, is_carried ? &object.m_Sprite->Get_Node() : nullptr);
    if (!sign) return;
    sign->Get_Component<Item_Ads_OnClick>()->m_Thing = thing;
    sign->Get_Wrapper()->Set_Position(object.Get_Pos_Foot() + thing.sign);
    const float side = std::max(object.Get_Width(), object.Get_Height());
    Node& bubble = is_carried ? Blow_Bubble(object, object.Get_Pos_Cent(), side / 2 * 1.12f + 0.08f, -1e-6f)
                              : Blow_Bubble(*sign, sign->Get_Pos_Cent(), 0.8f, 1e-5f);
    m_Locked.push_back({object, bubble, *sign->Get_Wrapper()});
    if (!is_carried) return sign->Get_Order().Set_Order_In_Layer_V2("Default_2", 1);
    sign->Get_Wrapper()->Set_Local_Depth(-0.001f); // in front of all that stand beside it
    object.m_All_Sprite_Same_Order_Sprite.push_back(*sign->m_Sprite);
    object.Get_Order().Set_Order_In_Layer_V2(object.Get_Order().Get_Sorting_Layer_Name(), object.Get_Order().Get_Order_Layer_Sprite());
}

void Ads_House_Manager::Free(const Ad_Locked& thing)
{
    Unlock_By_Ads(thing.key);
    Log(Event::Thing_Freed, thing.name);
    if (!Instance) return;
    auto locked = std::ranges::find_if(Instance->m_Locked, [&](auto& one) { return one.object && one.object->Get_Key() == thing.key; });
    if (locked == Instance->m_Locked.end()) return;
    Play_Sound("Reward");
    Show_Effect("Bubble", locked->bubble ? locked->bubble->Position() : locked->object->Get_Pos_Cent());
    for (auto& node : {locked->bubble, locked->sign})
        if (node) node->Destroy();
    Instance->m_Locked.erase(locked);
}

void Ads_House_Manager::On_Item_Ads_OnClick(const Ad_Locked& thing)
{
    Ads_Controller::Show_Video_Reward([thing](bool success) {
        if (success) Free(thing);
    });
}

void Item_Ads_OnClick::On_Item_Click()
{
    if (m_Is_Lock_Clicks) return;
    Press();
    Ads_House_Manager::On_Item_Ads_OnClick(m_Thing);
}
