#include "game/props/mall/burger_grill.h"

#include "engine/base/text.h"
#include "engine/rig/clip_player.h"
#include "game/objects/objects_in_room.h"

REGISTER_COMPONENT(Mall_Griller_Controller)
REGISTER_COMPONENT(Button_Spawn_Food)

void Mall_Griller_Controller::Make_Food(Kind food)
{
    auto grills = m_All_Griller ? Objects_In_Room::Find_All(*m_All_Griller) : std::vector<Base_Object*>();
    auto emptiest = std::ranges::min_element(
        grills, {}, [](Base_Object* grill) { return std::pair(grill->Get_Child_Count(), grill->Get_Pos_Foot().x); });
    m_Target_Drop = emptiest == grills.end() ? nullptr : *emptiest;
    float x = (m_Target_Drop ? *m_Target_Drop : Get_Base_Object()).Get_Pos_Foot().x;
    auto nearest = std::ranges::min_element(m_Pos_Spawn_Obj, {}, [x](const Mark& nozzle) { return std::abs(nozzle.Position().x - x); });
    m_Nozzle = size_t(nearest - m_Pos_Spawn_Obj.begin());
    m_Pos_Drop = m_Pos_Spawn_Obj.at(m_Nozzle);
    Get_Component<Clip_Player>()->Play("cook", false);
    Make(food);
}

void Mall_Griller_Controller::Made(Base_Object* food)
{
    if (!food) return;
    Get_Component<Clip_Player>()->Play("serve_" + To_Text(int(m_Nozzle) + 1), false);
    Show_Effect("Mall_Food_Out", m_Pos_Drop.Position());
}

// ---- its buttons ----

void Button_Spawn_Food::On_Item_Click()
{
    if (m_Is_Lock_Clicks || !m_Mall_Griller_Controller || !m_Key_Spawner || m_Mall_Griller_Controller->Is_Running()) return;
    Press("Fast_Food_Pick");
    Shine(true);
    m_Tween_Shine = Call_Later(*this, m_Mall_Griller_Controller->m_Time_Running, [this] { Shine(false); });
    m_Mall_Griller_Controller->Make_Food(*m_Key_Spawner);
}

void Button_Spawn_Food::Shine(bool is_on)
{
    for (auto& light : {m_Bg_Active, m_Light})
        if (light) light->Set_Active(is_on);
}
