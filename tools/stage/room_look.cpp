#include "tools/stage/room_look.h"

#include "engine/base/text.h"
#include "engine/draw/sprite.h"
#include "game/characters/tile_character.h"
#include "game/objects/contact_shadow.h"
#include "game/props/home/clock_controller.h"

#include <cmath>

/// Rounded, so that a hair's breadth is no difference.
static std::string Place(Vec2 place)
{
    auto round = [](float value) { return To_Text(int(std::lround(value * 20))); };
    return round(place.x) + "," + round(place.y);
}

static void Add_Pictures(const Node& node, const std::string& name, Room_Look& look)
{
    if (!node.Is_Active_Self() || node.Get_Component<Base_Object>() || node.Get_Component<Tile_Character>()) return;
    auto* sprite = node.Get_Component<Sprite>();
    if (sprite && sprite->Get_Picture() && !sprite->Get_Picture()->Is_Empty() && !node.Get_Component<Contact_Shadow>()) {
        Rect bounds = sprite->World_Bounds();
        look[name + "/" + node.m_Name] = "picture " + To_Text(int(sprite->Get_Picture()->number)) + " from " + Place(bounds.min) + " to " + Place(bounds.max);
    }
    for (Node* part : node.Children()) Add_Pictures(*part, name, look);
}

Room_Look Get_Room_Look()
{
    Room_Look look;
    std::vector<Base_Object*> things;
    Node::Scene_Root().Collect(things);
    for (Base_Object* thing : things) {
        if (!thing->Get_Node().Is_Active() || thing->Get_Is_In_UI()) continue;
        std::string name = thing->Get_Wrapper()->m_Name + " " + To_Text(thing->Get_Key());
        Base_Object* holder = thing->Get_Obj_Parent();
        std::string& line = look[name];
        line = "in " + (holder ? To_Text(holder->Get_Key()) : "nothing") + " at " + Place(thing->Get_Pos_Foot()) + " status " + To_Text(int(thing->Get_Status_Object()));
        if (thing->Get_Is_Character()) line += std::string(" does ") + std::string(Name_Of(thing->Get_Type_Anim_Character()));
        else if (!thing->Get_Component<Clock_Controller>()) // time goes on
            for (Node* part : thing->Get_Node().Children()) Add_Pictures(*part, name, look);
    }
    return look;
}

bool Two_Looks::Get_Is_Moving(const std::string& name) const
{
    auto earlier = first.find(name), later = second.find(name);
    return (earlier == first.end()) != (later == second.end()) || (later != second.end() && earlier->second != later->second);
}

std::vector<std::string> Get_Differences(const Two_Looks& before, const Two_Looks& after)
{
    std::vector<std::string> found;
    auto moves = [&](const std::string& name) { return before.Get_Is_Moving(name) || after.Get_Is_Moving(name); };
    for (auto& [name, line] : before.second) {
        auto now = after.second.find(name);
        if (moves(name) || (now != after.second.end() && now->second == line)) continue;
        found.push_back(name + " was " + line + (now == after.second.end() ? ", isn't seen" : ", is " + now->second));
    }
    for (auto& [name, line] : after.second)
        if (!moves(name) && !before.second.contains(name)) found.push_back(name + " wasn't seen, is " + line);
    return found;
}
