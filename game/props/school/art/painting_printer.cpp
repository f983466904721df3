#include "game/props/school/art/painting_printer.h"

#include "engine/rig/clip_player.h"
#include "game/core/store_keys.h"
#include "game/objects/objects_in_room.h"
#include "game/props/school/art/drawing_board.h"
#include "game/props/school/art/painting_files.h"
#include "game/props/school/art/painting_loader.h"
#include "game/props/shared/spawning/spawn_piece.h"
#include "game/saved/saved_world.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Painting_Printer)
REGISTER_COMPONENT(Painting_Printer_Button)
REGISTER_COMPONENT(Painting_Landing)

void Painting_Printer_Button::First_Frame()
{
    using enum Type_Button_Maker;
    constexpr Type_Button_Maker variants[] = {Prev_Vo_Banh, Next_Vo_Banh, Start_Maker};
    m_Type_Button_Maker = variants[size_t(Get_Base_Object().Get_Key().m_Type_Sub_Object) % std::size(variants)];
    Btn_Maker::First_Frame();
}

void Painting_Printer::On_Button_OnClick(Type_Button_Maker button)
{
    if (m_Tween_Machine_Action.Is_Running() || m_Key_Spawners.empty()) return;
    if (button == Type_Button_Maker::Start_Maker) return Spawn_Painting();
    const int steps = button == Type_Button_Maker::Next_Vo_Banh ? 1 : -1;
    ::Play_Sound("School_F2_Painting_Select_Button");
    Start_Machine(button, [=, this] { Change_Frame(steps); });
}

/// It is away and back again; meanwhile the button is grey.
void Painting_Printer::Start_Machine(Type_Button_Maker button, std::function<void()> mid, std::function<void()> end)
{
    Show_Button(button, Status_Object::Off);
    const float way = m_Pos_End_Move.local.y - m_Pos_Start_Move.local.y;
    auto move = [this](float y) {
        for (auto& frame : m_Picture_Frame) frame->Set_Local_Position({0, y});
    };
    m_Tween_Machine_Action = Tween_Value(*this, 0, way, m_Moving_Time, move, {.on_complete = [=, this] {
        mid();
        m_Tween_Machine_Action = Tween_Value(*this, way, 0, m_Moving_Time, move, {.on_complete = [=, this] {
            Show_Button(button, Status_Object::On);
            if (end) end();
        }});
    }});
}

// ---- the frame ----

void Painting_Printer::Each_Remembered(Thing_Memory& memory)
{
    memory.Data_Int(Type_Sub_Data_Int::Draw_Board, m_Frame, "Frame");
    m_Frame = std::clamp(m_Frame, 0, int(m_Key_Spawners.size()) - 1);
}

void Painting_Printer::Show_Frame(bool is_there)
{
    for (int i = 0; i < int(m_Picture_Frame.size()); ++i) m_Picture_Frame[size_t(i)]->Set_Active(is_there && i == m_Frame);
}

void Painting_Printer::Change_Frame(int steps)
{
    const int count = int(m_Key_Spawners.size());
    m_Frame = (m_Frame + steps + count) % count;
    Remember();
    Show_Frame(true);
}

// ---- a painting ----

void Painting_Printer::Spawn_Painting()
{
    if (!Print_Painting()) return ::Play_Sound("School_F2_Painting_Select_Button"); // it has heard, but there is nothing to print
    ::Play_Sound("School_F2_Painting_Print");
    auto show_running = [this](bool runs) {
        for (auto& light : m_Obj_Running) light->Set_Active(runs);
    };
    show_running(true);
    if (auto* rig = Get_Component<Clip_Player>()) rig->Play("print", false);
    Show_Frame(false);
    Start_Machine(Type_Button_Maker::Start_Maker, [this] { Show_Frame(true); }, [=] { show_running(false); });
}

bool Painting_Printer::Print_Painting()
{
    Base_Object* rack = m_Base_Object_Parent ? Objects_In_Room::Find_Kind(*m_Base_Object_Parent) : nullptr;
    auto* landing = rack ? rack->Get_Node().Get_Component<Painting_Landing>() : nullptr;
    if (!landing || !Drawing_Board::Instance) return false;
    Base_Object* painting = Spawn_Piece(m_Key_Spawners[size_t(m_Frame)], 0, m_Spawn_Pos.Position(), rack,
                                        landing->m_Painting_Drop_Pos.Position(), &Get_Base_Object());
    auto* shown = painting ? painting->Get_Node().Get_Component<Painting_Loader>() : nullptr;
    if (!shown) return false;
    Pixels picture = Drawing_Board::Instance->Get_Pixels_For_Frame(m_Frame);
    shown->Update_Painting_Sprite(picture);
    Painting_Files::Save(Painting_Files::Get_Name(painting->Get_Key()), std::move(picture));
    Show_Effect("Bling_Bling", painting->Get_Pos_Cent());
    constexpr float on_its_way = 0.1f;
    m_Tween_Save = Call_Later(*this, on_its_way, [] { Saved_World::Save(); }); // whatever happens now, it is there
    return true;
}
