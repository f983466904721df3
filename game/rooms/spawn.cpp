#include "engine/time/clock.h"
#include "game/objects/object_template.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_manager.h"

using If_Missing = Data_Manager::If_Missing;

static Base_Object* Spawn_With_Record(const Model_Key_Object& key, Vec2 pos, New_Item_By by)
{
    Data_Manager* room = Data_Manager::Instance.Get();
    Base_Object* object = room ? Spawn_Object(key, nullptr, pos) : nullptr;
    if (!object) return nullptr;
    if (by == New_Item_By::Foot) {
        pos.y += object->Get_Foot_To_Wrapper().y;
        object->Get_Wrapper()->Set_Position(pos);
    }
    room->Set_Object_Position(key, pos, If_Missing::Add);
    return object;
}

static Base_Object* Spawn_Coloured(const Model_Key_Object& key, int id_color, Vec2 pos, Type_Create_From_New how, bool is_skip_check,
                                   bool is_check_y_below)
{
    Base_Object* object = Spawn_With_Record(key, pos, New_Item_By::Wrapper);
    if (!object) return nullptr;
    Data_Manager::Instance->Set_Object_Color(key, id_color, If_Missing::Add);
    object->m_Is_Using_Position_Word = true;
    object->m_Is_Create_From_New = how;
    object->m_Is_Skip_Check_On_Mouse_Up = is_skip_check;
    object->m_Is_Check_Y_Below_After_Create_New = is_check_y_below;
    return object;
}

Base_Object* House_Controller::Add_New_Item(const Model_Key_Object& key, Vec2 pos, New_Item_By by, New_Item_Then then)
{
    Base_Object* object = Spawn_With_Record(key, pos, by);
    if (object && then != New_Item_Then::Stays) {
        object->m_Is_Create_From_New = Type_Create_From_New::Normal;
        object->m_Is_Skip_Check_On_Mouse_Up = then == New_Item_Then::Falls;
    }
    return object;
}

Base_Object* House_Controller::Add_New_Item(const Model_Key_Object& key, int id_color, Vec2 pos, bool is_skip_check_on_mouse_up,
                                            bool is_check_y_below_after_create_new)
{
    return Spawn_Coloured(key, id_color, pos, Type_Create_From_New::Normal, is_skip_check_on_mouse_up, is_check_y_below_after_create_new);
}

Base_Object* House_Controller::Add_New_Item_Build(const Model_Key_Object& key, int id_color, Vec2 pos, bool is_skip_check_on_mouse_up,
                                                  bool is_check_y_below_after_create_new)
{
    return Spawn_Coloured(key, id_color, pos, Type_Create_From_New::From_Build, is_skip_check_on_mouse_up,
                          is_check_y_below_after_create_new);
}

Base_Object* House_Controller::Add_New_Item_Hanging(const Model_Key_Object& key, const std::string& layer_name, int id_color, Vec2 pos)
{
    Base_Object* object = Spawn_With_Record(key, pos, New_Item_By::Wrapper);
    if (!object) return nullptr;
    Data_Manager::Instance->Set_Object_Color(key, id_color, If_Missing::Add);
    Data_Manager::Instance->Set_Sorting_Layer(key, layer_name, If_Missing::Add);
    return object;
}
