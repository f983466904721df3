#include "game/props/shared/small/slide.h"

#include "game/drag/seen_place.h"
#include "game/objects/floors_of_room.h"
#include "game/objects/object_motion.h"
#include "game/objects/object_touch.h"
#include "game/objects/objects_in_room.h"
#include "game/objects/person.h"
#include "game/objects/taps/base_click.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Slide_Verticle_Controller)

static constexpr float Velocity = 8;

/// Each a little higher than the last, up to a point; people sink in deeper.
Vec2 Slide_Verticle_Controller::Get_Place_At_Foot(const Base_Object& object)
{
    constexpr float step = 0.05f, sinks_in = 0.45f;
    constexpr int most_things = 5, most_people = 14;
    bool is_character = object.Get_Is_Character();
    if (m_Total_Obj_Slide >= (is_character ? most_people : most_things)) m_Total_Obj_Slide = 0;
    Vec2 place = m_Pos_End_Slide.Position();
    place.x += object.Get_Pos_Foot().x - m_Pos_Start_Slide.Position().x;
    place.y += step * float(m_Total_Obj_Slide++) - (is_character ? sinks_in : 0);
    return place;
}

bool Slide_Verticle_Controller::Child_Dropped(Base_Object& child)
{
    const Base_Object& slide = Get_Base_Object();
    float x = child.Get_Pos_Foot().x;
    Base_Object* foot = m_Key_Parent_End_Slide     ? Objects_In_Room::Find_Kind(*m_Key_Parent_End_Slide)
                        : Floors_Of_Room::Instance ? Floors_Of_Room::Instance->Get_Floor_Of_Room(m_Pos_End_Slide.Position(), child)
                                                   : nullptr;
    if (!foot || x < slide.Get_Point_Holder_Drop_Left().Position().x || x > slide.Get_Point_Holder_Drop_Right().Position().x) return false;

    // Neither behind nor right before who or what came first.
    const auto [end, place] = Get_Place_Of_New(child, *foot, foot->Get_Pos_Inside_Collider_Can_Move(Get_Place_At_Foot(child)));
    child.Join_Holder(end);
    child.Get_Touch().Set_Is_Lock_Drag(true);
    if (auto* click = Get_Component<Base_Click>()) click->On_Item_Click(); // it glitters and sounds
    if (Person* person = child.Get_Person()) person->Play_Anim_Character(Type_Anim_Character::Slide);
    child.Get_Motion().Set_Auto_Move_V2(place + child.Get_Foot_To_Wrapper(), Velocity, [this, &child, foot = Ref<Base_Object>(end)] {
        child.Get_Touch().Set_Is_Lock_Drag(false);
        Play_Sound(m_Sound_Landing);
        if (foot)
            for (Object_Companion* companion : foot->Get_Companions()) companion->Child_Landed(child);
        if (Person* person = child.Get_Person()) person->Play_Anim_Character(Type_Anim_Character::Slide_To_Idle);
        else child.Get_Motion().Do_Gravity();
    });
    return true;
}
