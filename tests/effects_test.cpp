#include "engine/base/log.h"
#include "engine/draw/draw_order.h"
#include "engine/draw/particles.h"
#include "engine/loop/frame_loop.h"

#include <gtest/gtest.h>

struct Effects : testing::Test
{
    Picture m_Picture{.area = {{0, 0}, {1, 1}}};

    ~Effects() override { Frame_Loop::Reset(); }

    static void Run(float seconds, float frame = 1 / 60.f)
    {
        for (float time = 0; time < seconds; time += frame) Frame_Loop::Step(frame);
    }
    Particles& Play(Particle_System stream)
    {
        stream.pictures = {&m_Picture};
        auto& particles = Node::New("effect").Add<Particles>();
        particles.Set_Systems({stream});
        particles.m_Destroy_When_Done = true;
        particles.Play();
        return particles;
    }
};

TEST_F(Effects, GoByThemselvesWithTheirLastParticle)
{
    Ref<Particles> once = Play({.rate = 20, .duration = 0.5f, .life = {0.3f, 0.3f}});
    Ref<Particles> endless = Play({.rate = 20, .duration = 0.5f, .loop = true, .life = {0.3f, 0.3f}});
    Run(0.7f);
    ASSERT_TRUE(once);
    Run(0.2f);
    EXPECT_FALSE(once);
    Run(5);
    ASSERT_TRUE(endless);
    endless->Stop();
    Run(0.2f);
    ASSERT_TRUE(endless) << "what flies already flies on";
    Run(0.2f);
    EXPECT_FALSE(endless);
}

TEST_F(Effects, LookTheSameOnSlowPhones)
{
    Particle_System stream{.rate = 40, .duration = 9, .life = {1, 1}, .direction = 0, .speed = {1, 1}};
    for (float frame : {1 / 60.f, 1 / 12.f}) {
        Play(stream);
        Run(2, frame);
        Draw_Order::Update();
        std::vector<float> places;
        for (size_t quad = 0; quad < Draw_Order::Quad_Count(); ++quad) places.push_back(Draw_Order::Vertices()[quad * 4].place.x);
        std::ranges::sort(places);
        ASSERT_NEAR(places.size(), 40, 3);
        for (size_t i = 1; i < places.size(); ++i) EXPECT_NEAR(places[i] - places[i - 1], 1 / 40.f, 0.005f) << "no gaps, no heaps";
        Frame_Loop::Reset();
    }
}

TEST_F(Effects, AnUnknownOneIsSaidOnceAndShowsNothing)
{
    int errors = Log_Error_Count();
    Ref<Particles> first = Show_Effect("Smoke_Cloths", {}), second = Show_Effect("Smoke_Cloths", {});
    Run(0.1f);
    EXPECT_EQ(Log_Error_Count(), errors + 1);
    EXPECT_FALSE(first);
    EXPECT_FALSE(second);
}
