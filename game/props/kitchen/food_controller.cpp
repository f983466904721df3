#include "game/props/kitchen/food_controller.h"

#include "game/flow/sound_manager.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"

REGISTER_COMPONENT(Food_Controller)

Model_Status_Food Food_Controller::Get_Status() const
{
    return DataSaved_Object::Get_Status_Food_Full(Get_Base_Object().Get_Key(), {m_Status_Food_Default, m_Is_In_Box_Default});
}

void Food_Controller::Set_Status(Model_Status_Food status)
{
    DataSaved_Object::Set_Status_Food_Full(Get_Base_Object().Get_Key(), status);
    On_Ready_Update_UI();
}

void Food_Controller::On_Ready_Update_UI()
{
    Base_Object& food = Get_Base_Object();
    Model_Status_Food now = Get_Status();
    food.Show_Status(now.status == Status_Food::Cooked ? Status_Object::Off : Status_Object::On);
    if (now.is_In_Box && m_Sprite_In_Box && food.m_Sprite) food.m_Sprite->Set_Picture(m_Sprite_In_Box);
}

void Food_Controller::Start_Cooking(float seconds)
{
    Model_Status_Food now = Get_Status();
    if (now.is_In_Box || now.status == Status_Food::Cooked) return;
    cookingTween.Kill();
    cookingTween = Call_Later(*this, seconds, [this] { Set_Status({Status_Food::Cooked, false}); });
}

/// What belongs to the room is back in its first place and state at the next visit.
void Food_Controller::Set_Is_Eated(Vec2 mouth)
{
    Base_Object& food = Get_Base_Object();
    Model_Key_Object key = food.Get_Key();
    if (Base_Object* holder = food.Get_Obj_Parent()) {
        holder->Remove_Children(key);
        holder->Save_Data();
    }
    if (Data_Manager::Instance) Data_Manager::Instance->Remove_Key_Data(key);
    if (!m_Is_Destroy_Forever) DataSaved_Object::Reset_Data_To_Default(key);
    if (SoundManager::Instance) SoundManager::Instance->PlaySound("Character Eat");
    food.Set_Is_Eated(mouth);
}
