#include "game/dressing/clothes_controller.h"

#include "game/objects/drag_service.h"
#include "game/saved/data_manager.h"

REGISTER_COMPONENT(Clothes_Controller)
REGISTER_COMPONENT(Base_Object_Clothes)

void Clothes_Controller::Set_Data(const Model_Key_Object&)
{
    bool is_held = Drag_Service::Get().Get_Target_Start_Move() == &Get_Base_Object();
    Set_State(is_held ? Status_Object::On : Status_Object::Off);
}

void Clothes_Controller::Set_State(Status_Object status) { Get_Base_Object().Show_Status(status); }

int Clothes_Controller::Get_ID_Color() const
{
    return Data_Manager::Instance ? Data_Manager::Instance->Get_Object_Color(Get_Base_Object().Get_Key()) : 0;
}

// ---- the garment ----

Vec2 Base_Object_Clothes::Get_Pos_Center_Raycast() const
{
    return m_Pos_Center_Raycast ? m_Pos_Center_Raycast.Position() : Base_Object_Move::Get_Pos_Center_Raycast();
}

Vec2 Base_Object_Clothes::Get_Pos_Check_Hanging() const
{
    return m_Pos_Check_Hanging ? m_Pos_Check_Hanging.Position() : Base_Object_Move::Get_Pos_Check_Hanging();
}

void Base_Object_Clothes::Set_Status_Clothes_Controller(Status_Object status)
{
    if (auto* controller = Get_Component<Clothes_Controller>()) controller->Set_State(status);
}

void Base_Object_Clothes::Move_Into_Recycle_Bin(Base_Object* also_Unlink)
{
    Base_Object_Move::Move_Into_Recycle_Bin(also_Unlink);
    Set_Status_Clothes_Controller(Status_Object::Off);
}
