#include "game/objects/object_marks.h"

#include "engine/base/text.h"
#include "engine/json/json.h"

struct Mark_Of_Field
{
    const char *mark, *field;
};

/// One point for one field.
static constexpr Mark_Of_Field Single[] = {
    {"grip", "m_Pos_In_Hand_Character"},
    {"grip_open", "m_Pos_In_Hand_Character_Open"},
    {"hook", "m_Pos_Auto_Move_Special"},
    {"hang", "m_Pos_Check_Hanging"},
    {"finger", "m_Pos_Dragging"},
    {"stack", "m_Pos_Auto_Move_Stack"},
    {"coin", "Coin_Spawn_Position"},
    {"drop_left", "m_Point_Holder_Drop_Left"},
    {"drop_right", "m_Point_Holder_Drop_Right"},
    {"open_top_right", "m_Pos_Top_Right_2"},
    {"open_bottom_left", "m_Pos_Bottom_Left_2"},
    {"open_top_right", "m_Pos_Top_Right_Open"},
    {"open_bottom_left", "m_Pos_Bottom_Left_Open"},
    {"foot_open", "m_Point_Check_Inside_Object_Open"},
};

/// seat_1, seat_2 ... for a list.
static constexpr Mark_Of_Field Numbered[] = {
    {"seat_", "m_Pos_Default_Auto_Move_Character"}, {"slot_", "m_All_Pos_Auto_Moves"},          {"book_", "m_All_Pos_Auto_Move_Book"},
    {"kept_", "m_Pos_Default_Auto_Move"},           {"reach_", "m_All_Point_Check_Auto_Moves"},
};

Json Fields_Of_Points(const Points& points)
{
    Json fields = Json::object();
    for (auto& [mark, field] : Single)
        if (points.contains(mark)) fields[field] = mark;
    for (auto& [mark, field] : Numbered)
        for (int number = 1; points.contains(mark + To_Text(number)); ++number) fields[field].push_back(mark + To_Text(number));
    return fields;
}

/// Outlines: all in one, or one for each compartment.
static constexpr const char* Shapes[] = {"drag", "drag_open", "can_move"};
static constexpr const char* Numbered_Shapes[] = {"can_move_", "inside_"};

std::vector<std::string> Common_Marks()
{
    std::vector<std::string> names(std::begin(Shapes), std::end(Shapes));
    for (auto& [mark, field] : Single) names.emplace_back(mark);
    for (const char* mark : Numbered_Shapes) names.emplace_back(std::string(mark) + '1');
    for (auto& [mark, field] : Numbered) names.emplace_back(std::string(mark) + '1');
    return names;
}

Polygon Object_Surface::Around() const
{
    if (opening) return *opening;
    Rect box = shape.Bounds();
    return Polygon::Box(box.min, box.max + Vec2{0, 0.5f});
}

void Object_Surface::Add_Drop_Line(Points& points) const
{
    Rect box = shape.Bounds();
    points.insert({"drop_left", {box.min.x, box.Centre().y}});
    points.insert({"drop_right", {box.max.x, box.Centre().y}});
}

Object_Marks::Object_Marks(const Drawing& drawing) : bounds(drawing.bounds), touch(drawing.silhouette), points(drawing.points)
{
    auto outline = [&](const std::string& name) -> std::optional<Polygon> {
        auto found = drawing.outlines.find(name);
        return found == drawing.outlines.end() ? std::nullopt : std::optional(found->second);
    };
    if (auto drawn = outline("drag")) touch = *drawn;
    if (auto drawn = outline("can_move")) surface = Object_Surface{*drawn, {}};
    for (int number = 1; auto drawn = outline("can_move_" + To_Text(number)); ++number)
        compartments.push_back({*drawn, outline("inside_" + To_Text(number))});

    if (surface) surface->Add_Drop_Line(points);
    touch_open = outline("drag_open");
    if (touch_open) {
        Rect box = touch_open->Bounds();
        points.insert({{"open_top_right", box.max},
                       {"open_bottom_left", box.min},
                       {"open_top_left", {box.min.x, box.max.y}},
                       {"open_bottom_right", {box.max.x, box.min.y}}});
    }
}
