#include "engine/time/routine.h"

#include "engine/time/clock.h"

#include <algorithm>
#include <memory>

using Wait = Routine::promise_type::Wait;

struct Running_Routine
{
    uint64_t id;
    Ref<Referable> owner;
    Routine routine;
    bool ended = false;

    Routine::promise_type& Promise() { return routine.m_Handle.promise(); }
    void Resume()
    {
        routine.m_Handle.resume();
        if (routine.m_Handle.done()) ended = true;
    }
};

static std::vector<std::unique_ptr<Running_Routine>> s_Routines;
static uint64_t s_Last_Id = 0;

void Routine::promise_type::unhandled_exception()
{
    try {
        throw;
    } catch (const std::exception& failure) {
        Log_First_Failure("routine", failure.what());
    }
}

std::suspend_always Routine::promise_type::await_transform(Next_Frame)
{
    wait = Wait::Frame;
    asked_in = Frame_Count();
    return {};
}

std::suspend_always Routine::promise_type::await_transform(End_Of_Frame)
{
    wait = Wait::Frame_End;
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Seconds wanted)
{
    wait = Wait::Game;
    asked_in = Frame_Count();
    time = Game_Time() + wanted.seconds;
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Real_Seconds wanted)
{
    wait = Wait::Real;
    asked_in = Frame_Count();
    time = Real_Time() + wanted.seconds;
    return {};
}

std::suspend_always Routine::promise_type::await_transform(Until until)
{
    wait = Wait::Condition;
    asked_in = Frame_Count();
    condition = std::move(until.true_now);
    return {};
}

Routine_Handle Start_Routine(Referable& owner, Routine routine)
{
    Routine_Handle handle;
    if (owner.Is_Gone()) return handle;
    handle.m_Id = ++s_Last_Id;
    s_Routines.push_back(std::make_unique<Running_Routine>(Running_Routine{handle.m_Id, &owner, std::move(routine)}));
    s_Routines.back()->Resume();
    return handle;
}

static bool Is_Due(Routine::promise_type& promise)
{
    constexpr double rounding = 1e-6;
    if (promise.asked_in == Frame_Count()) return false;
    switch (promise.wait) {
    case Wait::Frame: return true;
    case Wait::Frame_End: return false;
    case Wait::Game: return Game_Time() >= promise.time - rounding;
    case Wait::Real: return Real_Time() >= promise.time - rounding;
    case Wait::Condition: return promise.condition();
    }
    return false;
}

template <class Due> static void Resume_Those(Due due)
{
    size_t count = s_Routines.size();
    for (size_t i = 0; i < count; ++i) {
        Running_Routine& running = *s_Routines[i];
        if (!running.owner) running.ended = true;
        if (running.ended) continue;
        bool is_fine = Guarded("routine", [&] {
            if (due(running.Promise())) running.Resume();
        });
        if (!is_fine) running.ended = true; // what it waits for can't be asked any more
    }
    std::erase_if(s_Routines, [](auto& running) { return running->ended; });
}

void Run_Due_Routines() { Resume_Those(Is_Due); }

void Run_End_Of_Frame_Routines()
{
    Resume_Those([](Routine::promise_type& promise) { return promise.wait == Wait::Frame_End; });
}

void Reset_Routines() { s_Routines.clear(); }

static Running_Routine* Find(uint64_t id)
{
    for (auto& running : s_Routines)
        if (running->id == id && !running->ended) return running.get();
    return nullptr;
}

void Routine_Handle::Stop()
{
    if (Running_Routine* running = Find(m_Id)) running->ended = true;
    m_Id = 0;
}

bool Routine_Handle::Is_Running() const { return Find(m_Id) != nullptr; }
