#include "game/town/plots/map_build_house_controller.h"

#include "engine/content/library.h"
#include "engine/draw/sorting_group.h"
#include "engine/screen/pointer.h"
#include "game/core/root_global.h"
#include "game/saved/saved_world.h"
#include "game/screens/screen_builder.h"
#include "game/sound/sound_manager.h"
#include "game/town/canvas_home.h"
#include "game/town/home_input.h"
#include "game/town/plots/ui_add_house_in_map.h"
#include "game/town/plots/ui_delete_house_in_map.h"

using enum Type_Btn_Map_Build_House;

void Map_Build_House_Controller::Create()
{
    if (!Become_Instance()) return;
    if (const Drawing* dusk = Content::Find_Drawing("town/dusk")) {
        m_Dusk = Node::New("dusk", &Get_Node());
        m_Dusk->Add<Sorting_Group>().Set_Order(Order_Of_Dusk);
        std::vector<Sprite*> sprites;
        Build_Pictures(dusk->parts.front(), *m_Dusk).Collect(sprites);
        m_BG_Black.assign(sprites.begin(), sprites.end());
        m_Dusk->Set_Active(false);
    }
}

void Map_Build_House_Controller::Add_Plot(int number, Node& place, Node& ground)
{
    Node& node = Build_Screen("town/plot", place, 1);
    node.Get_Component<Sorting_Group>()->Set_Layer(0); // it stands on the map
    node.Get_Component<Screen_Surface>()->m_Blocks = false;
    auto& plot = *node.Get_Component<House_Build_In_Map>();
    plot.m_Type_Pos_House_In_Map_Build = number;
    plot.m_Obj_Pos_Build = ground;
    m_All_House_Build_In_Map.push_back(plot);
    std::ranges::sort(m_All_House_Build_In_Map, {}, [](auto& one) { return one->m_Type_Pos_House_In_Map_Build; });
}

House_Build_In_Map* Map_Build_House_Controller::Get_House_Build_In_Map(Type_House_In_Town house) const
{
    if (house == Type_House_In_Town::None) return nullptr;
    auto found = std::ranges::find_if(m_All_House_Build_In_Map, [&](auto& plot) { return plot->Get_Type_House_In_Town() == house; });
    return found == m_All_House_Build_In_Map.end() ? nullptr : found->Get();
}

void Map_Build_House_Controller::Update_All()
{
    for (auto& plot : m_All_House_Build_In_Map) plot->Update_UI();
}

void Map_Build_House_Controller::Set_On_Click_Btn(House_Build_In_Map& plot, Type_Btn_Map_Build_House button)
{
    Log_Debug("=====> Set_On_Click_Btn : btn_Map_Build_House = ", Name_Of(button));
    if (button == None || button == Curr_House_Select) return;
    Play_Click_Sound();
    if (button == Btn_Target_Move) {
        if (m_Curr_House_Build_In_Map) Swap_House(*m_Curr_House_Build_In_Map, plot);
        return;
    }
    m_Curr_House_Build_In_Map = plot;
    m_Curr_Type_Btn_Map_Build_House = button;
    if (button == Btn_Delete) return Canvas_Home::Instance->m_UI_Delete_House_In_Map->Open_UI();
    Set_Active_Black(true);
    if (button == Btn_Move) return RootGlobal::Instance->m_Live_Data_In_Status_Moving_House.Set(true);
    RootGlobal::Instance->m_Live_Data_In_Status_Add_House.Set(true);
    Canvas_Home::Instance->m_UI_Add_House_In_Map->Open_UI();
    constexpr float left_of_the_list = 3;
    Home_Input::Instance->Set_Auto_Move_Cam(plot.Get_Node().Position() + Vec2{left_of_the_list, 0});
}

void Map_Build_House_Controller::Swap_House(House_Build_In_Map& from, House_Build_In_Map& to)
{
    {
        Saved_World::Together together;
        to.Set_Type_House_In_Town(from.Get_Type_House_In_Town());
        from.Set_Type_House_In_Town(Type_House_In_Town::None);
    }
    m_Curr_House_Build_In_Map = to;
    to.Play_Effect(Btn_Target_Move);
    Update_All();
}

void Map_Build_House_Controller::Close_Mode_Move()
{
    m_Curr_Type_Btn_Map_Build_House = None;
    Set_Active_Black(false);
    RootGlobal::Instance->m_Live_Data_In_Status_Moving_House.Set(false);
}

void Map_Build_House_Controller::Close_Mode_Add_House()
{
    m_Curr_Type_Btn_Map_Build_House = None;
    Set_Active_Black(false);
    RootGlobal::Instance->m_Live_Data_In_Status_Add_House.Set(false);
}

void Map_Build_House_Controller::Set_Active_Black(bool is_active)
{
    if (!m_Dusk || (!is_active && !m_Dusk->Is_Active_Self())) return;
    constexpr float dim = 0.4f, seconds = 0.35f;
    m_Dusk->Set_Active(true);
    auto fade = [this](float alpha) {
        m_Alpha = alpha;
        for (auto& sprite : m_BG_Black) sprite->Set_Alpha(alpha);
    };
    m_Tween_Fade = Tween_Value(*this, m_Alpha, is_active ? dim : 0, seconds, fade,
                               {.ease = Ease::Linear, .on_complete = [=, this] { m_Dusk->Set_Active(is_active); }});
}
