#include "tools/bake/silhouette.h"

#include <cmath>

/// As drawn: 100 to a world unit, y down.
static Rect Drawn_Bounds(const std::vector<const Raster*>& rasters)
{
    Rect all{{1e9f, 1e9f}, {-1e9f, -1e9f}};
    for (auto* r : rasters) {
        all.Add(Vec2{float(r->left), float(r->top)} / r->scale);
        all.Add(Vec2{float(r->left + r->width), float(r->top + r->height)} / r->scale);
    }
    return all;
}

Rect Bounds_Of(const std::vector<const Raster*>& rasters)
{
    if (rasters.empty()) return {};
    Rect all = Drawn_Bounds(rasters);
    return {{all.min.x / 100, -all.max.y / 100}, {all.max.x / 100, -all.min.y / 100}};
}

/// Keeps the points that a line drawn without them would miss by more than `tolerance`.
static void Simplify(const std::vector<Vec2>& line, size_t first, size_t last, float tolerance, std::vector<Vec2>& kept)
{
    size_t furthest = first;
    float most = tolerance;
    for (size_t i = first + 1; i < last; ++i)
        if (float away = Distance(line[i], Closest_On_Segment(line[first], line[last], line[i])); away > most) most = away, furthest = i;
    if (furthest == first) return kept.push_back(line[last]);
    Simplify(line, first, furthest, tolerance, kept);
    Simplify(line, furthest, last, tolerance, kept);
}

Polygon Silhouette_Of(const std::vector<const Raster*>& rasters)
{
    if (rasters.empty()) return {};
    constexpr int visible = 60;
    Rect all = Drawn_Bounds(rasters);
    std::vector<Vec2> left, right; // down the left side, down the right side
    for (int y = int(std::floor(all.min.y)); float(y) < all.max.y; ++y) {
        float from = all.max.x, to = all.min.x;
        for (auto* r : rasters) {
            int row = int(std::floor((float(y) + 0.5f) * r->scale)) - r->top;
            if (row < 0 || row >= r->height) continue;
            auto drawn = [&](int x) { return float(r->left + x) / r->scale; };
            for (int x = 0; x < r->width && drawn(x) < from; ++x)
                if (r->Alpha(x, row) > visible) from = drawn(x);
            for (int x = r->width; x > 0 && drawn(x) > to; --x)
                if (r->Alpha(x - 1, row) > visible) to = drawn(x);
        }
        if (from >= to) continue;
        // Both edges of the row, so that flat tops and bottoms keep their whole height.
        for (float edge : {float(y), float(y + 1)}) {
            left.push_back({from, edge});
            right.push_back({to, edge});
        }
    }
    if (left.empty()) return {};

    std::vector<Vec2> around = right;
    around.insert(around.end(), left.rbegin(), left.rend());
    size_t corner = right.size() - 1;
    Polygon outline;
    for (float tolerance = 2; outline.points.empty() || outline.points.size() > 16; tolerance *= 1.4f) {
        outline.points = {around.front()};
        Simplify(around, 0, corner, tolerance, outline.points);
        outline.points.push_back(around[corner + 1]);
        Simplify(around, corner + 1, around.size() - 1, tolerance, outline.points);
    }
    for (Vec2& p : outline.points) p = {p.x / 100, -p.y / 100};
    return outline;
}
