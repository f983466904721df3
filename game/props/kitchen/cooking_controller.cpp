#include "game/props/kitchen/cooking_controller.h"

#include "game/props/kitchen/food_controller.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Cooking_Controller)

static constexpr float Cooking_Time = 0.75f;

template <class Call> static void For_All_Food(Base_Object& holder, const Call& call)
{
    for (Base_Object* child : holder.Get_Children(Base_Object::Which::All)) { // also behind a shut door
        if (auto* food = child->Get_Component<Food_Controller>()) call(*food);
        For_All_Food(*child, call);
    }
    for (Base_Object* part : holder.Get_All_Obj_Sub()) For_All_Food(*part, call);
}

static void Add_All_On(const Base_Object& holder, std::vector<Base_Object*>& found)
{
    std::ranges::copy(holder.Get_Children(Base_Object::Which::All), std::back_inserter(found));
    for (Base_Object* part : holder.Get_All_Obj_Sub()) Add_All_On(*part, found);
}

/// From each pan, but from sausages side by side once.
void Cooking_Controller::Show_Steam(const Base_Object* lifted)
{
    constexpr float apart = 0.8f;
    for (auto& steam : m_All_FX)
        if (steam) steam->Stop();
    m_All_FX.clear();
    if (!m_Is_Hot || m_Effect.empty()) return;
    std::vector<Base_Object*> all_hot;
    Add_All_On(Get_Base_Object(), all_hot);
    std::vector<float> places;
    for (Base_Object* hot : all_hot) {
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
