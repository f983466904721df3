#pragma once
#include "engine/base/ordered_map.h"
#include "engine/base/vec.h"
#include "engine/json/json_error.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

class Json;

/// Saved records as JSON text, without a tree in between: rooms are read and written often. A record names its fields
/// once, for both ways:
///
///     struct Model_Status_Food
///     {
///         int status = 0;
///         bool is_In_Box = false;
///         SAVED_FIELDS(status, is_In_Box)
///     };
///
/// The text has them in that order; with Field_Names::Letters they are called "a", "b", "c" ... there. A field that the
/// text doesn't have reads as 0, false, none or empty.
enum class Field_Names { Full, Letters };

#define SAVED_FIELDS(...)                                                                                                                  \
    template <class Visitor> void Each_Field(Visitor&& visitor) { visitor(#__VA_ARGS__, __VA_ARGS__); }

template <class T> std::string To_Json(const T& value, Field_Names names = Field_Names::Letters);
/// False when the text is damaged.
template <class T> bool From_Json(std::string_view text, T& value, Field_Names names = Field_Names::Letters);

/// A moment of the wall clock, or never.
struct Saved_Date
{
    std::optional<int64_t> seconds;
    bool operator==(const Saved_Date&) const = default;
};
std::string To_Text(const Saved_Date& date); ///< "2026-03-01T09:30:00"; never is the first moment of year 1
std::optional<Saved_Date> To_Date(std::string_view text);

template <class T>
concept Saved_Record = requires(T& record) { record.Each_Field([](std::string_view, auto&...) {}); };

/// The next name of a list like "m_Type, m_Color".
std::string_view Next_Field_Name(std::string_view& names);

class Json_Writer
{
public:
    explicit Json_Writer(Field_Names names) : m_Names(names) {}
    std::string m_Text;

    void Write(bool value) { m_Text += value ? "true" : "false"; }
    void Write(int value);
    void Write(float value);
    void Write(double value);
    void Write(std::string_view value);
    void Write(const std::string& value) { Write(std::string_view(value)); }
    void Write(const Saved_Date& value) { Write(To_Text(value)); }
    void Write(const Vec3& value);

    template <class T>
        requires std::is_enum_v<T>
    void Write(T value)
    {
        Write(int(value));
    }
    template <class T> void Write(const std::optional<T>& value)
    {
        if (value) Write(*value);
        else m_Text += "null";
    }
    template <class T> void Write(const std::shared_ptr<T>& value) { Write(*value); }
    template <class T> void Write(const std::vector<T>& values)
    {
        m_Text += '[';
        for (const T& value : values) {
            if (m_Text.back() != '[') m_Text += ',';
            Write(value);
        }
        m_Text += ']';
    }
    template <class T> void Write(const Ordered_Map<T>& map)
    {
        m_Text += '{';
        for (auto& [key, value] : map) Write_Member(key, value);
        m_Text += '}';
    }
    template <Saved_Record T> void Write(const T& record)
    {
        m_Text += '{';
        const_cast<T&>(record).Each_Field([this](std::string_view names, const auto&... fields) {
            char letter = 'a';
            if (m_Names == Field_Names::Letters) ((Write_Member(std::string_view(&letter, 1), fields), ++letter), ...);
            else (Write_Member(Next_Field_Name(names), fields), ...);
        });
        m_Text += '}';
    }

private:
    template <class T> void Write_Member(std::string_view name, const T& value)
    {
        if (m_Text.back() != '{') m_Text += ',';
        Write(name);
        m_Text += ':';
        Write(value);
    }
    Field_Names m_Names;
};

class Json_Reader
{
public:
    explicit Json_Reader(std::string_view text, Field_Names names = Field_Names::Full) : m_Text(text), m_Length(text.size()), m_Names(names)
    {}

    void Read(bool& value);
    void Read(int& value);
    void Read(float& value);
    void Read(std::string& value);
    void Read(Saved_Date& value);
    void Read(Vec3& value);
    void Read(Json& value);
    void Expect_End();
    [[noreturn]] void Fail(const std::string& what) const; ///< throws a Json_Error

    template <class T>
        requires std::is_enum_v<T>
    void Read(T& value)
    {
        int number;
        Read(number);
        value = T(number);
    }
    template <class T> void Read(std::optional<T>& value)
    {
        if (Take("null")) value.reset();
        else Read(value.emplace());
    }
    template <class T> void Read(std::shared_ptr<T>& value) { Read(*(value = std::make_shared<T>())); }
    template <class T> void Read(std::vector<T>& values)
    {
        values.clear();
        Need('[');
        if (Take("]")) return;
        do {
            T value{};
            Read(value);
            values.push_back(std::move(value));
        } while (Take(","));
        Need(']');
    }
    template <class T> void Read(Ordered_Map<T>& map)
    {
        map.Clear();
        Each_Member([&](const std::string& name) {
            T value{};
            Read(value);
            map.Set(name, std::move(value));
        });
    }
    template <Saved_Record T> void Read(T& record)
    {
        record.Each_Field([](std::string_view, auto&... fields) { (Clear(fields), ...); });
        Each_Member([&](const std::string& name) {
            bool found = false;
            record.Each_Field([&](std::string_view names, auto&... fields) {
                if (m_Names == Field_Names::Letters) {
                    int index = name.size() == 1 ? name[0] - 'a' : -1;
                    ((index-- == 0 ? (Read(fields), found = true) : false), ...);
                } else ((Next_Field_Name(names) == name ? (Read(fields), found = true) : false), ...);
            });
            if (!found) Skip();
        });
    }

private:
    template <class T> static void Clear(T& field) { field = T{}; }
    template <class T> static void Clear(std::shared_ptr<T>& field) { field = std::make_shared<T>(); }

    template <class Call> void Each_Member(Call&& call)
    {
        Need('{');
        if (Take("}")) return;
        do {
            std::string name;
            Read(name);
            Need(':');
            call(name);
        } while (Take(","));
        Need('}');
    }
    void Space();
    bool Take(std::string_view expected);
    void Need(char expected);
    void Skip(); ///< a whole value of any kind

    std::string_view m_Text; ///< that is still to be read
    size_t m_Length;
    int m_Depth = 0;
    Field_Names m_Names;
};

template <class T> std::string To_Json(const T& value, Field_Names names)
{
    Json_Writer writer(names);
    writer.Write(value);
    return std::move(writer.m_Text);
}

template <class T> bool From_Json(std::string_view text, T& value, Field_Names names)
{
    try {
        Json_Reader reader(text, names);
        reader.Read(value);
        reader.Expect_End();
        return true;
    } catch (const Json_Error&) {
        return false;
    }
}
