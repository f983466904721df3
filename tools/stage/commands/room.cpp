#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/content/library.h"
#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "game/core/place_types.h"
#include "game/objects/base_object.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/layout_writer.h"
#include "tools/stage/commands.h"
#include "tools/stage/last_end.h"
#include "tools/stage/room_check.h"
#include "tools/stage/room_look.h"
#include "tools/stage/room_order.h"

#include <iostream>

static House_Controller& Open_Room()
{
    if (!House_Controller::Instance) throw Script_Failure("no room is open");
    return *House_Controller::Instance;
}

static Type_Object To_Kind(const std::string& name)
{
    Kind kind;
    if (!Enum_From_Text(name, kind)) throw Script_Failure("no kind of thing is called " + name);
    return Type_Object(kind);
}

static void View(Session& session, const Words& w)
{
    auto& camera = *Open_Room().m_Camera_Movement;
    camera.Go_To(camera.Clamp_Camera({To_Number(w[1]), 0}).x); // no further than a player can look
    session.Wait(0.05f);
}

static void Where(Session&, const Words& w)
{
    Target target = Target::Find(w[1]);
    Base_Object& object = target.Get_Thing();
    Base_Object* holder = object.Get_Obj_Parent();
    Vec2 foot = object.Get_Pos_Foot(), pixel = Camera::Main()->To_Pixel(foot);
    std::cout << w[1] << " in " << (holder ? To_Text(holder->Get_Key()) : "nothing") << " at " << foot.x << ',' << foot.y << " pixel "
              << int(pixel.x) << ',' << int(pixel.y) << " reached " << int(100 * target.Reachable_Part()) << '%' << std::endl;
}

static void Layout(Session&, const Words&)
{
    Open_Room();
    Type_House house = Data_Manager::Instance->Get_Type_House();
    std::cout << Write_Layout(house, Content::Room(Name_Of(house)), Content::Kinds());
}

static void Bring(Session& session, const Words& w)
{
    auto key = DataSaved_Object::Get_New_Key(To_Kind(w[1]), 0);
    if (!key) throw Script_Failure("there is no room for it");
    Open_Room().Add_New_Item({.key = *key, .place = To_Place(w[3]), .by = New_Item_By::Foot, .then = Type_Create_From_New::Falls});
    session.Hand().Wait(1);
    std::cout << To_Text(*key) << std::endl;
}

static void Offer(Session& session, const Words& w)
{
    Open_Room();
    auto refused = session.Hand().Offer(To_Kind(w[1]));
    for (auto& remark : refused) std::cout << remark << std::endl;
    if (!refused.empty()) throw Script_Failure(To_Text(int(refused.size())) + " hands don't take it");
}

static void Set(Session&, const Words& w)
{
    Open_Room();
    Base_Object& object = Target::Find(w[1]).Get_Thing();
    object.Get_Wrapper()->Set_Local_Position(To_Place(w[2]));
    object.Save_Data(); // a tap would put it back
    Data_Manager::Instance->Set_Object_Position(object.Get_Key(), To_Place(w[2]));
}

/// Something may still fall, or the bus be on its way.
static void Wait_Until_All_Has_Arrived(Session& session)
{
    constexpr float longest = 15, step = 0.1f;
    for (float waited = 0; waited < longest && Is_Anything_In_The_Air(); waited += step) session.Hand().Wait(step);
}

static void Complain(const std::vector<std::string>& remarks, const char* failure)
{
    for (auto& remark : remarks) std::cout << remark << std::endl;
    if (!remarks.empty()) throw Script_Failure(failure);
}

static void Check(Session& session, const Words&)
{
    Open_Room();
    Wait_Until_All_Has_Arrived(session);
    auto problems = Check_Room();
    Compare_With_Last_End(session.m_Save, problems);
    Complain(problems, "the room isn't in order");
    if (int errors = Log_Error_Count()) throw Script_Failure("failures were logged: " + To_Text(errors));
}

struct Looks
{
    std::vector<Room_Look> looks;
    std::vector<Room_Order> orders;
};

static Looks Look_For_A_While(Session& session)
{
    Looks all;
    for (float seconds : {0.f, 0.2f, 0.5f, 1.4f}) { // coloured lights change every 2 s
        session.Hand().Wait(seconds);
        all.looks.push_back(Get_Room_Look());
        all.orders.push_back(Get_Room_Order());
    }
    return all;
}

static void Restart(Session& session, const Words&)
{
    Open_Room();
    const std::string place(Name_Of(Data_Manager::Instance->Get_Type_House()));
    Wait_Until_All_Has_Arrived(session);
    auto before = Look_For_A_While(session);
    Remember_Last_End(session.m_Save);
    session.Quit();
    session.Start();
    session.Hand().Enter(place);
    constexpr float until_all_has_come = 2;
    session.Wait(until_all_has_come);
    Wait_Until_All_Has_Arrived(session);
    auto after = Look_For_A_While(session);
    auto differences = Get_Differences(before.looks, after.looks);
    for (auto& swapped : Get_Swapped(before.orders, after.orders, session.Running())) differences.push_back(swapped);
    Complain(differences, "the room isn't as it was left");
}

static void Expect_Alive(Session&, const Words& w)
{
    if (!Target::Is_Alive(w[2])) Fail(w, "it gone");
}

static void Expect_Gone(Session&, const Words& w)
{
    if (Target::Is_Alive(w[2])) Fail(w, "it alive");
}

static void Expect_Part(Session&, const Words& w)
{
    auto parts = Target::Find(w[2]).Get_Thing().Get_Node().Children();
    auto part = std::ranges::find(parts, w[3], &Node::m_Name);
    if (part == parts.end()) throw Bad_Line("it has no part " + w[3]);
    const bool is_shown = (*part)->Is_Active();
    if (is_shown != (w[1] == "shown")) Fail(w, is_shown ? "it shown" : "it hidden");
}

static void Expect_Sum(Session&, const Words& w)
{
    std::vector<World_Text*> numbers;
    Target::Find(w[2]).Get_Thing().Get_Node().Collect(numbers);
    int sum = 0;
    for (auto* number : numbers) sum += To_Int(number->Get_Text()).value_or(0);
    if (sum != To_Whole_Number(w[3])) Fail(w, To_Text(sum));
}

const std::vector<Command> Room_Commands = {
    {"view -12.5", "the middle of what is seen of a room", View},
    {"where 80_0_0", "print in what it is, where its foot is, and how much of it a finger reaches", Where},
    {"layout", "print the room as it stands now, in the form of its file in content/rooms", Layout},
    {"bring KIND to 2,-3.5", "a new thing of that kind, let go there", Bring},
    {"offer KIND", "one right onto each free hand that is seen, of everybody here: they take it", Offer},
    {"set 80_0_0 2,-3", "move a record and its thing directly", Set},
    {"check",
     "once nothing falls any more: everything lies in one place, inside, as it is remembered; no failure was logged; and "
     "what was in this room when the game ended last is there",
     Check},
    {"restart", "quit, start and come back here: everything is seen as it was left", Restart},
    {"expect alive WHAT", "it is here", Expect_Alive},
    {"expect gone WHAT", "it isn't", Expect_Gone},
    {"expect shown WHAT PART", "that group of its drawing is to be seen: expect shown 50012_0_1500 glow_1", Expect_Part},
    {"expect hidden WHAT PART", "it isn't", Expect_Part},
    {"expect sum WHAT 3", "the numbers written on it make 3", Expect_Sum},
};
