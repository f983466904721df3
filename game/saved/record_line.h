#pragma once
#include "engine/base/text.h"
#include "game/saved/model_records.h"

/// Records in one line, such as "1#0#20#0#6#...", to be passed on by hand. Worlds are stored as JSON.
template <Saved_Record T> std::string To_Line(const T& record);
/// None when a field is missing or damaged.
template <Saved_Record T> std::optional<T> From_Line(std::string_view line);

/// How a thing is, all that its line tells.
struct Model_Full_Data_Object
{
    Vec3 m_Position, m_Scale{1, 1, 1}, m_Rotation;
    bool m_Is_In_Recycle_Bin = false;
    int m_Id_Color = 0;
    std::string m_Sorting_Layer = "Default";
    int m_Order_In_Layer = 0;
    Status_Object m_Status_Object = Status_Object::None;
    std::optional<Model_Key_Object> m_Object_Parent;

    SAVED_FIELDS(m_Position, m_Scale, m_Rotation, m_Is_In_Recycle_Bin, m_Id_Color, m_Sorting_Layer, m_Order_In_Layer, m_Status_Object,
                 m_Object_Parent)
    bool operator==(const Model_Full_Data_Object&) const = default;
};

// ---- one field ----

namespace Line_Part {
inline std::string Write(const std::string& text) { return text; }
inline std::string Write(const std::optional<Model_Key_Object>& key) { return To_Text(key); }
inline std::string Write(const Vec3& v) { return To_Text(v.x) + '|' + To_Text(v.y) + '|' + To_Text(v.z); }
template <class Number> std::string Write(Number number) { return To_Text(int(number)); }

inline bool Read(std::string_view part, std::string& text) { return text = part, true; }
inline bool Read(std::string_view part, std::optional<Model_Key_Object>& key) { return key = To_Key(part), true; }
inline bool Read(std::string_view part, Vec3& v)
{
    auto numbers = Split(part, '|');
    if (part.empty()) return v = {}, true;
    if (numbers.size() < 3) return false;
    auto x = To_Float(numbers[0]), y = To_Float(numbers[1]), z = To_Float(numbers[2]);
    if (x && y && z) v = {*x, *y, *z};
    return x && y && z;
}
template <class Number> bool Read(std::string_view part, Number& value)
{
    auto number = To_Int(part);
    if (number) value = std::is_same_v<Number, bool> ? Number(*number == 1) : Number(*number);
    return number.has_value();
}
} // namespace Line_Part

template <Saved_Record T> std::string To_Line(const T& record)
{
    std::string line;
    const_cast<T&>(record).Each_Field([&](std::string_view, const auto&... fields) { ((line += '#' + Line_Part::Write(fields)), ...); });
    return line.substr(1);
}

template <Saved_Record T> std::optional<T> From_Line(std::string_view line)
{
    auto parts = Split(line, '#');
    T record;
    bool is_good = false;
    record.Each_Field([&](std::string_view, auto&... fields) {
        auto part = parts.begin();
        is_good = parts.size() >= sizeof...(fields) && (Line_Part::Read(*part++, fields) && ...);
    });
    if constexpr (std::is_same_v<T, Model_Data_Skin_Character>) record.m_Type_Jacket = -1; // nobody wears one
    return is_good ? std::optional(std::move(record)) : std::nullopt;
}
