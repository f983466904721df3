#pragma once
#include "engine/content/drawing.h"
#include "engine/draw/sorting_group.h"
#include "engine/time/tween.h"
#include "game/core/types.h"
#include "game/flow/update_manager.h"

/// The streets of the town map: corners, and to which ones each leads.
class RoadPath
{
public:
    struct RoadPoint
    {
        Vec2 place;
        std::vector<int> nextPoints;
    };

    /// From the marks "road_1", "road_2" ...: lines that meet where they share a corner.
    explicit RoadPath(const Drawing& map);
    const RoadPoint& Get(int point) const { return m_All[size_t(point)]; }
    std::vector<int> Get_Start_Points() const; ///< where a street leaves the map

    /// Which picture of a car goes from one place to another: Right, Left, Top for up and to the right, Bottom for down.
    static Type_Direction GetDirection(Vec2 start, Vec2 end);

private:
    int Point_At(Vec2 place);
    std::vector<RoadPoint> m_All;
};

/// Drives from corner to corner, wherever it likes, and waits while another car is in its way.
class CarController : public Base_Update
{
public:
    float moveSpeedMin = 0.9f, moveSpeedMax = 1.5f; ///< units a second
    const RoadPath* roadPath = nullptr;
    const std::vector<Ref<CarController>>* m_All_Cars = nullptr;
    Ref<Node> m_Side, m_Up, m_Down; ///< its pictures

    void SetStart(int point);
    void Loop_Update() override;
    Vec2 Get_Place() const { return m_Side->Parent()->Position(); } ///< in its lane
    Vec2 Get_Way() const { return m_Way; }                          ///< one unit long

private:
    void Move_Next(int from, int point);
    void Show(Type_Direction direction);
    bool Has_To_Wait();

    int m_From = -1, m_Next = 0; ///< corners
    Vec2 m_Way;
    float m_Speed = 1;
    const CarController* m_Waits_For = nullptr;
    Tween m_Tween_Lane;
};

/// Lets the cars of the town come one after the other.
class VehicleManager : public Component
{
public:
    explicit VehicleManager(const Drawing& map) : m_Road(map) {}
    void First_Frame() override;

private:
    void Release(int car);
    RoadPath m_Road;
    std::vector<int> m_Start_Points;
    std::vector<Ref<CarController>> m_All_Cars;
};
