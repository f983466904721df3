#include "engine/device/touch.h"
#include "game/objects/base_object.h"
#include "game/saved/data_manager.h"
#include "tools/stage/commands.h"

#include <iostream>

static void Drag(Session& session, const Words& w)
{
    Player& hand = session.Hand();
    hand.Press(w[1]);
    hand.Wait(0.2f); // until it is lifted
    hand.Move_To(w[3], To_Number(w[5]));
    hand.Wait(0.3f); // it catches up with the finger
    hand.Release();
}

static void Tap_Everything(Session& session, const Words&)
{
    if (!Data_Manager::Instance) throw Script_Failure("no room is open");
    for (auto& remark : session.Hand().Tap_Everything()) std::cout << remark << std::endl;
}

/// Furniture that answers taps, but where a finger would hardly find it.
static void Out_Of_Reach(Session&, const Words&)
{
    constexpr float enough = 0.2f;
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(things);
    for (Base_Object* thing : things) {
        const bool is_control = !thing->m_Is_Allow_Drag_And_Drop && thing->Get_Is_Type_Base_Object(Type_Base_Object::Has_Click);
        if (!is_control || !thing->Get_Node().Is_Active() || !thing->m_Collider_Drag_Object) continue;
        const Target target = Target::Find(To_Text(thing->Get_Key()));
        if (const float part = target.Reachable_Part(); part < enough)
            std::cout << To_Text(thing->Get_Key()) << " (" << thing->Get_Wrapper()->m_Name << ") is reached " << int(100 * part)
                      << "%: " << target.What_Covers_It() << std::endl;
    }
}

/// What a row calls with a number, and with another one that chance begins with.
template <auto play> static void Play(Session& session, const Words& w)
{
    (session.Hand().*play)(To_Whole_Number(w[1]), uint32_t(To_Whole_Number(w[3])));
}

const std::vector<Command> Finger_Commands = {
    {"tap WHAT", "a thing's key text (80_0_0), a node's name, or x,y in the world",
     [](auto& session, auto& w) { session.Hand().Tap(w[1]); }},
    {"drag WHAT to WHAT [in 0.4]", "press, move, release", Drag},
    {"press WHAT", "", [](auto& session, auto& w) { session.Hand().Press(w[1]); }},
    {"move WHAT [in 0.4]", "", [](auto& session, auto& w) { session.Hand().Move_To(w[1], To_Number(w[3])); }},
    {"release", "", [](auto& session, auto&) { session.Hand().Release(); }},
    {"touch 2 WHAT", "finger 2 comes down there, or moves there, without waiting: only `wait` lets time pass",
     [](auto& session, auto& w) { session.Hand().Put_Finger(To_Whole_Number(w[1]), w[2]); }},
    {"lift 2", "", [](auto& session, auto& w) { session.Hand().Lift_Finger(To_Whole_Number(w[1])); }},
    {"back", "a phone's back key, or Escape", [](auto&, auto&) { Report_Back(); }},
    {"take 7", "something in the room, another for each number, is taken and carried about, but not let go",
     [](auto& session, auto& w) { session.Hand().Take_Something(uint32_t(To_Whole_Number(w[1]))); }},
    {"random 1000 [seed 1]", "taps and drags of a small child", Play<&Player::Play_Randomly>},
    {"fingers 300 [seed 1]", "three fingers at once on whatever there is, so many touches", Play<&Player::Play_With_Fingers>},
    {"tap_quickly 5 [seed 1]", "everything in the room gets up to so many taps, one soon after the other", Play<&Player::Tap_Quickly>},
    {"tap_everything", "each thing of the room once; prints what no finger reaches and which furniture is silent", Tap_Everything},
    {"out_of_reach", "print furniture that answers taps, but less than a fifth of it to a finger", Out_Of_Reach},
};
