#pragma once
#include "engine/scene/node.h"

#include <functional>

/// A flag that tells its listeners at every set, also when the value stays the same: at once, in the order they came,
/// over a copy of the list. Listeners go with their owner.
class Flag_Channel
{
public:
    bool Get() const { return m_Value; }

    void Set(bool value)
    {
        m_Value = value;
        std::erase_if(m_Listeners, [](const Listener& listener) { return !listener.owner; });
        auto listeners = m_Listeners;
        for (auto& listener : listeners)
            if (listener.owner && Is_Listening(listener.id)) Guarded("flag listener", [&] { listener.call(value); });
    }

    /// Without running anybody's call.
    void Set_Silently(bool value) { m_Value = value; }

    void Listen(Referable& owner, std::function<void(bool)> call) { m_Listeners.push_back({++m_Last_Id, &owner, std::move(call)}); }
    void Stop_Listening(const Referable& owner)
    {
        std::erase_if(m_Listeners, [&](const Listener& listener) { return listener.owner == &owner; });
    }

private:
    struct Listener
    {
        uint64_t id;
        Ref<Referable> owner;
        std::function<void(bool)> call;
    };
    bool Is_Listening(uint64_t id) const
    {
        return std::any_of(m_Listeners.begin(), m_Listeners.end(), [id](const Listener& listener) { return listener.id == id; });
    }

    bool m_Value = false;
    uint64_t m_Last_Id = 0;
    std::vector<Listener> m_Listeners;
};
