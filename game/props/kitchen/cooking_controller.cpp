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

static Base_Object* Get_First_In(const Base_Object& holder)
{
    for (Base_Object* child : holder.Get_Children(Base_Object::Which::All)) return child;
    for (Base_Object* part : holder.Get_All_Obj_Sub())
        if (Base_Object* child = Get_First_In(*part)) return child;
    return nullptr;
}

void Cooking_Controller::Show_Steam(bool is_Shown)
{
    if (m_FX) m_FX->Stop();
    m_FX = nullptr;
    Base_Object* hot = is_Shown && !m_Effect.empty() ? Get_First_In(Get_Base_Object()) : nullptr;
    if (hot) m_FX = Show_Effect(m_Effect, {hot->Get_Pos_Cent().x, hot->Get_Max_Y()}, 1, &Get_Node());
}

void Cooking_Controller::Start_Cooking()
{
    m_Is_Hot = true;
    Show_Steam(true);
    bool is_any_raw = false;
    For_All_Food(Get_Base_Object(), [&](Food_Controller& food) {
        Model_Status_Food status = food.Get_Status();
        is_any_raw = is_any_raw || (status.status == Status_Food::Not_Cook && !status.is_In_Box);
        food.Start_Cooking(Cooking_Time);
    });
    m_Tween_Cook.Kill();
    if (!is_any_raw) return;
    m_Tween_Cook = Call_Later(*this, Cooking_Time, [this] {
        Play_Sound(m_Cook_Done_Sound);
    });
}

void Cooking_Controller::Stop_Cooking()
{
    m_Is_Hot = false;
    Show_Steam(false);
    m_Tween_Cook.Kill();
    For_All_Food(Get_Base_Object(), [](Food_Controller& food) { food.Stop_Cooking(); });
}
