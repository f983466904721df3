#include "game/saved/room_curtain.h"

#include "game/flow/loading_overlay.h"
#include "game/in_room/ui_game_play_in_room.h"
#include "game/saved/data_manager.h"
#include "game/screens/global_canvas.h"

/// The loading overlay stays until the room is ready; then its buttons are there too.
class Loading_Curtain : public Room_Curtain
{
public:
    Loading_Curtain() { s_Instance = this; }

    void Room_Is_Coming(float part) override
    {
        if (Global_Canvas::Instance) Global_Canvas::Instance->m_UI_Loading->Set_Progress(part);
    }
    void Room_Is_Ready(Type_Scene room, std::function<void()> begins) override
    {
        auto begin = [=, owner = Data_Manager::Instance] {
            if (!owner) return; // left before it was seen
            if (Global_Canvas::Instance) Global_Canvas::Instance->Screen<UI_Game_Play_In_Room>().Open_UI(room);
            begins();
        };
        Global_Canvas* canvas = Global_Canvas::Instance.Get();
        if (canvas && canvas->m_UI_Loading->Is_Open()) canvas->m_UI_Loading->Set_Progress_Done(begin);
        else begin();
    }
};
static Loading_Curtain s_Loading_Curtain;
