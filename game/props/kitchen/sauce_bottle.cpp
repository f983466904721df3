#include "game/props/kitchen/sauce_bottle.h"

#include "game/objects/drag_service.h"
#include "game/props/kitchen/food_controller.h"
#include "game/props/kitchen/recipe_cooking.h"
#include "game/saved/data_saved_object.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Sauce_Bottle)

bool Sauce_Bottle::Check_Is_Can_Merge_Food(const Base_Object& food) const
{
    return Recipe_Cooking::Get_Dish(Get_Base_Object().Get_Curr_Type_Object(), food.Get_Curr_Type_Object()).has_value();
}

bool Sauce_Bottle::Handle_Drop(Base_Object* target, bool is_merge_food)
{
    auto* food = is_merge_food && target ? target->Get_Component<Food_Controller>() : nullptr;
    auto dish = food ? Recipe_Cooking::Get_Dish(Get_Base_Object().Get_Curr_Type_Object(), target->Get_Curr_Type_Object()) : std::nullopt;
    auto key = dish ? DataSaved_Object::Get_New_Key(Type_Object(*dish), 0) : std::nullopt;
    if (!key) return false;
    food->Become(*key);
    Play_Sound(m_Sound_Name);
    // And then it is put down like any other thing.
    Drag_Service& hand = Drag_Service::Get();
    hand.Check_Target_Drop_Move_When_On_Mouse_Up(Get_Base_Object(), {.old_holder = hand.Get_Parent_Start_Move(), .by_player = true});
    return true;
}
