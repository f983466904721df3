#include "game/saved/thing_list.h"

#include "engine/base/text.h"

#include <algorithm>

Thing_List::Entry::Entry(std::string_view written) : text(written)
{
    for (auto part : Split(written, '_'))
        if (auto number = To_Int(part)) numbers.push_back(*number);
}

Thing_List::Entry::Entry(const Model_Key_Object& key, const std::vector<int>& more) : text(To_Text(key))
{
    for (int number : more) text += '_' + To_Text(number);
    numbers = Entry(text).numbers;
}

bool Thing_List::Entry::Is_Of(const Model_Key_Object& key) const
{
    return numbers.size() > 3 && Model_Key_Object{numbers[0], numbers[1], numbers[2]} == key;
}

void Thing_List::Set(const Model_Key_Object& key, std::vector<int> numbers)
{
    Load();
    Entry entry(key, numbers);
    auto old = std::ranges::find_if(m_Entries, [&](auto& other) { return other.Is_Of(key); });
    if (old != m_Entries.end()) *old = entry;
    else m_Entries.push_back(entry);
    Changed();
    Saved_World::Save();
}

void Thing_List::Remove(const Model_Key_Object& key)
{
    Load();
    if (!std::erase_if(m_Entries, [&](auto& entry) { return entry.Is_Of(key); })) return;
    Changed();
    Saved_World::Save();
}

bool Thing_List::Read(const std::string& text)
{
    m_Entries.clear();
    if (!text.empty())
        for (auto part : Split(text, '|')) m_Entries.emplace_back(part);
    return true;
}

std::string Thing_List::Write()
{
    std::string text;
    for (auto& entry : m_Entries) (text += text.empty() ? "" : "|") += entry.text;
    return text;
}
