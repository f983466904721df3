#include "engine/content/library.h"
#include "engine/shape/polygon.h"
#include "game/core/store_keys.h"
#include "game/start/app.h"
#include "game/town/vehicles.h"
#include "saved_fixture.h"

/// The streets of the town without its houses.
class Cars : public Saved_Test
{
protected:
    const Drawing* m_Map = nullptr;

    void Open_Streets(bool is_first_visit = false)
    {
        Frame_Loop::Reset();
        Content::Open(App::Default_Baked());
        Start_Game();
        DataSaved::Set_Status_Tutorial(Type_Tutorials::Tut_Start_Game, is_first_visit);
        m_Map = Content::Find_Drawing("town/map_town");
        Node::New("updates").Add<Update_Manager>();
        Node::New("vehicles").Add<VehicleManager>(*m_Map);
    }
    static std::vector<CarController*> All()
    {
        std::vector<CarController*> all;
        Node::Scene_Root().Collect(all);
        return all;
    }
    /// What a car covers of the street.
    static Rect Ground_Of(const CarController& car)
    {
        Vec2 middle = car.m_Side->Parent()->Position(), half = car.m_Side->Is_Active_Self() ? Vec2{0.3f, 0.12f} : Vec2{0.18f, 0.12f};
        return {middle - half, middle + half};
    }
    bool Is_On_Street(Vec2 place) const
    {
        for (auto& [name, road] : m_Map->outlines)
            for (size_t i = 1; name.starts_with("road_") && i < road.points.size(); ++i)
                if (Distance(Closest_On_Segment(road.points[i - 1], road.points[i], place), place) < 0.01f) return true;
        return false;
    }
};

TEST_F(Cars, ComeOneByOneNeverTouchAndNeverWaitForLong)
{
    constexpr int towns = 20, minutes = 5;
    constexpr float step = 1 / 30.f, longest_wait = 8;
    for (int town = 0; town < towns && !HasFailure(); ++town) {
        SCOPED_TRACE("town " + std::to_string(town));
        Seed_Random(uint64_t(town));
        Open_Streets();
        Frame_Loop::Step(step);
        EXPECT_EQ(All().size(), 1u);
        std::map<CarController*, std::pair<Vec2, float>> stands; // where, and since when
        for (float time = 0; time < minutes * 60 && !HasFailure(); time += step) {
            Frame_Loop::Step(step);
            auto cars = All();
            for (size_t i = 0; i < cars.size(); ++i) {
                Vec2 place = cars[i]->Get_Node().Position();
                EXPECT_TRUE(Is_On_Street(place));
                auto& [where, since] = stands.try_emplace(cars[i], place, time).first->second;
                if (Distance(where, place) > 0.1f) where = place, since = time;
                EXPECT_LT(time - since, longest_wait) << "it waits at " << place.x << ' ' << place.y;
                for (size_t j = 0; j < i; ++j)
                    EXPECT_FALSE(Ground_Of(*cars[i]).Touches(Ground_Of(*cars[j])))
                        << "at " << place.x << ' ' << place.y << " after " << time << " s";
            }
        }
        EXPECT_EQ(All().size(), 5u);
    }
}

TEST_F(Cars, StayAwayWhileTheTownIsBuilt)
{
    Open_Streets(true);
    Run(10);
    EXPECT_TRUE(All().empty());
}

TEST_F(Cars, ShowTheSideThatFitsTheirWay)
{
    EXPECT_EQ(RoadPath::GetDirection({0, 0}, {1, 0}), Type_Direction::Right);
    EXPECT_EQ(RoadPath::GetDirection({0, 0}, {1, 4}), Type_Direction::Top);
    EXPECT_EQ(RoadPath::GetDirection({1, 4}, {0, 0}), Type_Direction::Bottom);
    EXPECT_EQ(RoadPath::GetDirection({1, 0}, {0, 0}), Type_Direction::Left);
}
