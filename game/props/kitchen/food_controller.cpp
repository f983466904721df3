#include "game/props/kitchen/food_controller.h"

#include "engine/draw/particles.h"
#include "game/objects/object_surface.h"
#include "game/props/kitchen/cooking_controller.h"
#include "game/props/kitchen/recipe_cooking.h"
#include "game/props/shared/spawning/spawn_piece.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_saved_object.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Food_Controller)

void Food_Controller::Set_Status(Model_Status_Food status)
{
    m_Status = status;
    Remember();
    On_Ready_Update_UI();
}

/// A raw egg is narrower than a fried one, and fits where that doesn't.
static void Take_Corners_Of_Picture(Base_Object& food)
{
    constexpr Vec2 margin{0.01f, 0.01f}; // of every picture
    const Picture* seen = food.m_Sprite ? food.m_Sprite->Get_Picture() : nullptr;
    if (seen && !food.m_Pictures_By_Status.empty()) Set_Corners(food, {seen->area.min + margin, seen->area.max - margin}, {});
}

void Food_Controller::On_Ready_Update_UI()
{
    Base_Object& food = Get_Base_Object();
    food.Show_Status(m_Status.status == Status_Food::Cooked ? Status_Object::Off : Status_Object::On);
    if (m_Status.is_In_Box && m_Sprite_In_Box && food.m_Sprite) food.m_Sprite->Set_Picture(m_Sprite_In_Box);
    Take_Corners_Of_Picture(food);
}

void Food_Controller::Start_Cooking(float seconds)
{
    if (m_Status.is_In_Box || m_Status.status == Status_Food::Cooked) return;
    m_Cooking_Tween = Call_Later(*this, seconds, [this] { Set_Status({Status_Food::Cooked, false}); });
}

void Food_Controller::Check_Is_On_Heat()
{
    for (Base_Object* holder = Get_Base_Object().Get_Obj_Parent(); holder; holder = holder->Get_Obj_Parent())
        if (auto* heat = holder->Get_Component<Cooking_Controller>(); heat && heat->Get_Is_Hot()) return heat->Start_Cooking();
}

void Food_Controller::Set_Is_Eated(Vec2 mouth)
{
    Play_Sound("Character Eat");
    Use_Up(Get_Base_Object(), mouth, m_Is_Destroy_Forever);
}

// ---- two become another dish ----

static std::optional<Model_Key_Object> Get_New_Dish(const Base_Object& food, const Base_Object& other)
{
    auto dish = Recipe_Cooking::Get_Dish(food.Get_Curr_Type_Object(), other.Get_Curr_Type_Object());
    return dish && House_Controller::Instance ? DataSaved_Object::Get_New_Key(Type_Object(*dish), 0) : std::nullopt;
}

bool Food_Controller::Check_Is_Can_Merge_Food(const Base_Object& food) const { return Get_New_Dish(Get_Base_Object(), food).has_value(); }

bool Food_Controller::Handle_Drop(Base_Object* target, bool is_merge_food)
{
    auto dish = is_merge_food && target ? Get_New_Dish(Get_Base_Object(), *target) : std::nullopt;
    if (!dish) return false;
    auto* other = target->Get_Component<Food_Controller>();
    if (!other) return Become(*dish), true; // put under a bottle of sauce, which stays
    On_Destroy_Food();
    other->Become(*dish);
    return true;
}

void Food_Controller::Become(const Model_Key_Object& dish)
{
    Base_Object& food = Get_Base_Object();
    Vec2 place = food.Get_Pos_Foot();
    Base_Object* holder = food.Get_Obj_Parent();
    if (holder && !holder->m_Holder_Children) holder = nullptr; // in somebody's hand
    On_Destroy_Food();

    const auto then = holder ? Type_Create_From_New::None : Type_Create_From_New::Normal;
    Base_Object* made = House_Controller::Instance->Add_New_Item({.key = dish, .place = place, .by = New_Item_By::Foot, .then = then});
    if (made && holder) {
        made->Join_Holder(*holder);
        made->Save_Data();
        if (auto* cooks = made->Get_Component<Food_Controller>()) cooks->Check_Is_On_Heat();
    }
    Show_Effect("Smoke_Clothes", place + Vec2{0, 0.5f}, 2);
    Play_Sound("Merge");
}

void Food_Controller::On_Destroy_Food()
{
    if (m_Is_Destroy_Forever) Get_Base_Object().On_Destroy_Object();
    else Use_Up(Get_Base_Object());
}
