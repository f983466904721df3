#include "game/town/plots/ui_add_house_in_map.h"

#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite.h"
#include "game/screens/animated_button.h"
#include "game/screens/screen_builder.h"
#include "game/sound/sound_manager.h"
#include "game/town/canvas_home.h"
#include "game/town/plots/map_build_house_controller.h"
#include "game/town/ui_town.h"

REGISTER_COMPONENT(UI_Add_House_In_Map)
REGISTER_COMPONENT(Item_UI_House_in_Map)

static constexpr float Item_Width = 272;

void UI_Add_House_In_Map::OnReadyOpenUI()
{
    m_Is_Building = false;
    m_Btn_Back->Set_Active(true);
    Canvas_Home::Instance->m_UI_Town->Get_Node().Set_Active(false);
    m_Content_Open->Set_Position(m_Pos_Show_Content_Close.Position());
    Fill();
    Slide(true);
}

void UI_Add_House_In_Map::Fill()
{
    m_Cells->Destroy_Children();
    int index = 0;
    for (auto& entry : m_All_Data_House_In_UI) {
        Item_UI_House_in_Map::Offer offer;
        Enum_From_Text(entry.at("m_Type_House").get<std::string>(), offer.m_Type_House);
        offer.m_Is_Lock = entry.value("m_Is_Lock", false);
        offer.m_Is_Comming_Soon = entry.value("m_Is_Comming_Soon", false);
        offer.m_Is_Placed = Map_Build_House_Controller::Instance->Get_Is_Has_House_In_Map(offer.m_Type_House);
        Node& cell = Build_Screen("house_item", *m_Cells, 10 + index);
        cell.m_Name = "offer_" + Name_Of(offer.m_Type_House);
        cell.Set_Local_Position(Vec2{Item_Width * (float(index % m_Number_Item_Per_Row) + 0.5f),
                                     -m_Item_Height * (float(index / m_Number_Item_Per_Row) + 0.5f)} /
                                100);
        cell.Get_Component<Item_UI_House_in_Map>()->SetData(*this, offer, !m_Is_Building);
        ++index;
    }
}

bool UI_Add_House_In_Map::On_Item_House_Click(Type_House_In_Town house)
{
    auto& controller = *Map_Build_House_Controller::Instance;
    House_Build_In_Map* plot = controller.Get_House_Build_In_Map();
    if (m_Is_Building || !plot || controller.Get_Is_Has_House_In_Map(house)) return false;
    Log_Debug("======> On_Item_House_Click : ", Name_Of(house));
    m_Is_Building = true;
    plot->Set_Type_House_In_Town(house);
    plot->Update_UI();
    plot->Play_Effect(Type_Btn_Map_Build_House::Btn_Add);
    Fill();
    Slide(false);
    m_Btn_Back->Get_Component<AnimatedButton>()->Play_Anim_Hide(0.15f);
    constexpr float until_it_stands = 4.5f;
    Call_Later(*this, until_it_stands, [this] {
        Leave();
        Canvas_Home::Instance->m_UI_Town->Close_Mode_Build();
    }, Follows::Real_Time);
    return true;
}

void UI_Add_House_In_Map::Leave()
{
    Map_Build_House_Controller::Instance->Close_Mode_Add_House();
    Canvas_Home::Instance->m_UI_Town->Get_Node().Set_Active(true);
    Close_UI();
}

void UI_Add_House_In_Map::_Btn_Close_UI_OnClick()
{
    if (m_Is_Building) return;
    Play_Click_Sound();
    Leave();
}

void UI_Add_House_In_Map::_Btn_Expand_OnClick()
{
    if (m_Is_Sliding || m_Is_Building) return;
    Play_Click_Sound();
    Slide(true);
}

void UI_Add_House_In_Map::_Btn_Hide_Layout_OnClick()
{
    if (m_Is_Sliding || m_Is_Building) return;
    Play_Click_Sound();
    Slide(false);
}

void UI_Add_House_In_Map::Slide(bool is_open)
{
    constexpr float seconds = 0.3f;
    m_Is_Sliding = true;
    m_Obj_Btn_Expand->Set_Active(false);
    Vec2 to = (is_open ? m_Pos_Show_Content_Open : m_Pos_Show_Content_Close).Position();
    float local = m_Content_Open->Parent()->To_Local(to).x; // the view may pan meanwhile
    m_Tween_Content = Move_Local_X(*m_Content_Open, local, seconds,
                                   {.ease = Ease::Linear, .time = Follows::Real_Time, .on_complete = [=, this] {
        m_Is_Sliding = false;
        m_Obj_Btn_Expand->Set_Active(!is_open && !m_Is_Building);
    }});
}

// ---- a cell ----

void Item_UI_House_in_Map::SetData(UI_Add_House_In_Map& list, const Offer& offer, bool is_growing)
{
    m_UI_Build_Room = list;
    m_Offer = offer;
    bool is_hidden = offer.m_Is_Comming_Soon || (offer.m_Is_Lock && !offer.m_Is_Placed);
    m_Txt_Coming_Soon->Set_Active(offer.m_Is_Comming_Soon);
    m_Icon_Lock->Set_Active(offer.m_Is_Lock && !offer.m_Is_Comming_Soon);
    for (auto& part : m_BG_Active) part->Set_Active(offer.m_Is_Placed && !offer.m_Is_Comming_Soon);
    m_Icon->Set_Active(!is_hidden);
    constexpr float as_large_as_a_cell = 0.74f;
    m_Icon->Set_Local_Scale(as_large_as_a_cell);
    m_Icon->Add<Sorting_Group>().Set_Order(100);
    Canvas_Home::Build_House_Picture(offer.m_Type_House, *m_Icon);
    if (offer.m_Is_Placed) {
        std::vector<Sprite*> sprites;
        m_Icon->Collect(sprites);
        for (Sprite* sprite : sprites) sprite->Set_Color(m_Color_Inactive);
    }
    if (!is_growing) return;
    container->Set_Local_Scale(0);
    Scale_To(*container, {1, 1}, 0.2f, {.ease = Ease::Out_Back, .time = Follows::Real_Time});
}

void Item_UI_House_in_Map::_Btn_Item_OnClick()
{
    Play_Click_Sound();
    if (!m_Offer.m_Is_Lock && !m_Offer.m_Is_Comming_Soon && m_UI_Build_Room && m_UI_Build_Room->On_Item_House_Click(m_Offer.m_Type_House))
        return;
    Shake(*container, {0.05f, 0}, 0.3f, 12);
}
