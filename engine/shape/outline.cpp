#include "engine/shape/outline.h"

static std::vector<Outline*> s_Active;

void Outline::Enable() { s_Active.push_back(this); }

void Outline::Disable()
{
    std::erase(s_Active, this);
    while (!m_Touching.empty()) Leave(*m_Touching.back());
}

void Outline::Destroy() { m_On_Enter = m_On_Exit = nullptr; }

void Outline::Leave(Outline& other)
{
    std::erase(m_Touching, &other);
    std::erase(other.m_Touching, this);
    if (m_On_Exit && (m_Hears & other.m_Layers)) Guarded("outline exit", [&] { m_On_Exit(other); });
    if (other.m_On_Exit && (other.m_Hears & m_Layers)) Guarded("outline exit", [&] { other.m_On_Exit(*this); });
}

bool Outline::Contains(Vec2 world) const { return Is_Active() && m_Polygon.Contains(Get_Node().To_Local(world)); }

bool Outline::Overlaps(const Outline& other) const
{
    return Is_Active() && other.Is_Active() && World_Polygon().Overlaps(other.World_Polygon());
}

Vec2 Outline::Closest_Point(Vec2 world) const { return Is_Active() ? World_Polygon().Closest_Point(world) : world; }

Rect Outline::Bounds() const { return m_Polygon.Bounds(Get_Node().World()); }

bool Outline::Is_Touching(const Outline& other) const
{
    return std::find(m_Touching.begin(), m_Touching.end(), &other) != m_Touching.end();
}

std::vector<Outline*> Outlines_At(Vec2 point, Outline_Layers layers)
{
    std::vector<Outline*> found;
    for (size_t i = s_Active.size(); i-- > 0;)
        if ((s_Active[i]->m_Layers & layers) && s_Active[i]->Contains(point)) found.push_back(s_Active[i]);
    return found;
}

std::vector<Outline*> Outlines_In(const Rect& area, Outline_Layers layers)
{
    std::vector<Outline*> found;
    for (size_t i = s_Active.size(); i-- > 0;)
        if ((s_Active[i]->m_Layers & layers) && s_Active[i]->Bounds().Touches(area)) found.push_back(s_Active[i]);
    return found;
}

/// How far below a point the polygon begins; infinite where it doesn't.
static float Distance_Below(const Polygon& polygon, Vec2 point)
{
    if (polygon.Contains(point)) return 0;
    float nearest = INFINITY;
    for (size_t i = 0, j = polygon.points.size() - 1; i < polygon.points.size(); j = i++) {
        Vec2 a = polygon.points[j], b = polygon.points[i];
        if (point.x < std::min(a.x, b.x) || point.x > std::max(a.x, b.x)) continue;
        float y = a.x == b.x ? std::max(a.y, b.y) : Lerp(a.y, b.y, (point.x - a.x) / (b.x - a.x));
        if (y <= point.y) nearest = std::min(nearest, point.y - y);
    }
    return nearest;
}

std::vector<Outline*> Outlines_Below(Vec2 point, Outline_Layers layers)
{
    std::vector<std::pair<float, Outline*>> found;
    for (size_t i = s_Active.size(); i-- > 0;) {
        if (!(s_Active[i]->m_Layers & layers)) continue;
        const Rect bounds = s_Active[i]->Bounds();
        if (point.x < bounds.min.x || point.x > bounds.max.x || point.y < bounds.min.y) continue;
        float distance = Distance_Below(s_Active[i]->World_Polygon(), point);
        if (distance < INFINITY) found.emplace_back(distance, s_Active[i]);
    }
    std::stable_sort(found.begin(), found.end(), [](auto& a, auto& b) { return a.first < b.first; });
    std::vector<Outline*> outlines;
    for (auto& [distance, outline] : found) outlines.push_back(outline);
    return outlines;
}

void Run_Overlap_Pass()
{
    struct Side
    {
        Ref<Outline> outline;
        Polygon polygon;
        Rect bounds;
    };
    Outline_Layers heard = 0;
    for (Outline* outline : s_Active) heard |= outline->m_Hears;
    if (!heard) return;

    std::vector<Side> sides;
    for (Outline* outline : s_Active) {
        if (!outline->m_Hears && !(outline->m_Layers & heard)) continue;
        Polygon polygon = outline->World_Polygon();
        Rect bounds = polygon.Bounds();
        sides.push_back({outline, std::move(polygon), bounds});
    }
    for (Side& listener : sides) {
        for (Side& other : sides) {
            if (!listener.outline || !other.outline || &listener == &other) continue;
            Outline &a = *listener.outline, &b = *other.outline;
            if (!(a.m_Hears & b.m_Layers) || ((b.m_Hears & a.m_Layers) && &other < &listener)) continue;
            bool touching = listener.bounds.Touches(other.bounds) && listener.polygon.Overlaps(other.polygon);
            if (touching == a.Is_Touching(b)) continue;
            if (!touching) {
                a.Leave(b);
                continue;
            }
            a.m_Touching.push_back(&b);
            b.m_Touching.push_back(&a);
            if (a.m_On_Enter) Guarded("outline enter", [&] { a.m_On_Enter(b); });
            if (b.m_On_Enter && (b.m_Hears & a.m_Layers)) Guarded("outline enter", [&] { b.m_On_Enter(a); });
        }
    }
}
