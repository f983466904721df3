#pragma once
#include "engine/content/library.h"
#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "game/building/custom_house_manager.h"
#include "game/building/shelf/item_build.h"
#include "game/building/shelf/item_picture.h"
#include "game/building/shelf/ui_build_room.h"
#include "game/core/place_types.h"
#include "game/core/root_global.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/flow/scene_change.h"
#include "game/in_room/ui_game_play_in_room.h"
#include "game/objects/objects_in_room.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_object.h"
#include "game/screens/global_canvas.h"
#include "tests/unseen_game.h"

/// A built house without a window, in a world of its own, with its shelf open, and a finger.
struct Building_Shelf : Unseen_Game
{
    UI_Build_Room* shelf = nullptr;

    Building_Shelf()
    {
        Run(12);
        DataSaved::Set_Curr_House(Type_House_In_Town::Build_House_1);
        Load_Scene(Type_Scene::Build_House_1);
        Run(5);
        Global_Canvas::Instance->Screen<UI_Game_Play_In_Room>()._Btn_Build_Room_OnClick();
        Run(1.5f);
        shelf = &Global_Canvas::Instance->Screen<UI_Build_Room>();
    }
    void Finger(Touch_Phase phase, Vec2 place)
    {
        Report_Touch(1, phase, Camera::Main()->To_Pixel(place));
        Run(1 / 60.f);
    }
    /// Comes down, goes there within that time, and stays.
    void Press(Vec2 from, Vec2 to, float seconds)
    {
        Run(0.4f);
        Finger(Touch_Phase::Began, from);
        int frames = int(seconds * 60);
        for (int i = 1; i <= frames; ++i) Finger(Touch_Phase::Moved, Lerp(from, to, float(i) / float(frames)));
    }
    void Tap(Vec2 place)
    {
        Press(place, place, 0);
        Finger(Touch_Phase::Ended, place);
        Run(0.5f);
    }
    Item_Build& Place_Of(Type_Object kind)
    {
        std::vector<Item_Build*> places;
        shelf->m_ScrollRect->Get_Node().Collect(places);
        for (Item_Build* place : places)
            if (place->Get_Node().Is_Active() && place->Get_Item().m_Type_Object == kind) return *place;
        throw std::runtime_error("not on the shelf: " + std::to_string(kind));
    }
    static int Count(Type_Object kind)
    {
        int count = 0;
        for (auto& [key, record] : Data_Manager::Instance->Get_Map_Data()) count += To_Key(key)->m_Type_Object == kind;
        return count;
    }
    static Base_Object* Held() { return Base_Drag_And_Drop::Instance->Get_Target_Start_Move(); }
};
