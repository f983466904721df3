#include "tools/bake/marks.h"

#include <charconv>

static Vec2 To_World(const Affine& place, Vec2 drawn)
{
    Vec2 p = place * drawn;
    return {p.x / 100, 0 - p.y / 100};
}

/// The corners of a path of straight lines; nothing when it has others or several outlines.
static std::optional<std::vector<Vec2>> Corners_Of(std::string_view path)
{
    std::vector<Vec2> corners;
    Vec2 at;
    char command = 0;
    const char *p = path.data(), *end = p + path.size();
    auto skip = [&] {
        while (p < end && (std::isspace(uint8_t(*p)) || *p == ',')) ++p;
    };
    auto number = [&](float& value) {
        skip();
        auto [next, error] = std::from_chars(p, end, value);
        if (error != std::errc()) return false;
        p = next;
        return true;
    };
    for (skip(); p < end; skip()) {
        if (std::isalpha(uint8_t(*p))) {
            command = *p++;
            if (command == 'z' || command == 'Z') {
                skip();
                if (p < end) return {};
                break;
            }
            if ((command == 'm' || command == 'M') && !corners.empty()) return {};
        }
        bool is_relative = std::islower(uint8_t(command));
        Vec2 from = is_relative ? at : Vec2{};
        float x = 0, y = 0;
        switch (std::tolower(uint8_t(command))) {
        case 'm':
        case 'l':
            if (!number(x) || !number(y)) return {};
            at = from + Vec2{x, y};
            break;
        case 'h':
            if (!number(x)) return {};
            at.x = from.x + x;
            break;
        case 'v':
            if (!number(y)) return {};
            at.y = from.y + y;
            break;
        default: return {};
        }
        corners.push_back(at);
        if (command == 'm') command = 'l';
        if (command == 'M') command = 'L';
    }
    if (corners.size() > 1 && corners.front() == corners.back()) corners.pop_back();
    return corners;
}

static void Read_Mark(const Svg_File& file, pugi::xml_node mark, const Affine& around, Drawing& drawing)
{
    Affine place = around * Transform_Of(mark);
    std::string kind = mark.name(), name = mark.attribute("id").value();
    if (kind == "g") {
        for (auto inner : mark)
            if (inner.type() == pugi::node_element) Read_Mark(file, inner, place, drawing);
        return;
    }
    if (name.empty()) return file.Report(mark, "a mark without an id");
    if (drawing.points.contains(name) || drawing.outlines.contains(name)) return file.Report(mark, "two marks are called \"" + name + "\"");
    if (kind == "circle" || kind == "ellipse") {
        drawing.points[name] = To_World(place, {Number_Of(mark, "cx"), Number_Of(mark, "cy")});
        return;
    }
    std::vector<Vec2> corners;
    if (kind == "rect") {
        Vec2 at{Number_Of(mark, "x"), Number_Of(mark, "y")}, size{Number_Of(mark, "width"), Number_Of(mark, "height")};
        corners = Polygon::Box(at, at + size).points;
    } else if (kind == "path") {
        auto read = Corners_Of(mark.attribute("d").value());
        if (!read || read->empty()) return file.Report(mark, "the mark \"" + name + "\" must be one outline of straight lines (M L H V Z)");
        corners = *read;
    } else {
        return file.Report(mark, "a mark is a circle, a path or a rect, not <" + kind + ">");
    }
    // "M0 540h.1" is how a path draws a point.
    if (corners.size() == 1 || (corners.size() == 2 && Distance(corners[0], corners[1]) < 1)) {
        drawing.points[name] = To_World(place, corners[0]);
        return;
    }
    for (Vec2& corner : corners) corner = To_World(place, corner);
    drawing.outlines[name].points = std::move(corners);
}

void Read_Marks(const Svg_File& file, pugi::xml_node marks, Drawing& drawing)
{
    for (auto mark : marks)
        if (mark.type() == pugi::node_element) Read_Mark(file, mark, Transform_Of(marks), drawing);
}

void Check_Object_Marks(const Svg_File& file, const Drawing& drawing)
{
    auto report = [&](const std::string& name, const std::string& text) {
        file.Report(file.Find(name), "the mark \"" + name + "\" " + text);
    };
    for (auto& [name, point] : drawing.points)
        for (const char* outline : {"drag", "can_move", "inside_"})
            if (name.starts_with(outline)) report(name, "must be an outline, not a point");
    for (auto& [name, outline] : drawing.outlines) {
        for (const char* point : {"grip", "seat_", "slot_"})
            if (name.starts_with(point)) report(name, "must be a point, not an outline");
        if (name.starts_with("inside_") && !drawing.outlines.contains("can_move_" + name.substr(7)))
            report(name, "needs a surface \"can_move_" + name.substr(7) + "\" where things stand in it");
    }
    constexpr float seat_width = 1;
    for (auto& [name, seat] : drawing.points)
        for (auto& [other, other_seat] : drawing.points)
            if (name.starts_with("seat_") && other.starts_with("seat_") && name < other && Distance(seat, other_seat) < seat_width - 0.005f)
                report(other, "is nearer than 100 to \"" + name + "\": nobody can sit there beside somebody");
}
