#pragma once
#include "game/core/model_key_object.h"
#include "game/saved/saved_world.h"

#include <array>

/// Numbers for single things, kept as "11008_0_0_3|12007_0_1_2_4": a key, then its numbers. What can't be read stays as
/// it is.
class Thing_List : public Saved_Text
{
public:
    using Saved_Text::Saved_Text;

    /// The numbers of the first entry with that key that has so many.
    template <size_t Count> std::optional<std::array<int, Count>> Find(const Model_Key_Object& key)
    {
        Load();
        for (auto& entry : m_Entries) {
            if (!entry.Is_Of(key) || entry.numbers.size() < 3 + Count) continue;
            std::array<int, Count> found;
            std::copy_n(entry.numbers.begin() + 3, Count, found.begin());
            return found;
        }
        return {};
    }
    void Set(const Model_Key_Object& key, std::vector<int> numbers); ///< stored before it returns
    void Remove(const Model_Key_Object& key);

    struct Entry
    {
        std::string text;
        std::vector<int> numbers; ///< the key's three first; parts that aren't numbers are left out

        explicit Entry(std::string_view written);
        Entry(const Model_Key_Object& key, const std::vector<int>& more);
        bool Is_Of(const Model_Key_Object& key) const;
    };

protected:
    bool Read(const std::string& text) override;
    std::string Write() override;

private:
    std::vector<Entry> m_Entries;
};
