#include "game/props/shared/music/performers.h"

#include "game/characters/tile_character.h"
#include "game/objects/drag_service.h"

REGISTER_COMPONENT(Autoplay_Anim_Object)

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
    bool is_busy = character.Get_Is_Eating_Food() || Drag_Service::Get().Get_Target_Start_Move() == &person;
    if (!is_busy && character.Get_Curr_Anim() != anim) character.Play_Anim_Character(anim);
}

void Autoplay_Anim_Object::Perform()
{
    auto people = Get_Base_Object().Get_All_Character();
    std::erase(people, Drag_Service::Get().Get_Target_Start_Move());
    if (m_Rig) m_Rig->Set_Active(!people.empty());
    if (!people.empty()) Play(*people[0], m_Type_Anim_Character);
}
