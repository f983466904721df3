#include "game/props/kitchen/cooking_controller.h"

#include "game/objects/doors/door_anim_click.h"
#include "game/props/kitchen/food_controller.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Cooking_Controller)

static constexpr float Cooking_Time = 0.75f;

/// Also behind a shut door. What stands on a microwave stays cold.
static std::vector<Base_Object*> Get_All_Heated(const Base_Object& holder)
{
    std::vector<Base_Object*> found;
    if (!holder.Get_Component<Door_Anim_Click>()) found = holder.Get_Children(Base_Object::Which::All);
    for (Base_Object* part : holder.Get_All_Obj_Sub()) std::ranges::copy(Get_All_Heated(*part), std::back_inserter(found));
    return found;
}

template <class Call> static void For_All_Food(const Base_Object& holder, const Call& call)
{
    for (Base_Object* child : Get_All_Heated(holder)) {
        if (auto* food = child->Get_Component<Food_Controller>()) call(*food);
        For_All_Food(*child, call);
    }
}

/// From each pan, but from sausages side by side once.
void Cooking_Controller::Show_Steam(const Base_Object* lifted)
{
    constexpr float apart = 0.8f;
    for (auto& steam : m_All_FX)
        if (steam) steam->Stop();
    m_All_FX.clear();
    if (!m_Is_Hot || m_Effect.empty()) return;
    std::vector<float> places;
    for (Base_Object* hot : Get_All_Heated(Get_Base_Object())) {
        float x = hot->Get_Pos_Cent().x;
        if (hot == lifted || std::ranges::any_of(places, [x](float other) { return std::abs(other - x) < apart; })) continue;
        places.push_back(x);
        m_All_FX.push_back(Ref(Show_Effect(m_Effect, {x, hot->Get_Max_Y()}, 1, &Get_Node())));
    }
}

void Cooking_Controller::Child_Lifted(Base_Object& child) { Show_Steam(&child); }

void Cooking_Controller::Start_Cooking()
{
    m_Is_Hot = true;
    Show_Steam();
    bool is_any_raw = false;
    For_All_Food(Get_Base_Object(), [&](Food_Controller& food) {
        Model_Status_Food status = food.Get_Status();
        is_any_raw = is_any_raw || (status.status == Status_Food::Not_Cook && !status.is_In_Box);
        food.Start_Cooking(Cooking_Time);
    });
    m_Tween_Cook.Kill();
    if (!is_any_raw) return;
    m_Tween_Cook = Call_Later(*this, Cooking_Time, [] { Play_Sound("Cook_Done"); });
}

void Cooking_Controller::Stop_Cooking()
{
    m_Is_Hot = false;
    Show_Steam();
    m_Tween_Cook.Kill();
    For_All_Food(Get_Base_Object(), [](Food_Controller& food) { food.Stop_Cooking(); });
}
