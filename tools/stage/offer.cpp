#include "game/characters/people_in_room.h"
#include "game/characters/tile_character.h"
#include "game/objects/collider_drag_object.h"
#include "game/objects/floors_of_room.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_saved_object.h"
#include "tools/stage/player.h"

static Base_Object* New_Thing(Type_Object kind, Vec2 place, Type_Create_From_New then)
{
    auto key = DataSaved_Object::Get_New_Key(kind, 0);
    return key ? House_Controller::Instance->Add_New_Item({.key = *key, .place = place, .by = New_Item_By::Foot, .then = then}) : nullptr;
}

/// Held there it stands on a table, which is meant then.
static bool Get_Stands_There(Vec2 foot)
{
    return std::ranges::any_of(Outlines_At(foot, Outline_Of::Auto_Move), [](Outline* outline) {
        Base_Object* holder = outline->Get_Node().Get_In_Parents<Base_Object>();
        return holder && !holder->Get_Is_Floor();
    });
}

std::vector<std::string> Player::Offer(Type_Object kind)
{
    std::vector<std::string> refused;
    Ref<Base_Object> first(New_Thing(kind, Floors_Of_Room::Instance->Get_Floor_Of_Room()->Get_Pos_Foot(), Type_Create_From_New::None));
    if (!first) return {"there is no room for it"};
    Wait(0.2f);
    const Vec2 to_middle = first->Get_Pos_Cent() - first->Get_Pos_Foot();
    first->On_Destroy_Object();
    for (auto& who : std::vector(People_In_Room::Instance->Get_All_Character())) {
        if (!who || who->Get_Base_Object().Check_Is_Inside_Pool()) continue;
        for (auto [hand, point] : {std::pair(Type_Hand::Left, Rig_Point::Hand_L), {Type_Hand::Right, Rig_Point::Hand_R}}) {
            Base_Object& body = who->Get_Base_Object();
            const Vec2 fingers = who->Get_Rig().Point(point);
            if (who->Get_Object_In_Hand(hand) || who->Check_Is_Hand_Hidden(hand, body)) continue;
            if (Get_Stands_There(fingers - to_middle)) continue;
            Ref<Base_Object> thing(New_Thing(kind, fingers - to_middle, Type_Create_From_New::Normal));
            Wait(0.8f);
            Base_Object* holder = thing ? thing->Get_Obj_Parent() : nullptr;
            if (!holder || !holder->Get_Is_Character()) // a neighbour may be nearer
                refused.push_back(To_Text(body.Get_Key()) + " doesn't take it in the " + std::string(Name_Of(hand)) + " hand: it is in " +
                                  (holder ? holder->Get_Wrapper()->m_Name + ' ' + To_Text(holder->Get_Key()) : "nothing"));
            if (thing) thing->On_Destroy_Object();
            Wait(0.1f);
        }
    }
    return refused;
}
