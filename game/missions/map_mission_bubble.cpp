#include "game/missions/map_mission_bubble.h"

#include "engine/content/library.h"
#include "engine/draw/sorting_group.h"
#include "engine/shape/outline.h"
#include "game/core/root_global.h"
#include "game/missions/mission_bubble.h"
#include "game/missions/timer_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/button_flick_anim.h"
#include "game/screens/screen_builder.h"

void Map_Mission_Bubble::Create()
{
    RootGlobal::Instance->m_Live_Data_Index_Mission_Change.Listen(*this, [this](bool) { Check_Init_Canvas_Mission(); });
    Check_Init_Canvas_Mission();
}

void Map_Mission_Bubble::Check_Init_Canvas_Mission()
{
    if (m_Bubble) m_Bubble->Destroy();
    const Data_Info_Mission* mission = Timer_Manager::Instance ? Timer_Manager::Instance->Get_Data_Info_Mission_Map(m_House) : nullptr;
    if (!mission || DataSaved::Get_Status_Tutorial(Type_Tutorials::Tut_Start_Game) == 1) return; // first the town itself is shown
    constexpr float size = 0.65f;
    constexpr Vec2 before_the_roof{0.3f, 1.6f}; // higher up long phones would cut it
    constexpr int in_front = 2000;
    Node& holder = Node::New("mission", &Get_Node(), before_the_roof);
    m_Bubble = holder;
    Node& bubble = Build_Mission_Bubble(*mission, &holder);
    bubble.Set_Local_Scale(size);
    auto& group = *bubble.Get_Component<Sorting_Group>();
    group.Set_Layer(0);
    group.Set_Order(in_front);
    holder.Add<ButtonFlickAnim>();
    auto& outline = bubble.Add<Outline>(); // a tap on it is one on the house
    outline.m_Layers = Get_Component<Outline>()->m_Layers;
    const Rect area = Area_Of(*Content::Find_Drawing("screens/mission_bubble")->Find_Part("m_BG"));
    outline.m_Polygon = Polygon::Box(area.min, area.max);
}
