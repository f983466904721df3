#include "game/dressing/canvas_character.h"

#include "engine/draw/camera.h"
#include "game/characters/wardrobe/catalogue.h"
#include "game/core/place_types.h"
#include "game/dressing/own_people/ui_select_character.h"
#include "game/dressing/room/ui_room_makeup.h"
#include "game/flow/loading_overlay.h"
#include "game/flow/scenes.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/screens/global_canvas.h"

static const bool s_Is_Registered = Register_Scenes([](Type_Scene scene) -> std::optional<Scene> {
    if (scene != Type_Scene::Character) return {};
    return Scene{"Boutique BGM", [] { Node::New("Canvas_Character").Add<Canvas_Character>(); },
                 [] { return std::vector<std::string>{"dress_up/boutique", "character/figure"}; }};
});

using Skins = DataSaved_Skin_Character;

int Canvas_Character::Current_Character_SLot()
{
    for (int slot = 0; slot < Skins::Get_Max_Slot_Character_Unlocked(); ++slot)
        if (Skins::Get_Skin_Player_In_Slot(slot) == -1) return slot;
    return -1;
}

UI_Select_Character& Canvas_Character::Get_UI_Select_Character() { return Global_Canvas::Instance->Screen<UI_Select_Character>(); }

void Canvas_Character::First_Frame()
{
    Camera::Main()->Get_Node().Set_Position({});
    Notify_New::Update();
    auto& people = Get_UI_Select_Character();
    people.m_Is_Start = false;
    if (DataSaved::Get_Param_Change_Scene(Type_Param_Change_Scene::First_Open_Room_Make_Up) == 0) {
        DataSaved::Set_Param_Change_Scene(Type_Param_Change_Scene::First_Open_Room_Make_Up, 1);
        people.Go_To_UI_Room_Makeup(std::max(0, Current_Character_SLot() - 1)); // the last one before it
    } else {
        people.Open_UI(0);
    }
    Global_Canvas::Instance->m_UI_Loading->Set_Progress_Done({});
}

void Canvas_Character::Destroy()
{
    Singleton::Destroy();
    if (!Global_Canvas::Instance) return;
    for (const char* screen : {"UI_Select_Character", "UI_Room_Makeup"}) Global_Canvas::Instance->Screen(screen).Close_UI();
}
