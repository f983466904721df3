#pragma once
#include "engine/content/drawing.h"
#include "engine/draw/sorting_group.h"
#include "engine/time/tween.h"
#include "game/core/thing_types.h"
#include "game/core/update_manager.h"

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

/// Drives from corner to corner, wherever it likes. Cars of one street keep a distance, and at a corner there is one at a
/// time. It goes there only when the street behind has room for it, so that whoever is at a corner always leaves it; and
/// since any way round is longer than all the cars in a row, some car can always go on.
class CarController : public Base_Update
{
public:
    using Cars = std::vector<Ref<CarController>>;

    float moveSpeedMin = 0.9f, moveSpeedMax = 1.5f; ///< units a second
    const RoadPath* roadPath = nullptr;
    const Cars* m_All_Cars = nullptr;
    Ref<Node> m_Side, m_Up, m_Down; ///< its pictures

    /// Whether somebody may come to this corner, to go on to the other.
    static bool Is_Free(const Cars& cars, int corner, int next);
    void SetStart(int point);
    void Loop_Update() override;

private:
    void Move_Next();
    int Choose_Way(int from, int point) const;
    float Find_Free_Way();
    void Show();

    int m_From = -1, m_Next = 0, m_Then = 0; ///< corners: the last, the next, and the one after that
    int m_Crossing = -1;                     ///< the corner that is its own
    float m_Passed = 0, m_Length = 0;        ///< of the street that it is on
    float m_Speed = 1;
    Vec2 m_Lane_Before, m_Lane; ///< beside the middle of the street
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
    CarController::Cars m_All_Cars;
};
