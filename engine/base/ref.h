#pragma once
#include "engine/base/log.h"

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <vector>

/// Thrown when something is used that is gone or was never set.
struct Missing_Reference : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

[[noreturn]] void Throw_Missing(const char* type_name);

/// What a Ref can point to: nodes and components.
class Referable
{
public:
    Referable();
    virtual ~Referable();
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;

    /// Unique as long as the program runs, never 0.
    uint32_t Id() const { return m_Id; }
    bool Is_Gone() const { return m_Gone; }

protected:
    /// From now on every Ref to this is empty.
    void End_References();

private:
    template <class T> friend class Ref;
    static inline std::vector<uint32_t> s_Generations;

    uint32_t m_Slot, m_Id;
    bool m_Gone = false;
};

/// Points to a node or component and knows when it is gone: tests false then, and using it throws.
template <class T> class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target)
    {
        if (!target || target->Is_Gone()) return;
        const Referable& base = *target;
        m_Target = target;
        m_Slot = base.m_Slot;
        m_Generation = Referable::s_Generations[m_Slot];
    }
    Ref(T& target) : Ref(&target) {}
    template <class U>
        requires(std::is_base_of_v<T, U> && !std::is_same_v<T, U>)
    Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get()))
    {}

    T* Get() const { return m_Target && Referable::s_Generations[m_Slot] == m_Generation ? m_Target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T& operator*() const
    {
        if (T* target = Get()) return *target;
        Throw_Missing(typeid(T).name());
    }
    T* operator->() const { return &**this; }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }

private:
    T* m_Target = nullptr;
    uint32_t m_Slot = 0, m_Generation = 0;
};

/// Logs `what` failed; the same kind of failure only the first time.
void Log_First_Failure(const char* what, const char* reason);

/// Runs a step that must not stop what comes after it. False when it failed.
template <class Call> bool Guarded(const char* what, Call&& call)
{
    try {
        call();
        return true;
    } catch (const std::exception& failure) {
        Log_First_Failure(what, failure.what());
        return false;
    }
}
