#include "engine/base/text.h"
#include "engine/draw/camera.h"
#include "engine/json/json.h"
#include "engine/screen/pointer.h"
#include "engine/time/clock.h"
#include "game/core/my_utils.h"
#include "game/core/place_types.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/base_ui.h"
#include "game/screens/global_canvas.h"
#include "game/town/canvas_home.h"
#include "game/town/ui_town.h"
#include "tools/stage/targets.h"

#include <emscripten.h>

/// Tests in a browser (web/tests) name things, people, places and buttons as scripts of `stage` do, and touch the page where the
/// game says that they are.

/// From the page's left top corner; 1 is all of its width or height.
static Json On_Page(Vec2 world)
{
    const Vec2 pixel = Camera::Main()->To_Pixel(world) + Bars(), page = Screen_Size() + Bars() * 2;
    return Json::array({pixel.x / page.x, pixel.y / page.y});
}

/// What can be played now: a place, or the map.
static std::string Open_Place()
{
    auto* screens = Global_Canvas::Instance.Get();
    if (!screens || screens->Get_Is_Loading_Scene() || screens->m_Journey) return "";
    if (Data_Manager::Instance && screens->m_UI_Game_Play_In_Room->Is_Open()) return Name_Of(Data_Manager::Instance->Get_Type_House());
    if (DataSaved::Get_Status_Tutorial(Type_Tutorials::Tut_Start_Game) == 1) return ""; // the first visit leads on
    return Canvas_Home::Instance && Canvas_Home::Instance->m_UI_Town->Is_Open() ? "Town" : "";
}

static Json Tell_Game(const std::string&)
{
    auto* hand = Base_Drag_And_Drop::Instance.Get();
    Base_Object* held = hand ? hand->Get_Target_Start_Move() : nullptr;
    return {{"place", Open_Place()}, {"held", held ? To_Text(held->Get_Key()) : ""}, {"seconds", Game_Time()}};
}

/// Where a finger gets it, and where its foot is then.
static Json Tell_Touch(const Target& target, bool is_for_tap)
{
    if (Global_Canvas::Instance && Global_Canvas::Instance->m_Journey) throw Script_Failure("the player is on the way to another place");
    Node* node = target.Get_Node();
    Json answer{{"middle", On_Page(target.Centre())}, {"goes_with_view", node && node->Get_In_Parents<Screen_Surface>()}};
    answer["is_shown"] = node && node->Is_Active();
    answer["seconds"] = Game_Time();
    if (auto point = target.Touchable_Point(is_for_tap)) answer["point"] = On_Page(*point);
    else answer["failure"] = target.What_Covers_It();
    if (auto* thing = node ? node->Get_Component<Base_Object>() : nullptr) answer["foot"] = On_Page(thing->Get_Pos_Foot());
    return answer;
}

static Json Tell_Press(const std::string& name) { return Tell_Touch(Target::Find(name), false); }
static Json Tell_Tap(const std::string& name) { return Tell_Touch(Target::Find(name), true); }

/// Where something is let go to come to it.
static Json Tell_Drop(const std::string& name)
{
    const Target target = Target::Find(name);
    return {{"point", On_Page(target.Drop_Point())}, {"is_button", target.Is_Button()}};
}

static Json Tell_Empty_Spot(const std::string&)
{
    auto spot = Find_Empty_Spot();
    return spot ? Json{{"point", On_Page(*spot)}} : Json::object();
}

static Json Tell_Thing(const std::string& name)
{
    Base_Object& thing = Target::Find(name).Get_Thing();
    Base_Object* holder = thing.Get_Obj_Parent();
    return {{"holder", holder ? To_Text(holder->Get_Key()) : ""}, {"x", thing.Get_Pos_Foot().x}, {"y", thing.Get_Pos_Foot().y}};
}

/// What to tap on the map. Of a house with several floors it opens that one.
static Json Tell_Way(const std::string& name)
{
    Type_House place;
    if (!Enum_From_Text(name, place)) throw Script_Failure("no place is called " + name);
    auto [house, floor] = My_Utils::Get_House_And_Floor(place);
    DataSaved::Set_Current_Floor_Of_House(house, floor);
    return {{"on_map", Canvas_Home::Place_Name(house, floor)}};
}

extern "C" EMSCRIPTEN_KEEPALIVE const char* Ask(const char* question, const char* name)
{
    static const std::map<std::string_view, Json (*)(const std::string& name)> answers = {
        {"game", Tell_Game},   {"press", Tell_Press}, {"tap", Tell_Tap}, {"drop", Tell_Drop}, {"empty spot", Tell_Empty_Spot},
        {"thing", Tell_Thing}, {"way", Tell_Way},
    };
    static std::string text;
    try {
        text = answers.at(question)(name).dump();
    } catch (const Script_Failure& failure) {
        text = Json{{"failure", failure.what()}}.dump();
    }
    return text.c_str();
}
