#include "game/props/school/music_room/autoplay_anim_object_musical.h"

#include "game/characters/actions/character_object_anim_world.h"
#include "game/objects/person.h"
#include "game/objects/taps/base_rig_on_click.h"

REGISTER_COMPONENT(Autoplay_Anim_Object_Musical)

bool Autoplay_Anim_Object_Musical::Get_Is_Played() const
{
    return std::ranges::any_of(Get_Base_Object().Get_All_Character(), [this](Base_Object* person) {
        auto* action = person->Get_Component<Character_Object_Anim_World>();
        return person->Get_Person()->Get_Curr_Anim() == m_Type_Anim_Character && !(action && action->Get_Is_Playing());
    });
}

void Autoplay_Anim_Object_Musical::Perform()
{
    Autoplay_Anim_Object::Perform();
    for (Base_Object* person : Get_Base_Object().Get_All_Character())
        person->Get_Component<Tile_Character>()->m_On_Act = [zone = Ref<Autoplay_Anim_Object_Musical>(this)] {
            if (zone) zone->Somebody_Acts();
        };
    Update_Music();
}

/// Who has danced enough plays again.
void Autoplay_Anim_Object_Musical::Somebody_Acts()
{
    Update_Music();
    auto people = Get_Base_Object().Get_All_Character();
    if (std::ranges::any_of(people, [](Base_Object* person) { return person->Get_Person()->Get_Curr_Anim() == Type_Anim_Character::Idle; }))
        Contents_Changed();
}

/// The instrument moves on the beat.
void Autoplay_Anim_Object_Musical::Update_Music()
{
    bool is_played = Get_Is_Played();
    if (m_Rig) m_Rig->Set_Active(is_played);
    if (is_played == m_Is_Playing) return;
    m_Is_Playing = is_played;
    if (is_played) m_Part.Play(m_Musical_ID);
    else m_Part.Stop();
    auto& rig = *Get_Component<Base_Rig_On_Click>();
    rig.m_Name_Anim_Idle = is_played ? "play" : "idle";
    float length = rig.m_Rig->Play(rig.m_Name_Anim_Idle, true).length;
    if (is_played && Orchestra_Controller::Instance)
        rig.m_Rig->Set_Clip_Time(std::fmod(Orchestra_Controller::Instance->Get_Position(), length));
}
