#include "engine/shape/polygon.h"

Vec2 Closest_On_Segment(Vec2 a, Vec2 b, Vec2 point)
{
    Vec2 way = b - a;
    float length = Dot(way, way);
    if (length <= 0) return a;
    return a + way * std::clamp(Dot(point - a, way) / length, 0.f, 1.f);
}

static int Side(Vec2 a, Vec2 b, Vec2 c)
{
    float area = Cross(b - a, c - a);
    return area > 0 ? 1 : area < 0 ? -1 : 0;
}

bool Segments_Cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d)
{
    int ab_c = Side(a, b, c), ab_d = Side(a, b, d), cd_a = Side(c, d, a), cd_b = Side(c, d, b);
    if (ab_c != ab_d && cd_a != cd_b) return true;
    auto on = [](Vec2 p, Vec2 q, Vec2 r) {
        return std::min(p.x, q.x) <= r.x && r.x <= std::max(p.x, q.x) && std::min(p.y, q.y) <= r.y && r.y <= std::max(p.y, q.y);
    };
    return (!ab_c && on(a, b, c)) || (!ab_d && on(a, b, d)) || (!cd_a && on(c, d, a)) || (!cd_b && on(c, d, b));
}

bool Polygon::Contains(Vec2 p) const
{
    bool inside = false;
    for (size_t i = 0, j = points.size() - 1; i < points.size(); j = i++) {
        Vec2 a = points[i], b = points[j];
        if ((a.y > p.y && b.y > p.y) || (a.y < p.y && b.y < p.y)) continue;
        if ((a.y > p.y) != (b.y > p.y)) {
            float x = a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y);
            if (p.x < x) inside = !inside;
        }
        bool may_be_on = std::min(a.x, b.x) <= p.x && p.x <= std::max(a.x, b.x) && std::min(a.y, b.y) <= p.y && p.y <= std::max(a.y, b.y);
        if (may_be_on && Closest_On_Segment(a, b, p) == p) return true;
    }
    return inside;
}

Vec2 Polygon::Closest_On_Outline(Vec2 point) const
{
    Vec2 best = points.empty() ? point : points.front();
    float nearest = INFINITY;
    for (size_t i = 0, j = points.size() - 1; i < points.size(); j = i++) {
        Vec2 candidate = Closest_On_Segment(points[j], points[i], point);
        float distance = Distance(candidate, point);
        if (distance < nearest) nearest = distance, best = candidate;
    }
    return best;
}

Vec2 Polygon::Closest_Point(Vec2 point) const { return Contains(point) ? point : Closest_On_Outline(point); }

Rect Polygon::Bounds(const Affine& moved_by) const
{
    if (points.empty()) return {};
    const Vec2 first = moved_by * points.front();
    Rect bounds{first, first};
    for (Vec2 point : points) bounds.Add(moved_by * point);
    return bounds;
}

bool Polygon::Overlaps(const Polygon& other) const
{
    if (points.empty() || other.points.empty() || !Bounds().Touches(other.Bounds())) return false;
    for (size_t i = 0, j = points.size() - 1; i < points.size(); j = i++)
        for (size_t k = 0, l = other.points.size() - 1; k < other.points.size(); l = k++)
            if (Segments_Cross(points[i], points[j], other.points[k], other.points[l])) return true;
    return Contains(other.points.front()) || other.Contains(points.front());
}

Polygon Polygon::Moved_By(const Affine& transform) const
{
    Polygon moved;
    moved.points.reserve(points.size());
    for (Vec2 point : points) moved.points.push_back(transform * point);
    return moved;
}
