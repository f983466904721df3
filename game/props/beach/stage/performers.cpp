#include "game/props/beach/stage/performers.h"

#include "game/characters/tile_character.h"
#include "game/objects/drag_service.h"
#include "game/props/beach/stage/beach_stage_controller.h"

REGISTER_COMPONENT(Autoplay_Anim_Character)
REGISTER_COMPONENT(Autoplay_Anim_Object)

using enum Type_Anim_Character;

static std::vector<Ref<Performers>> s_All;

void Performers::Create()
{
    std::erase_if(s_All, [](auto& performers) { return !performers; });
    s_All.emplace_back(*this);
}

void Performers::All_Perform()
{
    for (auto& performers : std::vector(s_All))
        if (performers) performers->Perform();
}

void Performers::Contents_Changed()
{
    m_Tween_Delay = Call_Later(*this, 0.5f, [this] { Perform(); });
}

void Performers::Play(Base_Object& person, Type_Anim_Character anim)
{
    auto& character = *person.Get_Component<Tile_Character>();
    bool is_Busy = character.Get_Is_Eating_Food() || Drag_Service::Get().Get_Target_Start_Move() == &person;
    if (!is_Busy && character.Get_Curr_Anim() != anim) character.Play_Anim_Character(anim);
}

void Autoplay_Anim_Character::Perform()
{
    auto* stage = Beach_Stage_Controller::Instance.Get();
    if (!stage) return;
    static constexpr Type_Anim_Character songs[] = {Sing1, Sing2, Sing3, Sing1, Sing2};
    static constexpr Type_Anim_Character dances[] = {Idle,   Dance1, Dance1, Dance1, Dance2, Dance2,
                                                     Dance2, Dance2, Dance3, Dance3, Dance3}; // by volume
    bool is_First = m_Is_Singer;
    for (Base_Object* person : Get_Base_Object().Get_All_Character()) {
        if (is_First) Play(*person, songs[size_t(stage->Get_Music_Mode()) % std::size(songs)]);
        else if (m_Is_Dancer) Play(*person, dances[stage->Get_Music_Volumn()]);
        is_First = false;
    }
}

void Autoplay_Anim_Object::Perform()
{
    auto people = Get_Base_Object().Get_All_Character();
    std::erase(people, Drag_Service::Get().Get_Target_Start_Move());
    if (m_Rig) m_Rig->Set_Active(!people.empty());
    if (!people.empty()) Play(*people[0], m_Type_Anim_Character);
}
