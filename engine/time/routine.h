#pragma once
#include "engine/base/ref.h"

#include <coroutine>
#include <functional>
#include <utility>

/// Work that spans frames, written as it happens:
///
///     Routine Door::Open_Then_Leave()
///     {
///         Play("open");
///         co_await Seconds{0.15f};
///         Leave();
///     }
///     ...
///     m_Opening = Start_Routine(*this, Open_Then_Leave());
///
/// It runs at once up to its first wait, also on an inactive node, and ends silently with its owner. Write routines as
/// member or free functions: a lambda's captures are gone after its first wait.

struct Next_Frame
{};
/// After destroyed nodes have gone; asked for there, it means the next frame's end.
struct End_Of_Frame
{};
/// Of game time; 0 still lets a frame pass.
struct Seconds
{
    float seconds;
};
struct Real_Seconds
{
    float seconds;
};
/// Asked once a frame.
struct Until
{
    std::function<bool()> true_now;
};

class Routine
{
public:
    struct promise_type
    {
        enum class Wait { Frame, Frame_End, Game, Real, Condition } wait = Wait::Frame;
        double time = 0;
        int64_t asked_in = 0; ///< the frame
        std::function<bool()> condition;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception();

        std::suspend_always await_transform(Next_Frame);
        std::suspend_always await_transform(End_Of_Frame);
        std::suspend_always await_transform(Seconds);
        std::suspend_always await_transform(Real_Seconds);
        std::suspend_always await_transform(Until);
    };

    Routine(Routine&& other) noexcept : m_Handle(std::exchange(other.m_Handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine()
    {
        if (m_Handle) m_Handle.destroy();
    }

private:
    friend struct Running_Routine;
    explicit Routine(std::coroutine_handle<promise_type> handle) : m_Handle(handle) {}
    std::coroutine_handle<promise_type> m_Handle;
};

/// Stopping an empty or finished one is harmless; a routine may stop itself.
class Routine_Handle
{
public:
    void Stop();
    bool Is_Running() const;

private:
    friend Routine_Handle Start_Routine(Referable&, Routine);
    uint64_t m_Id = 0;
};

Routine_Handle Start_Routine(Referable& owner, Routine routine);

void Run_Due_Routines();
void Run_End_Of_Frame_Routines();
void Reset_Routines();
