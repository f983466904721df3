#include "game/town/vehicles.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/screens/screen_builder.h"
#include "game/town/canvas_home.h"

// ---- streets ----

RoadPath::RoadPath(const Drawing& map)
{
    for (auto& [name, road] : map.outlines) {
        if (!name.starts_with("road_")) continue;
        for (size_t i = 1; i < road.points.size(); ++i) {
            int from = Point_At(road.points[i - 1]), to = Point_At(road.points[i]);
            m_All[size_t(from)].nextPoints.push_back(to);
            m_All[size_t(to)].nextPoints.push_back(from);
        }
    }
}

int RoadPath::Point_At(Vec2 place)
{
    constexpr float same = 0.1f;
    auto found = std::ranges::find_if(m_All, [&](const RoadPoint& point) { return Distance(point.place, place) < same; });
    if (found != m_All.end()) return int(found - m_All.begin());
    m_All.push_back({place, {}});
    return int(m_All.size()) - 1;
}

std::vector<int> RoadPath::Get_Start_Points() const
{
    std::vector<int> ends;
    for (size_t i = 0; i < m_All.size(); ++i)
        if (m_All[i].nextPoints.size() == 1) ends.push_back(int(i));
    return ends;
}

Type_Direction RoadPath::GetDirection(Vec2 start, Vec2 end)
{
    constexpr float level = 0.1f;
    if (end.x - start.x > level) return end.y - start.y > level ? Type_Direction::Top : Type_Direction::Right;
    return start.y - end.y > level ? Type_Direction::Bottom : Type_Direction::Left;
}

// ---- a car ----

void CarController::SetStart(int point)
{
    Get_Node().Set_Position(roadPath->Get(point).place);
    Move_Next(-1, point);
}

/// It turns round only where a street ends.
void CarController::Move_Next(int from, int point)
{
    auto ways = roadPath->Get(point).nextPoints;
    if (ways.size() > 1) std::erase(ways, from);
    m_From = point;
    m_Next = ways[size_t(Random_Int(0, int(ways.size())))];
    Vec2 here = roadPath->Get(point).place, there = roadPath->Get(m_Next).place;
    m_Way = (there - here) * (1 / Distance(here, there));
    m_Speed = Random_Float(moveSpeedMin, moveSpeedMax);
    Show(RoadPath::GetDirection(here, there));
}

/// Those who come towards it have a lane of their own. Of several who would wait for each other, one goes.
bool CarController::Has_To_Wait()
{
    constexpr float look_Ahead = 0.95f, needed = 0.6f, at_Crossing = 0.5f;
    Vec2 ahead = Get_Place() + m_Way * look_Ahead, crossing = roadPath->Get(m_Next).place;
    float away = Distance(Get_Node().Position(), crossing);
    m_Waits_For = nullptr;
    for (auto& other : *m_All_Cars) {
        if (!other || other == this) continue;
        bool is_Before_It = Dot(other->m_Way, m_Way) >= -0.5f && Distance(other->Get_Place(), ahead) <= needed;
        float other_Away = Distance(other->Get_Node().Position(), crossing);
        bool just_Left = other->m_From == m_Next && other_Away < needed, comes_First = other->m_Next == m_Next && other_Away < away;
        if (!is_Before_It && !(away < at_Crossing && (just_Left || comes_First))) continue;
        const CarController* last = other.Get();
        while (last && last != this) last = last->m_Waits_For;
        if (!last) m_Waits_For = other.Get();
    }
    return m_Waits_For;
}

void CarController::Loop_Update()
{
    if (!Has_To_Wait()) {
        Vec2 there = roadPath->Get(m_Next).place, here = Get_Node().Position();
        float step = m_Speed * Delta_Time();
        bool arrives = Distance(here, there) <= step;
        Get_Node().Set_Position(arrives ? there : here + m_Way * step);
        if (arrives) Move_Next(m_From, m_Next);
    }
    Get_Component<Sorting_Group>()->Set_Order(Canvas_Home::Order_At(m_Side->Position()));
}

/// On the right-hand side of the street, with the wheels off the kerb.
void CarController::Show(Type_Direction direction)
{
    constexpr float lane = 0.19f, upper_lane = 0.11f, changes_in = 0.3f;
    bool is_level = direction == Type_Direction::Left || direction == Type_Direction::Right;
    m_Side->Set_Active(is_level);
    m_Up->Set_Active(direction == Type_Direction::Top);
    m_Down->Set_Active(direction == Type_Direction::Bottom);
    m_Side->Set_Local_Turn(direction == Type_Direction::Left ? 180 : 0);
    Vec2 side = direction == Type_Direction::Right ? Vec2{0, -lane} : direction == Type_Direction::Left ? Vec2{0, upper_lane}
                : direction == Type_Direction::Top ? Vec2{lane, 0} : Vec2{-lane, 0};
    m_Tween_Lane.Kill();
    m_Tween_Lane = Move_Local(*m_Side->Parent(), side, changes_in);
}

// ---- all of them ----

void VehicleManager::First_Frame()
{
    m_Start_Points = m_Road.Get_Start_Points();
    for (size_t left = m_Start_Points.size(); left > 1; --left) std::swap(m_Start_Points[left - 1], m_Start_Points[size_t(Random_Int(0, int(left)))]);
    if (!m_Start_Points.empty()) Release(0);
}

void VehicleManager::Release(int number)
{
    constexpr float soonest = 1.5f, latest = 2;
    const Drawing* cars = Content::Find_Drawing("town/cars");
    auto picture = [&](const char* view) { return cars ? cars->Find_Part(view + std::to_string(number + 1)) : nullptr; };
    if (!picture("side_")) return; // that was the last
    Node& node = Node::New("car", &Get_Node());
    Node& body = Node::New("body", &node);
    node.Add<Sorting_Group>();
    auto& car = node.Add<CarController>();
    car.roadPath = &m_Road;
    car.m_All_Cars = &m_All_Cars;
    m_All_Cars.emplace_back(car);
    car.m_Side = Build_Pictures(*picture("side_"), body);
    car.m_Up = Build_Pictures(*picture("up_"), body);
    car.m_Down = Build_Pictures(*picture("down_"), body);
    car.SetStart(m_Start_Points[size_t(number) % m_Start_Points.size()]);
    Call_Later(*this, Random_Float(soonest, latest), [=, this] { Release(number + 1); });
}
