#include "game/characters/actions/ui_emotion_world.h"

#include "engine/draw/camera.h"
#include "game/characters/actions/character_object_anim_world.h"
#include "game/screens/animated_button.h"
#include "game/screens/global_canvas.h"
#include "game/screens/screen_builder.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Emotion_World)

static constexpr float Fold_Seconds = 0.125f;
static constexpr float Radius = 2.64f;

void UI_Emotion_World::Set_Owner(Character_Object_Anim_World& owner) { m_Base_Object_Anim_World = owner; }

void UI_Emotion_World::OnReadyOpenUI()
{
    if (!m_Base_Object_Anim_World) return;
    Update_Data_Layout();
    m_Tween_Scale_Layout.Kill();
    m_Anim_Start->Set_Active(false);
    m_Anim_Start->Set_Local_Scale(0);
    m_Obj_Btn_Main_Action->Set_Active(true);
}

void UI_Emotion_World::Scale_Ring(float to, std::function<void()> then)
{
    m_Tween_Scale_Layout = Scale_To(*m_Anim_Start, {to, to}, Fold_Seconds, {.ease = Ease::Linear, .on_complete = std::move(then)});
}

void UI_Emotion_World::_Btn_Main_Action_OnClick()
{
    Play_Click_Sound();
    m_Obj_Btn_Main_Action->Set_Active(false);
    m_Anim_Start->Set_Active(true);
    Scale_Ring(1);
}

void UI_Emotion_World::_Btn_Close_UI_OnClick()
{
    Play_Click_Sound();
    Scale_Ring(0, [this] {
        m_Anim_Start->Set_Active(false);
        m_Obj_Btn_Main_Action->Set_Active(true);
    });
}

void UI_Emotion_World::Play_Anim_Close_UI()
{
    Scale_Ring(0, [this] { Close_UI(); });
}

/// The buttons stand 30 degrees apart, the middle one above the head, between two arrows.
void UI_Emotion_World::Update_Data_Layout()
{
    constexpr float step = 30;
    auto actions = m_Base_Object_Anim_World->Get_Data_Anim_UI_World();
    m_Curr_Anim = m_Base_Object_Anim_World->Get_Curr_Anim();
    m_Layout_Emotions->Destroy_Children();
    m_All_Item_Emotion_Worlds.clear();

    int count = int(actions.size()) + 2;
    std::vector<float> angles;
    for (int i = 0; i < count; ++i) {
        using enum Type_Button_Emotion_Word;
        Type_Button_Emotion_Word type = i == 0 ? Prev : i == count - 1 ? Next : Normal;
        float angle = -((210 - step * float(count)) / 2 + step * float(i));
        angles.push_back(angle);
        Node& holder = Node::New("holder", m_Layout_Emotions.Get());
        holder.Set_Local_Angle(angle);
        Type_Anim_World action = type == Normal ? actions[size_t(i - 1)] : Type_Anim_World::None;
        Node& place = Node::New(type == Normal ? Name_Of(action)
                                : type == Next ? "next_actions"
                                               : "previous_actions",
                                &holder, {-Radius, 0});
        auto& item = Build_Screen<Item_Emotion_World>("action_button", place, i);
        item.Set_Data(*this, type, action, angle);
        item.Set_Status(m_Curr_Anim, false);
        m_All_Item_Emotion_Worlds.push_back(item);
    }
    Set_Icon_Emotion(*m_Icon_Main_Action, Name_Of(m_Base_Object_Anim_World->Get_Curr_Type_Group_Anim_World()));
    Keep_On_Screen(angles);
}

Rect UI_Emotion_World::Get_Clear_View()
{
    const Node& view = Camera::Main()->Get_Node();
    const Rect clear = Safe_View();
    return {view.To_World(clear.min), view.To_World(clear.max)};
}

/// How far aside buttons at these places have to move to be on the screen and beside the room's own buttons.
static float Get_Way_Aside(const std::vector<Vec2>& places)
{
    constexpr float half = 0.6f, apart = 1.35f;
    const Rect clear = UI_Emotion_World::Get_Clear_View();
    auto [least, most] = std::ranges::minmax(places, {}, &Vec2::x);
    const float from_left = clear.min.x + half - least.x, from_right = clear.max.x - half - most.x;
    if (from_left > from_right) return 0;
    float way = std::clamp(0.f, from_left, from_right);
    if (!Global_Canvas::Instance) return way;
    for (Node* button : Global_Canvas::Instance->m_UI_Game_Play_In_Room->Get_Node().Children()) {
        if (!button->Is_Active() || !button->Get_Component<AnimatedButton>()) continue;
        const Vec2 other = button->Position();
        const float inwards = other.x < clear.Centre().x ? 1 : -1;
        for (Vec2 place : places) {
            const float beside = std::sqrt(std::max(apart * apart - (place.y - other.y) * (place.y - other.y), 0.f));
            const float is_away = (place.x + way - other.x) * inwards;
            if (is_away < beside) way += (beside - is_away) * inwards;
        }
    }
    return way;
}

void UI_Emotion_World::Keep_On_Screen(const std::vector<float>& angles)
{
    const Vec2 origin = Get_Node().Position(), centre = origin + m_Layout_Emotions->Local_Position();
    std::vector<Vec2> ring;
    for (float angle : angles) ring.push_back(centre - Vec2{std::cos(angle * Degrees), std::sin(angle * Degrees)} * Radius);
    m_Anim_Start->Set_Local_Position({Get_Way_Aside(ring), m_Anim_Start->Local_Position().y});
    Node& main = *m_Obj_Btn_Main_Action;
    main.Set_Local_Position({Get_Way_Aside({origin + Vec2{0, main.Local_Position().y}}), main.Local_Position().y});
}

void UI_Emotion_World::On_Item_Next_Prev_OnClick(Type_Button_Emotion_Word type)
{
    if (!m_Base_Object_Anim_World) return;
    Play_Click_Sound();
    m_Base_Object_Anim_World->Change_Group(type == Type_Button_Emotion_Word::Next ? 1 : -1);
    Update_Data_Layout();
}

void UI_Emotion_World::Set_Curr_Anim(Type_Anim_World action)
{
    if (action == m_Curr_Anim || !m_Base_Object_Anim_World) return;
    m_Curr_Anim = action;
    for (auto& item : m_All_Item_Emotion_Worlds) item->Set_Status(action, true);
    m_Base_Object_Anim_World->Play_Anim_Word(action, true);
}
