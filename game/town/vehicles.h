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

/// Drives from corner to corner, wherever it likes.
class CarController : public Base_Update
{
public:
    float moveSpeedMin = 0.9f, moveSpeedMax = 1.5f; ///< units a second
    const RoadPath* roadPath = nullptr;
    Ref<Node> m_Side, m_Up, m_Down; ///< its pictures

    void SetStart(int point);
    void Loop_Update() override;

private:
    void Move_Next(int point);
    void Show(Type_Direction direction);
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
};
