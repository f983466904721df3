#include "game/town/plots/ui_delete_house_in_map.h"

#include "engine/draw/camera.h"
#include "engine/draw/sorting_group.h"
#include "engine/screen/pointer.h"
#include "engine/time/clock.h"
#include "game/saved/saved_world.h"
#include "game/sound/sound_manager.h"
#include "game/town/canvas_home.h"
#include "game/town/plots/map_build_house_controller.h"
#include "game/town/world_reset.h"

REGISTER_COMPONENT(UI_Delete_House_In_Map)

static constexpr float Fade = 0.35f, Dim = 222 / 255.f;
static Tween_Settings Linear() { return {.ease = Ease::Linear, .time = Follows::Real_Time}; }

void UI_Delete_House_In_Map::Create()
{
    m_House_Scale = m_Icon_House->Local_Scale();
    m_Bin_Scale = m_Ic_Bin->Local_Scale();
    m_Icon_House->Add<Sorting_Group>().Set_Order(100);
    m_Ic_Bin->Add<Sorting_Group>().Set_Order(200); // the house goes into it
    hint->Add<Sorting_Group>().Set_Order(300);
    m_BG->Get_Node().Add<Press_Area>().m_On_Press = [this](Vec2) { _Btn_Tap_To_On_Click(); }; // a button would shrink
    auto& area = m_Icon_House->Add<Press_Area>();
    area.m_On_Press = [this](Vec2) { On_Take(); };
    area.m_On_Release = [this](Vec2) { On_Release(); };
}

void UI_Delete_House_In_Map::OnReadyOpenUI()
{
    m_Is_Lock_Click = true;
    m_Is_Moving = false;
    m_Icon_House->Destroy_Children();
    Canvas_Home::Build_House_Picture(Map_Build_House_Controller::Instance->Get_House_Build_In_Map()->Get_Type_House_In_Town(),
                                     *m_Icon_House);
    m_Icon_House->Set_Position(m_Pos_Start.Position());
    m_Icon_House->Set_Local_Scale(m_House_Scale);
    m_Ic_Bin->Set_Local_Scale(m_Bin_Scale);
    m_Layout_DG->Set_Local_Scale(1);
    hint->Set_Active(true);
    Tween_Value(*this, 0, Dim, Fade, [this](float alpha) { m_BG->Set_Alpha(alpha); }, Linear());
    Call_Later(*this, Fade, [this] { m_Is_Lock_Click = false; }, Follows::Real_Time);
    m_Ic_Arrow->Set_Position(m_Pos_Arrow_Start.Position());
    float end = m_Ic_Arrow->Parent()->To_Local(m_Pos_Arrow_End.Position()).x;
    m_Tween_Arrow = Move_Local_X(*m_Ic_Arrow, end, Fade, {.loops = Endless, .loop = Loop::Back_And_Forth});
}

void UI_Delete_House_In_Map::On_Take()
{
    if (m_Is_Lock_Click) return;
    m_Is_Moving = true;
    hint->Set_Active(false);
    m_Tween_Move.Kill();
    Scale_To(*m_Icon_House, m_House_Scale * 1.2f, 0.25f, Linear());
}

void UI_Delete_House_In_Map::Frame()
{
    if (!m_Is_Moving) return;
    constexpr float catch_up = 15; // part of the gap a second
    Vec2 house = m_Icon_House->Position();
    float finger = std::clamp(Camera::Main()->To_World(Screen_Finger_Pixel()).x, m_Pos_Start.Position().x, m_Pos_End.Position().x);
    m_Icon_House->Set_Position({Lerp(house.x, finger, std::min(catch_up * Delta_Time(), 1.f)), house.y});
    Show_Bin();
}

void UI_Delete_House_In_Map::Show_Bin()
{
    float start = m_Pos_Start.Position().x, way = m_Pos_End.Position().x - start;
    m_Ic_Bin->Set_Local_Scale(m_Bin_Scale * (1 + 2.5f * (m_Icon_House->Position().x - start) / way));
}

void UI_Delete_House_In_Map::On_Release()
{
    if (!std::exchange(m_Is_Moving, false)) return;
    if (m_Icon_House->Position().x <= m_Pos_Center.Position().x) {
        Scale_To(*m_Icon_House, m_House_Scale, 0.25f, Linear());
        return Slide_To(m_Pos_Start, [this] { hint->Set_Active(true); });
    }
    m_Is_Lock_Click = true; // from here on the house goes
    Slide_To(m_Pos_End, [this] {
        Scale_To(*m_Icon_House, {0, 0}, 0.5f, Linear());
        On_Ready_Delete();
    });
}

void UI_Delete_House_In_Map::Slide_To(const Mark& mark, std::function<void()> then)
{
    auto settings = Linear();
    settings.on_update = [this] { Show_Bin(); };
    settings.on_complete = std::move(then);
    m_Tween_Move = Move_X(*m_Icon_House, mark.Position().x, 0.25f, std::move(settings));
}

void UI_Delete_House_In_Map::On_Ready_Delete()
{
    Call_Later(*this, 0.5f, [this] { Play_Anim_Close_UI(); }, Follows::Real_Time);
    House_Build_In_Map& plot = *Map_Build_House_Controller::Instance->Get_House_Build_In_Map();
    {
        Saved_World::Together together;
        Clear_Built_House(plot.Get_Type_House_In_Town());
        plot.Set_Type_House_In_Town(Type_House_In_Town::None);
    }
    plot.Update_UI();
    plot.Play_Effect(Type_Btn_Map_Build_House::Btn_Delete);
}

void UI_Delete_House_In_Map::_Btn_Tap_To_On_Click()
{
    if (m_Is_Lock_Click) return;
    m_Is_Lock_Click = true;
    Play_Click_Sound();
    Play_Anim_Close_UI();
}

void UI_Delete_House_In_Map::Play_Anim_Close_UI()
{
    Scale_To(*m_Layout_DG, {0, 0}, Fade, Linear());
    Tween_Value(*this, Dim, 0, Fade, [this](float alpha) { m_BG->Set_Alpha(alpha); }, Linear());
    Call_Later(*this, Fade, [this] {
        m_Tween_Arrow.Kill();
        Close_UI();
    }, Follows::Real_Time);
}
