#include "game/building/custom_house_manager.h"

#include "engine/draw/particles.h"
#include "game/building/build_panel.h"
#include "game/building/info_build_object.h"
#include "game/building/tile_painting_dragging.h"
#include "game/core/my_utils.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"

// ---- out of the catalogue ----

void Custom_House_Manager::Add_New_Item_Build(Type_Object kind, int id_Color, Vec2 pos, bool is_Long_Click)
{
    if (Catalogue::Check_Is_Obj_Painting(kind)) return Tile_Painting_Dragging::Add_New(kind, id_Color, pos, is_Long_Click);
    auto key = DataSaved_Object::Get_New_Key(kind, 0);
    if (!key) return;
    Base_Object* object = House_Controller::Instance->Add_New_Item_Build(*key, 0, pos, false, false);
    if (!object || !is_Long_Click) return;
    object->m_Is_Create_From_New = Type_Create_From_New::From_Build_Long_Click;
    Base_Drag_And_Drop::Instance->Take_From_Screen(*object, {});
}

// ---- let go ----

static bool Get_Is_Over_Delete(const Base_Object& object)
{
    constexpr float near_button = 2;
    Build_Panel* panel = Build_Panel::Instance;
    if (!panel) return false;
    if (Distance(object.Get_Point_Dragging().Position(), panel->Get_Pos_Btn_Delete()) < near_button) return true;
    return panel->Get_Is_Overlap(object.Get_Pos_Top_Right()) && panel->Get_Is_Overlap(object.Get_Pos_Bottom_Left());
}

bool Custom_House_Manager::On_Mouse_Up(Base_Object& object, Base_Object* old_Holder)
{
    Info_Build_Object* piece = object.Get_Info_Build_Object();
    if (!piece || !Build_House_Manager::Get_Is_In_Build_House()) return false;
    if (Get_Is_Over_Delete(object)) {
        Set_Auto_Move_Delete(object, false);
        return true;
    }
    if (!piece->Get_Is_Static_Object()) return false;
    piece->Check_Valid_Move();
    if (piece->Get_Is_Valid_Move_Bool()) Build_House_Manager::Instance->Set_Drop_Obj_In_Build(*piece, old_Holder);
    else piece->Set_Parked(true);
    return true;
}

Base_Object* Custom_House_Manager::Get_Piece(Base_Object* pressed) const
{
    if (!Build_House_Manager::Get_Is_In_Build_House()) return pressed;
    for (Base_Object* object = pressed; object; object = object->Get_Obj_Parent()) {
        if (object->Get_Is_Static_Object()) return object;
        if (object->Get_Is_Type_Base_Object(Type_Base_Object::Is_Object_Move)) break;
    }
    return pressed;
}

void Custom_House_Manager::Set_Auto_Move_Delete(Base_Object& object, bool is_From_UI)
{
    object.Set_Auto_Move_And_Delete(is_From_UI);
    if (Build_Panel::Instance) Build_Panel::Instance->Play_Anim_Obj_Inside_Btn_Delete(false);
}

void Custom_House_Manager::Remove_All_Parked()
{
    for (Info_Build_Object* piece : Build_House_Manager::Instance->Get_All_Info_Build_Object()) {
        if (!piece->Get_Is_Parked()) continue;
        Base_Object& object = piece->Get_Base_Object();
        object.Check_And_Remove_Character();
        Show_Effect("Smoke_Clothes", object.Get_Pos_Cent(), 2);
        object.On_Destroy_Object();
    }
}

void Custom_House_Manager::Show_Btn_Flip(Info_Build_Object&) {}
void Custom_House_Manager::Change_Light_Global(bool) {}
bool Custom_House_Manager::Check_Has_Tile_Painting_Dragging() const { return Tile_Painting_Dragging::Get_Is_There(); }
