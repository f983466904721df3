#include "game/props/haunted/secret_door_controller.h"

#include "game/analytics/events.h"
#include "game/core/root_global.h"
#include "game/drag/released_thing.h"
#include "game/hidden_coins/coin_spawner.h"
#include "game/missions/timer_manager.h"
#include "game/objects/floors_of_room.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_saved.h"
#include "game/saved/saved_world.h"

REGISTER_COMPONENT(SecretDoorBaseStatue)
REGISTER_COMPONENT(Secret_Door_Controller)

// ---- a pedestal ----

Base_Object* SecretDoorBaseStatue::Get_Statue() const
{
    auto children = Get_Base_Object().Get_Children();
    return children.size() == 1 ? children.front() : nullptr;
}

void SecretDoorBaseStatue::ShowShadow(bool is_shown)
{
    statueShadow->Set_Active(is_shown);
    obj_Correct->Set_Active(!is_shown);
}

void SecretDoorBaseStatue::Contents_Changed()
{
    if (auto* door = Node::Scene_Root().Get_In_Children<Secret_Door_Controller>()) door->CheckSecretDoor();
}

// ---- the wall ----

void Secret_Door_Controller::First_Frame()
{
    std::vector<Light_OnClick*> lights;
    Node::Scene_Root().Collect(lights);
    std::erase_if(lights,
                  [this](auto* light) { return !candles || light->Get_Base_Object().Get_Curr_Type_Object() != Type_Object(*candles); });
    std::ranges::sort(lights, {}, [](auto* light) { return light->Get_Node().Position().x; });
    m_Candles.assign(lights.begin(), lights.end());

    const bool is_open = DataSaved::Get_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE();
    for (auto& base : baseStatueTypes) base->ShowShadow(!is_open);
    RootGlobal::Instance->m_Live_Data_Load_Done.Listen(*this, [=, this](bool) {
        if (!is_open) Hide_Room();
        else if (Get_Component<Base_Click>()->Get_Status() != Status_Object::On) Open_Wall(); // the game ended before it could
    });
}

/// No finger takes anything through the wall, and nothing that is let go before it ends behind it. People and statues that
/// an older world has there come out.
void Secret_Door_Controller::Hide_Room()
{
    const Base_Object& wall = Get_Base_Object();
    std::vector<Base_Object*> all, missed;
    Node::Scene_Root().Collect(all);
    for (Base_Object* object : all) {
        float x = object->Get_Is_Floor() ? object->m_Collider_Can_Move->Bounds().Centre().x : object->Get_Pos_Foot().x;
        if (object == &wall || x < wall.Get_Min_X() || x > wall.Get_Max_X()) continue;
        Node& wrapper = *object->Get_Wrapper();
        bool is_held = wrapper.Parent() && wrapper.Parent()->Get_In_Parents<Base_Object>();
        if (!is_held) m_Hidden.push_back(wrapper);
        else if (object->Get_Is_Character() || Has_Kind(requireTiles, object->Get_Curr_Type_Object())) missed.push_back(object);
    }
    std::erase_if(Floors_Of_Room::Instance->m_All_Floor_Of_Room, [this](auto& floor) {
        bool is_hidden = floor && std::ranges::find(m_Hidden, floor->Get_Wrapper(), &Ref<Node>::Get) != m_Hidden.end();
        if (is_hidden) m_Hidden_Floors.push_back(floor);
        return is_hidden;
    });
    for (Base_Object* object : missed) Released_Thing(*object, object->Get_Obj_Parent()).Set_Auto_Move_Object_Into_Bound();
    for (auto& node : m_Hidden) node->Set_Active(false);
}

void Secret_Door_Controller::Set_Candle(size_t base, bool is_lit)
{
    static constexpr const char* names[] = {"HS3", "HS2", "HS5", "HS1", "HS4"}; // of the statues outside
    if (base >= m_Candles.size() || m_Candles[base]->Get_Is_On() == is_lit) return;
    m_Candles[base]->Set_Status_Object(is_lit ? Status_Object::On : Status_Object::Off);
    if (is_lit && m_Told.insert(base).second && base < std::size(names)) Log(Event::Statue_In_Place, names[base]);
}

/// A statue in its place stays there.
void Secret_Door_Controller::CheckSecretDoor()
{
    if (m_Is_Opening || DataSaved::Get_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE()) return;
    bool are_all_right = true;
    for (size_t i = 0; i < baseStatueTypes.size(); ++i) {
        Base_Object* statue = baseStatueTypes[i]->Get_Statue();
        bool is_right = statue && statue->Get_Curr_Type_Object() == Type_Object(requireTiles.at(i));
        if (statue) statue->m_Is_Allow_Drag_And_Drop = !is_right;
        Set_Candle(i, is_right);
        are_all_right &= is_right;
    }
    if (!are_all_right || !House_Controller::Instance) return;
    constexpr float speed = 5.5f;
    m_Is_Opening = true;
    Log(Event::Secret_Wall_Opens);
    House_Controller::Instance->m_Camera_Movement->PanCamera({Get_Node().Position().x, 0}, speed, [this] { UnlockSecretRoom(); });
}

/// The statues become part of their pedestals.
void Secret_Door_Controller::UnlockSecretRoom()
{
    constexpr float wait = 1;
    Saved_World::Together together;
    DataSaved::Set_IS_UNLOCKED_SECRET_ROOM_F2_HAUNTED_HOUSE(true);
    if (Timer_Manager::Instance) Timer_Manager::Instance->Check_Complete_Mission_World_Map(Type_Mission::Haunted_Puzzle);
    for (auto& base : baseStatueTypes) {
        if (Base_Object* statue = base->Get_Statue()) statue->On_Destroy_Object();
        base->ShowShadow(false);
    }
    if (Coin_Spawner::Instance) Coin_Spawner::Instance->Collect_Coin_On_Finish_Action(coin.Position());
    Call_Later(*this, wait, [this] { Open_Wall(); });
}

void Secret_Door_Controller::Open_Wall()
{
    constexpr float opens_in = 2.5f;
    for (auto& node : m_Hidden) node->Set_Active(true);
    House_Controller::Instance->m_Camera_Movement->ShakeCamera(0.2f, 0.4f);
    Get_Component<Base_Click>()->Set_Status_Object(Status_Object::On);
    Call_Later(*this, opens_in, [this] {
        Floors_Of_Room::Instance->Update_All_Floor(m_Hidden_Floors);
        secretRoomLight->Set_Status_Object(Status_Object::On);
        House_Controller::Instance->m_Camera_Movement->UnlockPanCamera();
    });
}
