#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/screen/pointer.h"
#include "game/objects/base_object.h"
#include "game/screens/global_canvas.h"
#include "game/town/canvas_home.h"
#include "game/town/city_house.h"
#include "game/town/ui_town.h"
#include "tools/stage/player.h"

#include <array>
#include <random>

void Player::Put_Finger(int finger, const std::string& what)
{
    Target target = Target::Find(what);
    auto point = target.Get_Node() ? target.Touchable_Point() : std::optional(target.Centre()); // a place, whatever is there
    if (!point) throw Script_Failure(target.What_Covers_It());
    Vec2 pixel = Camera::Main()->To_Pixel(*point);
    Report_Touch(finger, m_Fingers.contains(finger) ? Touch_Phase::Moved : Touch_Phase::Began, pixel);
    m_Fingers[finger] = pixel;
}

void Player::Lift_Finger(int finger)
{
    auto place = m_Fingers.find(finger);
    if (place == m_Fingers.end()) throw Script_Failure("that finger isn't down");
    Report_Touch(finger, Touch_Phase::Ended, place->second);
    m_Fingers.erase(place);
}

template <class T> static void Add_Places(std::vector<Vec2>& places, Vec2 raised = {})
{
    std::vector<T*> all;
    Node::Scene_Root().Collect(all);
    Node::Persistent_Root().Collect(all);
    const Rect view = Camera::Main()->View();
    for (T* each : all)
        if (Vec2 place = each->Get_Node().Position() + raised; each->Get_Node().Is_Active() && view.Contains(place))
            places.push_back(place);
}

/// Each comes down on something, slides or not, and lifts, mostly within a few frames of the others.
void Player::Play_With_Fingers(int count, uint32_t seed)
{
    constexpr int fingers = 3;
    std::mt19937 dice(seed);
    auto below = [&](int limit) { return int(dice() % uint32_t(limit)); };
    auto anywhere = [&] { return Screen_Size() * Vec2{float(below(1000)) / 1000, float(below(1000)) / 1000}; };
    for (int i = 0; i < count; ++i) {
        const int finger = 1 + below(fingers);
        if (!m_Fingers.contains(finger)) {
            std::vector<Vec2> places;
            if (int kind = below(10); kind < 6) Add_Places<Press_Area>(places);
            else if (kind < 8) Add_Places<Base_Object>(places, {0, 0.3f});
            if (places.empty()) Add_Places<CityHouseBase>(places, {0, 1});
            Vec2 pixel = places.empty() || below(10) == 0 ? anywhere() : Camera::Main()->To_Pixel(places[dice() % places.size()]);
            Log_Debug("finger ", finger, " at ", pixel.x, ",", pixel.y);
            Report_Touch(finger, Touch_Phase::Began, pixel);
            m_Fingers[finger] = pixel;
            if (below(10) < 7) Lift_Finger(finger);
        } else if (below(3) == 0) {
            Report_Touch(finger, Touch_Phase::Moved, m_Fingers[finger] = anywhere());
        } else {
            Lift_Finger(finger);
        }
        const int pause = below(10);
        for (int frames = below(pause < 6 ? 8 : pause < 9 ? 40 : 120); frames >= 0; --frames) Frame();
    }
    while (!m_Fingers.empty()) Lift_Finger(m_Fingers.begin()->first);
    Wait(0.1f);
}

/// Closes whatever is open, as a player would.
void Player::Find_Way_To_Town()
{
    static constexpr std::array ways = {"m_Close_Button",
                                        "m_Btn_Back",
                                        "btn_ok",
                                        "btn_close",
                                        "btn_no",
                                        "btn_play",
                                        "m_Obj_Btn_Tick",
                                        "btn_tick",
                                        "m_Obj_Btn_Close_Build",
                                        "m_Btn_Close_Group_Character",
                                        "m_Obj_Btn_Close",
                                        "btn_back"};
    constexpr int most = 60;
    for (int tries = 0; tries < most; ++tries) {
        Wait(1);
        if (Global_Canvas::Instance->Get_Is_Loading_Scene() || Global_Canvas::Instance->m_Journey) continue;
        auto leads = [](const char* name) {
            if (!Target::Is_Alive(name)) return false;
            Target target = Target::Find(name);
            return target.Get_Node()->Is_Active() && target.Touchable_Point();
        };
        const bool is_town = Canvas_Home::Instance && Canvas_Home::Instance->m_UI_Town->Is_Open();
        auto way = std::ranges::find_if(
            ways, [&](const char* name) { return !(is_town && name == std::string_view("btn_back")) && leads(name); });
        if (way != ways.end()) Tap(*way);
        else if (is_town) return Wait(1); // something may still slide away
    }
    throw Script_Failure("no button leads back to the town");
}
