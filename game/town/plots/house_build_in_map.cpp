#include "game/town/plots/house_build_in_map.h"

#include "engine/draw/particles.h"
#include "engine/draw/sorting_group.h"
#include "engine/rig/part_rig.h"
#include "game/core/my_utils.h"
#include "game/core/root_global.h"
#include "game/saved/data_global_manager.h"
#include "game/screens/screen_builder.h"
#include "game/town/canvas_home.h"
#include "game/town/plots/map_build_house_controller.h"

REGISTER_COMPONENT(House_Build_In_Map)

using enum Type_Btn_Map_Build_House;

/// Among the pictures of a plot.
enum { Order_House = 500, Order_Building = 600, Order_Buttons = 1000 };

void House_Build_In_Map::First_Frame()
{
    m_Holder_House_Normal->Add<Sorting_Group>().Set_Order(Order_House);
    m_All_Status_Button->Add<Sorting_Group>().Set_Order(Order_Buttons);
    int house = Data_Global_Manager::Instance->Get_Data_Int(Type_Sub_Data_Int::Type_House_In_Pos_Map_Build,
                                                            std::to_string(m_Type_Pos_House_In_Map_Build), -1);
    if (My_Utils::Check_Is_House_Build(Type_House_In_Town(house))) m_Curr_Type_House = Type_House_In_Town(house);
    Show_House();
    RootGlobal& root = *RootGlobal::Instance;
    for (auto* channel :
         {&root.m_Live_Data_Is_In_Map_Build, &root.m_Live_Data_In_Status_Moving_House, &root.m_Live_Data_In_Status_Add_House})
        channel->Listen(*this, [this](bool) { Update_UI(); });
    Update_UI();
}

void House_Build_In_Map::Set_Type_House_In_Town(Type_House_In_Town house)
{
    m_Curr_Type_House = house;
    Data_Global_Manager::Instance->Set_Data_Int(Type_Sub_Data_Int::Type_House_In_Pos_Map_Build, int(house),
                                                std::to_string(m_Type_Pos_House_In_Map_Build), true);
    Show_House();
}

void House_Build_In_Map::Show_House()
{
    if (m_Obj_Icon_House) m_Obj_Icon_House->Destroy();
    if (m_Curr_Type_House != Type_House_In_Town::None)
        m_Obj_Icon_House = Canvas_Home::Instance->Put_House(m_Curr_Type_House, *m_Holder_House_Normal);
}

void House_Build_In_Map::Update_UI()
{
    RootGlobal& root = *RootGlobal::Instance;
    bool is_building = root.m_Live_Data_Is_In_Map_Build.Get();
    bool is_moving = is_building && root.m_Live_Data_In_Status_Moving_House.Get();
    bool is_adding = is_building && root.m_Live_Data_In_Status_Add_House.Get();
    bool is_chosen = Map_Build_House_Controller::Instance->Get_House_Build_In_Map() == this;
    bool is_empty = m_Curr_Type_House == Type_House_In_Town::None;

    m_Obj_Pos_Build->Set_Active(is_empty);
    m_All_Status_Button->Set_Active(is_building);
    m_Obj_Btb_Add->Set_Active(is_empty && !is_moving && !is_adding);
    m_Group_Btn_Delete_Move->Set_Active(!is_empty && !is_moving && !is_adding);
    m_Btn_Curr_House_Select->Set_Active(is_moving && is_chosen);
    m_Outline_House->Set_Active(is_moving && is_chosen);
    m_Obj_Btn_Can_Move->Set_Active(is_moving && is_empty);
    m_Obj_Highlight->Set_Active(is_adding && is_chosen && is_empty);
    Set_In_Front(is_building, (is_moving && (is_chosen || is_empty)) || (is_adding && is_chosen));
}

/// While houses are built a plot lies before cars and trees, so that its buttons can be pressed.
void House_Build_In_Map::Set_In_Front(bool is_building, bool is_before_dusk)
{
    int order = Canvas_Home::Order_At(Get_Node().Position());
    if (is_before_dusk) order += 2 * Map_Build_House_Controller::Order_Of_Dusk;
    else if (is_building) order += Map_Build_House_Controller::Order_Of_Dusk / 2;
    Get_Node().Parent()->Get_Component<Sorting_Group>()->Set_Order(order);
}

void House_Build_In_Map::Play_Effect(Type_Btn_Map_Build_House button)
{
    if (button == Btn_Add) return Play_Building();
    Show_Effect(button == Btn_Delete ? "Smoke_Delete_House" : "Bling_Bling", Get_Node().Position() + Vec2{0, 1}, 2);
}

/// Wall, hammer and brush work for three seconds; then the house grows out of the dust.
void House_Build_In_Map::Play_Building()
{
    constexpr float work = 3, growing = 1;
    if (!m_Obj_Icon_House) return;
    m_Anim_Rig->Destroy_Children();
    Node& site = Build_Screen("town/building_site", *m_Anim_Rig, Order_Building);
    site.Get_Component<Sorting_Group>()->Set_Layer(0);
    site.Get_Component<Part_Rig>()->Play("start", false).on_complete = [site = Ref<Node>(site)] {
        if (site) site->Destroy();
    };
    m_Obj_Icon_House->Set_Local_Scale(0);
    Scale_To(*m_Obj_Icon_House, {1, 1}, growing,
             {.ease = Ease::Linear, .delay = work, .time = Follows::Real_Time, .on_complete = [this] { Play_Effect(None); }});
}

void House_Build_In_Map::On_Click(const std::string& button)
{
    Type_Btn_Map_Build_House type = None;
    Enum_From_Text(button, type);
    Map_Build_House_Controller::Instance->Set_On_Click_Btn(*this, type);
}
