#pragma once
#include <list>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>

/// A map from text that keeps the order in which entries came, and their addresses.
template <class Value> class Ordered_Map
{
public:
    using Entry = std::pair<const std::string, Value>;

    Ordered_Map() = default;
    Ordered_Map(const Ordered_Map& other)
    {
        for (auto& [key, value] : other) Set(key, value);
    }
    Ordered_Map(Ordered_Map&&) = default;
    Ordered_Map& operator=(Ordered_Map other)
    {
        m_Entries.swap(other.m_Entries);
        m_Places.swap(other.m_Places);
        return *this;
    }

    Value* Find(std::string_view key)
    {
        auto place = m_Places.find(key);
        return place == m_Places.end() ? nullptr : &place->second->second;
    }
    const Value* Find(std::string_view key) const { return const_cast<Ordered_Map*>(this)->Find(key); }
    bool Has(std::string_view key) const { return m_Places.contains(key); }

    /// Replaces what is there, in its place, or adds it at the end.
    Value& Set(std::string_view key, Value value)
    {
        if (Value* old = Find(key)) return *old = std::move(value);
        auto added = m_Entries.emplace(m_Entries.end(), std::string(key), std::move(value));
        m_Places.emplace(added->first, added);
        return added->second;
    }
    bool Remove(std::string_view key)
    {
        auto place = m_Places.find(key);
        if (place == m_Places.end()) return false;
        auto entry = place->second;
        m_Places.erase(place);
        m_Entries.erase(entry);
        return true;
    }
    void Clear()
    {
        m_Places.clear();
        m_Entries.clear();
    }

    size_t Count() const { return m_Entries.size(); }
    bool Is_Empty() const { return m_Entries.empty(); }
    auto begin() { return m_Entries.begin(); }
    auto end() { return m_Entries.end(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }
    bool operator==(const Ordered_Map& other) const { return m_Entries == other.m_Entries; }

private:
    std::list<Entry> m_Entries;
    std::unordered_map<std::string_view, typename std::list<Entry>::iterator> m_Places;
};
