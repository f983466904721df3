#include "tools/bake/sound/notes.h"

#include "engine/base/text.h"

#include <charconv>
#include <cmath>

int Note_Key(std::string_view note)
{
    static constexpr std::string_view letters = "C D EF G A B";
    size_t letter = note.empty() || note[0] == ' ' ? std::string_view::npos : letters.find(note[0]);
    if (letter == std::string_view::npos) return -1;
    note.remove_prefix(1);
    int sign = note.starts_with('#') ? 1 : note.starts_with('b') ? -1 : 0;
    if (sign) note.remove_prefix(1);
    auto octave = To_Int(note);
    if (!octave || *octave < -1 || *octave > 9) return -1;
    return int(letter) + sign + 12 * *octave + 12;
}

double To_Number(std::string_view word)
{
    double value = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size() || !std::isfinite(value))
        throw Recipe_Error("'" + std::string(word) + "' is no number");
    return value;
}

std::vector<double> To_Numbers(std::string_view words, size_t count)
{
    std::vector<double> numbers;
    for (auto word : Split(words, '/')) numbers.push_back(To_Number(word));
    if (numbers.size() != count)
        throw Recipe_Error("'" + std::string(words) + "' should be " + std::to_string(count) + " numbers with / between");
    return numbers;
}

std::vector<std::string> Words_Of(std::string_view line)
{
    std::vector<std::string> words;
    static constexpr std::string_view blanks = " \t\r";
    for (size_t start = 0; (start = line.find_first_not_of(blanks, start)) != std::string_view::npos;) {
        size_t end = std::min(line.find_first_of(blanks, start), line.size());
        words.emplace_back(line.substr(start, end - start));
        start = end;
    }
    return words;
}

Dice::Dice(std::string_view name)
{
    uint32_t crc = ~0u; // spreads similar names far apart
    for (unsigned char letter : name) {
        crc ^= letter;
        for (int bit = 0; bit < 8; ++bit) crc = crc >> 1 ^ (crc & 1 ? 0xEDB88320u : 0);
    }
    m_State = ~crc;
}
