#include "game/props/grandstand/grandstand_character_anime.h"

#include "game/characters/tile_character.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Grandstand_Character_Anime)

void Grandstand_Character_Anime::Play_Anim(bool is_happy)
{
    m_Cheering.Stop();
    Play_Sound(is_happy ? "Crowd_Cheer" : "Crowd_Aww");
    m_Cheering = Start_Routine(*this, Cheer(is_happy));
}

Routine Grandstand_Character_Anime::Cheer(bool is_happy)
{
    co_await Seconds{0.5f};
    All_Play(is_happy ? Type_Anim_Character::Excited : Type_Anim_Character::Disappointed);
    co_await Seconds{2};
    if (is_happy) Play_Sound("Applause");
    All_Play(is_happy ? Type_Anim_Character::Cheer_1 : Type_Anim_Character::Cheer_2);
    auto people = Get_Base_Object().Get_All_Character();
    if (people.empty()) co_return;
    const Rig& rig = people[0]->Get_Component<Tile_Character>()->Get_Rig();
    constexpr float rounds = 2.85f;
    co_await Seconds{rounds * rig.Length_Of(rig.Clip_Name())};
    All_Play(Type_Anim_Character::Sit);
}

void Grandstand_Character_Anime::All_Play(Type_Anim_Character anim) const
{
    for (Base_Object* person : Get_Base_Object().Get_All_Character()) person->Get_Person()->Play_Anim_Character(anim);
}
