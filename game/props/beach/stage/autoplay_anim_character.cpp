#include "game/props/beach/stage/autoplay_anim_character.h"

#include "game/characters/tile_character.h"
#include "game/props/beach/stage/beach_stage_controller.h"

REGISTER_COMPONENT(Autoplay_Anim_Character)

using enum Type_Anim_Character;

void Autoplay_Anim_Character::Perform()
{
    auto* stage = Beach_Stage_Controller::Instance.Get();
    if (!stage) return;
    static constexpr Type_Anim_Character songs[] = {Sing1, Sing2, Sing3, Sing1, Sing2};
    static constexpr Type_Anim_Character dances[] = {Idle,   Dance1, Dance1, Dance1, Dance2, Dance2,
                                                     Dance2, Dance2, Dance3, Dance3, Dance3}; // by volume
    bool is_first = m_Is_Singer;
    for (Base_Object* person : Get_Base_Object().Get_All_Character()) {
        if (is_first) Play(*person, songs[size_t(stage->Get_Music_Mode()) % std::size(songs)]);
        else if (m_Is_Dancer) Play(*person, dances[stage->Get_Music_Volumn()]);
        is_first = false;
    }
}
