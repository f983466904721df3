#include "game/town/vehicles.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/saved/data_saved.h"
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

static constexpr float Distance_Of_Cars = 0.85f;       // from middle to middle
static constexpr float Line = 1, Behind_Corner = 0.8f; // where a corner begins for those who come and ends for those who go

bool CarController::Is_Free(const Cars& cars, int corner, int next)
{
    return std::ranges::none_of(cars, [=](auto& car) {
        return car && (car->m_Crossing == corner ||
                       (car->m_From == corner && car->m_Next == next && car->m_Passed < Behind_Corner + Distance_Of_Cars));
    });
}

void CarController::SetStart(int point)
{
    m_Next = m_Crossing = point;
    m_Then = Choose_Way(-1, point);
    Move_Next();
    m_Lane_Before = m_Lane;
    Show();
}

/// It turns round only where a street ends.
int CarController::Choose_Way(int from, int point) const
{
    auto ways = roadPath->Get(point).nextPoints;
    if (ways.size() > 1) std::erase(ways, from);
    return ways[size_t(Random_Int(0, int(ways.size())))];
}

/// It has come to a corner. It drives on the right-hand side of the street, with the wheels off the kerb.
void CarController::Move_Next()
{
    constexpr float lane = 0.19f, upper_lane = 0.11f, side_street = 0.21f;
    m_From = std::exchange(m_Next, m_Then);
    m_Then = Choose_Way(m_From, m_Next);
    Vec2 here = roadPath->Get(m_From).place, there = roadPath->Get(m_Next).place;
    m_Passed = 0;
    m_Length = Distance(here, there);
    m_Speed = Random_Float(moveSpeedMin, moveSpeedMax);

    using enum Type_Direction;
    Type_Direction direction = RoadPath::GetDirection(here, there);
    m_Side->Set_Active(direction == Left || direction == Right);
    m_Up->Set_Active(direction == Top);
    m_Down->Set_Active(direction == Bottom);
    m_Side->Set_Local_Turn(direction == Left ? 180 : 0);
    Vec2 side = direction == Right  ? Vec2{0, -lane}
                : direction == Left ? Vec2{0, upper_lane}
                : direction == Top  ? Vec2{side_street, 0}
                                    : Vec2{-side_street, 0};
    m_Lane_Before = std::exchange(m_Lane, side);
}

/// As far as the car ahead or the line of a corner that isn't free. One that is free becomes its own.
float CarController::Find_Free_Way()
{
    constexpr float looks_ahead = 0.4f;
    float to_line = m_Length - Line - m_Passed, free = m_Length;
    if (m_Crossing < 0 && to_line < looks_ahead && Is_Free(*m_All_Cars, m_Next, m_Then)) m_Crossing = m_Next;
    if (m_Crossing < 0) free = to_line;
    for (auto& car : *m_All_Cars)
        if (car && car->m_From == m_From && car->m_Next == m_Next && car->m_Passed > m_Passed)
            free = std::min(free, car->m_Passed - Distance_Of_Cars - m_Passed);
    return std::max(free, 0.f);
}

void CarController::Loop_Update()
{
    if (!Is_Active()) return; // the title covers the map
    constexpr float braking = 4; // part of the free way a second
    m_Passed += std::min(m_Speed * Delta_Time(), Find_Free_Way() * std::min(braking * Delta_Time(), 1.f));
    if (m_Passed >= m_Length) Move_Next();
    if (m_Crossing == m_From && m_Passed >= Behind_Corner) m_Crossing = -1;
    Show();
}

void CarController::Show()
{
    constexpr float turned_after = 0.45f;
    Get_Node().Set_Position(Lerp(roadPath->Get(m_From).place, roadPath->Get(m_Next).place, m_Passed / m_Length));
    m_Side->Parent()->Set_Local_Position(Lerp(m_Lane_Before, m_Lane, std::min(m_Passed / turned_after, 1.f)));
    Get_Component<Sorting_Group>()->Set_Order(Canvas_Home::Order_At(m_Side->Position()));
}

// ---- all of them ----

void VehicleManager::First_Frame()
{
    if (DataSaved::Get_Status_Tutorial(Type_Tutorials::Tut_Start_Game) == 1) return; // the town is only being built
    m_Start_Points = m_Road.Get_Start_Points();
    for (size_t left = m_Start_Points.size(); left > 1; --left)
        std::swap(m_Start_Points[left - 1], m_Start_Points[size_t(Random_Int(0, int(left)))]);
    if (!m_Start_Points.empty()) Release(0);
}

void VehicleManager::Release(int number)
{
    constexpr float soonest = 1.5f, latest = 2;
    const Drawing* cars = Content::Find_Drawing("town/cars");
    auto picture = [&](const char* view) { return cars ? cars->Find_Part(view + std::to_string(number + 1)) : nullptr; };
    if (!picture("side_")) return; // that was the last
    auto later = [this](int car) { Call_Later(*this, Random_Float(soonest, latest), [=, this] { Release(car); }); };
    int start = m_Start_Points[size_t(number) % m_Start_Points.size()];
    if (!CarController::Is_Free(m_All_Cars, start, m_Road.Get(start).nextPoints.front())) return later(number);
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
    car.SetStart(start);
    later(number + 1);
}
