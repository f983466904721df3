#include "engine/json/json.h"

#include "engine/json/json_text.h"

#include <algorithm>
#include <cmath>

Json::Json(std::initializer_list<Json> values)
{
    auto is_pair = [](const Json& value) { return value.is_array() && value.size() == 2 && value.front().is_string(); };
    if (!std::ranges::all_of(values, is_pair)) {
        m_Value = std::vector<Json>(values);
        return;
    }
    m_Value = Map();
    for (auto& pair : values) (*this)[pair.front().text()] = pair.at(1);
}

Json Json::array(std::initializer_list<Json> values)
{
    Json list;
    list.m_Value = std::vector<Json>(values);
    return list;
}

Json Json::object()
{
    Json map;
    map.m_Value = Map();
    return map;
}

Json::Json(const Json& other) = default;
Json::Json(Json&& other) noexcept = default;
Json::~Json() = default;
Json& Json::operator=(Json other) noexcept
{
    m_Value = std::move(other.m_Value);
    return *this;
}

bool Json::operator==(const Json& other) const
{
    if (is_number() && other.is_number()) return Number() == other.Number();
    if (m_Value.index() != other.m_Value.index()) return false;
    if (is_boolean()) return Truth() == other.Truth();
    if (is_string()) return text() == other.text();
    return std::ranges::equal(*this, other) && (!is_object() || Names() == other.Names());
}

// ---- text ----

Json Json::parse(std::string_view text)
{
    Json value;
    Json_Reader reader(text);
    reader.Read(value);
    reader.Expect_End();
    return value;
}

Json Json::parse_or(std::string_view text, Json other)
{
    try {
        return parse(text);
    } catch (const Json_Error&) {
        return other;
    }
}

void Json::Write(Json_Writer& out, int indent, int depth) const
{
    auto new_line = [&](int level) {
        if (indent >= 0) (out.m_Text += '\n').append(size_t(indent * level), ' ');
    };
    if (is_null()) out.m_Text += "null";
    else if (is_boolean()) out.Write(Truth());
    else if (is_number_integer()) out.m_Text += std::to_string(Whole_Number());
    else if (is_number_float()) out.Write(Number());
    else if (is_string()) out.Write(text());
    else {
        out.m_Text += is_object() ? '{' : '[';
        for (size_t i = 0; i < size(); ++i) {
            if (i) out.m_Text += ',';
            new_line(depth + 1);
            if (is_object()) {
                out.Write(Names()[i]);
                out.m_Text += indent >= 0 ? ": " : ":";
            }
            begin()[i].Write(out, indent, depth + 1);
        }
        if (!empty()) new_line(depth);
        out.m_Text += is_object() ? '}' : ']';
    }
}

std::string Json::dump(int indent) const
{
    Json_Writer out(Field_Names::Full);
    Write(out, indent, 0);
    return std::move(out.m_Text);
}

// ---- single values ----

void Json::Isnt(const char* what) const
{
    std::string found = dump();
    constexpr size_t longest = 60;
    if (found.size() > longest) found = found.substr(0, longest) + "...";
    throw Json_Error("must be " + std::string(what) + ", not " + found);
}

const std::string& Json::text() const
{
    if (!is_string()) Isnt("a text");
    return *std::get_if<std::string>(&m_Value);
}

bool Json::Truth() const
{
    if (!is_boolean()) Isnt("true or false");
    return *std::get_if<bool>(&m_Value);
}

double Json::Number() const
{
    if (auto* whole = std::get_if<long long>(&m_Value)) return double(*whole);
    if (!is_number_float()) Isnt("a number");
    return *std::get_if<double>(&m_Value);
}

long long Json::Whole_Number() const
{
    if (auto* whole = std::get_if<long long>(&m_Value)) return *whole;
    const double number = Number();
    constexpr double most = 1e15; // far below what a double tells apart
    if (number != std::floor(number) || std::abs(number) > most) Isnt("a whole number");
    return (long long)(number);
}

// ---- lists and maps ----

size_t Json::size() const
{
    if (auto* list = std::get_if<std::vector<Json>>(&m_Value)) return list->size();
    if (auto* map = std::get_if<Map>(&m_Value)) return map->values.size();
    return !is_null();
}

Json* Json::begin()
{
    if (auto* list = std::get_if<std::vector<Json>>(&m_Value)) return list->data();
    if (auto* map = std::get_if<Map>(&m_Value)) return map->values.data();
    return this;
}

std::vector<Json>& Json::list()
{
    if (is_null()) m_Value = std::vector<Json>();
    return const_cast<std::vector<Json>&>(std::as_const(*this).list());
}

const std::vector<Json>& Json::list() const
{
    if (!is_array()) Isnt("a list");
    return *std::get_if<std::vector<Json>>(&m_Value);
}

Json& Json::at(size_t index)
{
    if (index >= std::as_const(*this).list().size()) Isnt("a longer list");
    return begin()[index];
}

const std::vector<std::string>& Json::Names() const
{
    static const std::vector<std::string> none;
    if (is_null()) return none;
    if (!is_object()) Isnt("a map");
    return std::get_if<Map>(&m_Value)->names;
}

Json* Json::find(std::string_view name)
{
    if (!is_object()) return end();
    auto& names = Names();
    return begin() + (std::ranges::find(names, name) - names.begin());
}

const Json* Json::Find_Member(std::string_view name) const
{
    if (!is_object()) Isnt("a map");
    auto* found = find(name);
    return found == end() ? nullptr : found;
}

Json& Json::at(std::string_view name)
{
    auto* found = Find_Member(name);
    if (!found) throw Json_Error("there is no \"" + std::string(name) + '"');
    return const_cast<Json&>(*found);
}

Json& Json::operator[](std::string_view name)
{
    if (is_null()) m_Value = Map();
    if (auto* found = Find_Member(name)) return const_cast<Json&>(*found);
    auto& map = *std::get_if<Map>(&m_Value);
    map.names.emplace_back(name);
    return map.values.emplace_back();
}

Json Json::value(std::string_view name, const Json& normal) const
{
    auto* found = Find_Member(name);
    return found ? *found : normal;
}

bool Json::erase(std::string_view name)
{
    auto* found = Find_Member(name);
    if (!found) return false;
    auto& map = *std::get_if<Map>(&m_Value);
    const auto place = found - map.values.data();
    map.names.erase(map.names.begin() + place);
    map.values.erase(map.values.begin() + place);
    return true;
}

void Json::update(const Json& others)
{
    for (auto [name, value] : others.items()) (*this)[name] = value;
}
