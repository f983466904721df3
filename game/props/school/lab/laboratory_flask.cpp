#include "game/props/school/lab/laboratory_flask.h"

#include "engine/time/clock.h"
#include "game/props/school/lab/laboratory_burn_equipment.h"

REGISTER_COMPONENT(Laboratory_Flask_Water_Fill)
REGISTER_COMPONENT(Collider_Dectect_Watering_Test_Tube)
REGISTER_COMPONENT(Laboratory_Flask)
REGISTER_COMPONENT(Round_Bottom_Flask)

static constexpr Color Empty{0, 0, 0};

// ---- its level ----

void Laboratory_Flask_Water_Fill::On_Full_Water()
{
    Show_Stream(nullptr, {});
    Base_Object* holder = Get_Base_Object().Get_Obj_Parent();
    if (!holder) return;
    if (auto* flask = holder->Get_Component<Chemical_Flask_Controller>()) flask->Turn_Off();
    if (auto* burner = holder->Get_Component<Laboratory_Burn_Equipment>()) burner->Check_Fire_Anim();
}

void Laboratory_Flask_Water_Fill::Reset_Data_Empty()
{
    Get_Component<Collider_Detect_Watering>()->Set_Color(Empty);
    Get_Component<Laboratory_Flask>()->Stop_Pour();
}

// ---- what is poured in ----

void Collider_Dectect_Watering_Test_Tube::Pour_In(const WaterInfo& source)
{
    auto* other = dynamic_cast<Laboratory_Flask*>(source.m_Bottle_Controller.Get());
    if (!other) return Collider_Detect_Watering::Pour_In(source);
    static constexpr float tilts = 0.5f, at_least = 0.6f;
    m_Delay_Trigger_Tween = Call_Later(*this, tilts, [this, from = Ref<const WaterInfo>(source), other = Ref<Laboratory_Flask>(other)] {
        if (!from || !other) return;
        other->Pour_Out(std::max(Get_Component<Fill_Water>()->Get_Seconds_To_Full(), at_least));
        Collider_Detect_Watering::Pour_In(*from);
    });
}

void Collider_Dectect_Watering_Test_Tube::On_Trigger_Exit(Outline& other)
{
    m_Delay_Trigger_Tween.Kill();
    Collider_Detect_Watering::On_Trigger_Exit(other);
}

Color Collider_Dectect_Watering_Test_Tube::Blend_With(Color color)
{
    Color old = Get_Color();
    return !Get_Component<Fill_Water>()->Check_Has_Water() || Is_Same_Color(old, color) ? color : Lerp(old, color, 0.5f);
}

void Laboratory_Flask::Stop_Pour()
{
    Bottle_Controller::Stop_Pour();
    Get_Component<Fill_Water>()->Stop_Fill_Water();
}

// ---- on the fire ----

void Round_Bottom_Flask::Play_Anim()
{
    if (m_Tween_Delay.Is_Running() || !Get_Component<Fill_Water>()->Get_Is_Full()) return;
    constexpr float boils = 0.5f;
    m_Sound.Play("Chemistry_Bubble", true);
    m_Tween_Delay = Call_Later(*this, boils, [this] { React(Choose_Reaction()); });
}

Type_Reaction Round_Bottom_Flask::Choose_Reaction() const
{
    std::vector<Chemical_Flask_Controller*> chemicals;
    Node::Scene_Root().Collect(chemicals);
    Color color = Get_Component<Collider_Dectect_Watering_Test_Tube>()->Get_Color();
    for (auto* chemical : chemicals)
        if (Is_Same_Color(*chemical->m_Color_Source, color)) return chemical->m_Reaction;
    return Type_Reaction(Random_Int(0, 3));
}

void Round_Bottom_Flask::React(Type_Reaction reaction)
{
    struct Look
    {
        const char *effect, *sound;
        float up, size, seconds; ///< until nothing is left
    };
    static constexpr Look looks[] = {{"Chemical_Explode", "Chemistry_Explode", 0, 1.5f, 0},
                                     {"Chemical_Evaporation", "Chemistry_Evaporation", -0.25f, 1.5f, 1.5f},
                                     {"Chemical_Overflow", "Chemistry_Overflow", 0.25f, 2, 0.75f}};
    const Look& look = looks[size_t(reaction)];
    Node* goes_with_it = look.seconds > 0 ? &Get_Node() : nullptr;
    auto& cloud = Show_Effect(look.effect, Get_Base_Object().Get_Pos_Cent() + Vec2{0, look.up}, look.size, goes_with_it);
    cloud.Set_Start_Color(Get_Component<Collider_Dectect_Watering_Test_Tube>()->Get_Color());
    m_Sound.Play(look.sound);
    Get_Component<Fill_Water>()->Set_Status_Food(Status_Food::Not_Cook); // whatever happens meanwhile
    Pour_Out(look.seconds);
}

/// Taken off the fire too early it calms down, and what was still going off is gone.
void Round_Bottom_Flask::Play_Moving_Event()
{
    auto& water = *Get_Component<Fill_Water>();
    if (!water.Get_Is_Full() && water.Check_Has_Water()) Pour_Out(0);
    if (m_Tween_Delay.Is_Running()) m_Sound.Stop();
    m_Tween_Delay.Kill();
}
