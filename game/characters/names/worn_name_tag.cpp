#include "game/characters/names/worn_name_tag.h"

#include "engine/draw/camera.h"
#include "engine/draw/sorting_group.h"
#include "engine/screen/pointer.h"
#include "game/characters/names/name_tag_controller.h"
#include "game/characters/tile_character.h"
#include "game/objects/sorting_layer.h"

REGISTER_COMPONENT(Worn_Name_Tag)

static constexpr float Appears_In = 0.2f;

bool Worn_Name_Tag::On_Move_Object()
{
    Show();
    return false;
}

void Worn_Name_Tag::Show()
{
    constexpr float size = 0.75f;
    auto& person = *Get_Component<Tile_Character>();
    if (!m_Name_Tag_Controller) {
        Node& holder = Node::New("name"); // outside, else a table before them would cover it
        holder.Set_Local_Scale(size);
        m_Name_Tag_Controller = Name_Tag_Controller::New(holder, person.Get_Type_Character(), person.Get_Type_Skin_Player(), 0);
        Node& tag = m_Name_Tag_Controller->Get_Node();
        tag.Remove(*tag.Get_Component<Screen_Surface>()); // taps go to whoever stands there
        tag.Get_Component<Sorting_Group>()->Set_Layer(Get_ID_Sorting_Layer("Hold_Clothes"));
        tag.Set_Local_Scale(0);
    }
    Node& tag = m_Name_Tag_Controller->Get_Node();
    Late();
    m_Tween_Scale = Scale_To(tag, {1, 1}, Appears_In, {.ease = Ease::Out_Back});
    Hide_Later();
}

void Worn_Name_Tag::Late()
{
    constexpr float below = 0.36f, half_height = 0.3f;
    if (!m_Name_Tag_Controller) return;
    Vec2 place = Get_Base_Object().Get_Wrapper()->Position();
    place.y = std::max(place.y - below, Camera::Main()->View().min.y + half_height); // a long phone ends right below the front row
    m_Name_Tag_Controller->Get_Node().Parent()->Set_Position(place);
}

void Worn_Name_Tag::Disable()
{
    if (m_Name_Tag_Controller) m_Name_Tag_Controller->Get_Node().Parent()->Destroy();
}

void Worn_Name_Tag::Hide_Later()
{
    constexpr float stays = 1.5f;
    m_Tween_Delay = Call_Later(*this, stays, [this] {
        if (Get_Component<Tile_Character>()->Get_Curr_Anim() == Type_Anim_Character::Hold) return Hide_Later();
        if (m_Name_Tag_Controller) m_Tween_Scale = Scale_To(m_Name_Tag_Controller->Get_Node(), {0, 0}, Appears_In, {.ease = Ease::In_Back});
    });
}
