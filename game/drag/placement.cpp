#include "game/drag/placement.h"

#include "engine/time/clock.h"

namespace
{
constexpr float Edge_Margin = 0.05f; ///< a corrected thing ends this far inside the edge, and this far above a straight one
constexpr float Probe_Height = 0.03f; ///< how far inside the surface its edges are tried

/// The straight line through two points; the first one's value where it has none.
float Y_At(Vec2 a, Vec2 b, float x) { return a.x == b.x ? a.y : Lerp(a.y, b.y, (x - a.x) / (b.x - a.x)); }
float X_At(Vec2 a, Vec2 b, float y) { return a.y == b.y ? a.x : Lerp(a.x, b.x, (y - a.y) / (b.y - a.y)); }

bool Is_In(const std::optional<Polygon>& area, Vec2 point) { return area && area->Contains(point); }
Vec2 Closest(const std::optional<Polygon>& area, Vec2 point) { return area ? area->Closest_Point(point) : point; }

/// A point beside the surface is drawn to the side that it is next to.
Vec2 Snap_To_Side(const Drop_Pair& pair, Vec2 point)
{
    auto& [start, cand] = pair;
    auto& area = cand.area;
    Vec2 foot = start.foot;
    if (!cand.can_move || cand.can_move->points.size() > 4 || Is_In(cand.can_move, start.partner_bottom)) return point;
    if (foot.x >= area.bottom_left.x && foot.x <= area.bottom_right.x) return point;
    if (foot.y > area.top_right.y) return point;

    float y = foot.y >= area.bottom_left.y ? foot.y : area.bottom_left.y + Random_Float(0, 0.02f);
    bool is_left = start.partner_bottom.x < cand.foot.x;
    return {is_left ? X_At(area.top_left, area.bottom_left, foot.y) : X_At(area.top_right, area.bottom_right, foot.y), y};
}

/// Pushes a thing that sticks out on one side inwards, but not out on the other.
Model_Auto_Move From_Side(const Drop_Pair& pair, Vec2 point, bool from_left, bool is_over, bool may_overhang)
{
    auto& [start, cand] = pair;
    float inwards = from_left ? 1.f : -1.f;
    float reach = from_left ? start.to_left : start.to_right, other = from_left ? start.to_right : start.to_left;
    if (is_over) {
        Vec2 corner = from_left ? start.area.bottom_left : start.area.bottom_right;
        reach = std::abs(corner.x - Closest(cand.can_move, corner).x);
    }
    point.x += inwards * reach;
    float far_edge = from_left ? cand.area.bottom_right.x : cand.area.bottom_left.x;
    float overhang = (point.x + inwards * other - far_edge) * inwards;
    if (overhang > 0 && !may_overhang) point.x -= inwards * (overhang + Edge_Margin);
    return {from_left ? Type_Direction::Left : Type_Direction::Right, point};
}

Model_Auto_Move From_Above(const Drop_Pair& pair, Vec2 point)
{
    auto& [start, cand] = pair;
    float height = start.partner_area.top_right.y - start.partner_area.bottom_left.y;
    point.y = Closest(cand.can_move, {cand.foot.x, cand.top}).y - height;
    return {Type_Direction::Top, point};
}
}

Vec2 Along_Points(std::vector<Vec2> points, Vec2 from)
{
    if (points.empty()) return from;
    if (points.front().x > points.back().x) std::reverse(points.begin(), points.end());
    if (from.x <= points.front().x) return points.front();
    if (from.x > points.back().x) return points.back();
    for (size_t i = 0; i + 1 < points.size(); ++i)
        if (points[i].x < from.x && from.x <= points[i + 1].x) return {from.x, Y_At(points[i], points[i + 1], from.x)};
    return from;
}

Vec2 Up_Along_Points(const std::vector<Vec2>& points, Vec2 from)
{
    if (points.empty()) return from;
    Vec2 higher = points.front().y > points.back().y ? points.front() : points.back();
    if (from.y > higher.y) from = higher;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        Vec2 a = points[i], b = points[i + 1];
        if ((a.y < from.y && from.y <= b.y) || (a.y > from.y && from.y >= b.y)) return {X_At(a, b, from.y), from.y};
    }
    return from;
}

Model_Auto_Move Get_Pos_Auto_Move_Pelmor(const Drop_Pair& pair)
{
    auto& [start, cand] = pair;
    auto& area = cand.area;
    Vec2 p = start.position;

    if (cand.is_sideways) {
        bool is_near = cand.auto_move
            && std::any_of(start.reach.begin(), start.reach.end(), [&](Vec2 point) { return cand.auto_move->Contains(point); });
        if (!is_near || p.y > area.top_right.y) return {Type_Direction::All, Along_Points(cand.rest_points, p)};
        if (area.bottom_left.y < p.y && p.y < area.top_right.y)
            return {Type_Direction::All, Up_Along_Points(cand.rest_points, p)};
    }

    float left = cand.measures_small ? start.left : start.outer.min.x, right = cand.measures_small ? start.right : start.outer.max.x;
    if (left < area.bottom_left.x || right > area.bottom_right.x) {
        bool is_left = Distance(p, area.bottom_left) <= Distance(p, area.bottom_right);
        p.x = is_left ? area.bottom_left.x + (p.x - left) : area.bottom_right.x - (right - p.x);
    }
    if (cand.rest_points.size() >= 2) return {Type_Direction::All, Along_Points(cand.rest_points, p)};
    return {Type_Direction::All, {p.x, Y_At(area.bottom_left, area.bottom_right, p.x) + Edge_Margin}};
}

Model_Auto_Move Get_Pos_Auto_Move(const Drop_Pair& pair, Vec2 proposed)
{
    auto& [start, cand] = pair;
    Vec2 point = Snap_To_Side(pair, proposed);

    bool is_above = cand.is_floor ? start.foot.y > cand.bounds.min.y : start.area.top_right.y > cand.area.top_right.y;
    if (cand.is_floor && !is_above && cand.arrives_from_below) return {Type_Direction::Bottom, point};

    float probe_y = point.y + (is_above ? -Probe_Height : Probe_Height);
    bool left_fits = Is_In(cand.can_move, {point.x - start.to_left, probe_y});
    bool right_fits = Is_In(cand.can_move, {point.x + start.to_right, probe_y});
    bool is_over = Is_In(cand.can_move, start.partner_bottom);

    if (left_fits != right_fits) {
        if (start.bottom.y < cand.bottom.y && cand.skips_right) return {Type_Direction::Bottom, point};
        return From_Side(pair, point, right_fits, is_over, right_fits && cand.keeps_overhang);
    }
    if (left_fits) {
        if (!is_above) return {Type_Direction::Bottom, point};
        Model_Auto_Move fall = From_Above(pair, point);
        fall.m_Pos_Auto_Move.y = std::max(fall.m_Pos_Auto_Move.y, cand.bounds.min.y);
        return fall;
    }

    // It sticks out on both sides, or lies outside: come from the side on which it is.
    auto &a = start.partner_area, &b = cand.partner_area;
    bool from_left = start.partner_bottom.x < cand.foot.x;
    if (from_left && is_above && a.top_left.x >= b.top_left.x && a.top_right.x <= b.top_right.x) return From_Above(pair, point);
    if (!from_left && !is_above && a.bottom_left.x >= b.bottom_left.x && a.bottom_right.x <= b.bottom_right.x)
        return {Type_Direction::Bottom, point};
    return From_Side(pair, point, from_left, is_over, false);
}
