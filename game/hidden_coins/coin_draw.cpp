#include "game/hidden_coins/coin_draw.h"

#include "engine/base/text.h"
#include "engine/time/clock.h"
#include "game/core/time_stamp.h"

static constexpr size_t Digits = 3;

static std::string Three_Digits(int number) { return std::to_string(1000 + number).substr(1); }

std::string Coin_Draw::Convert_Model_Key_To_String(const Model_Key_Object& key)
{
    if (key.m_Type_Sub_Object < 0 || key.m_Type_Sub_Object_2 < 0) return "";
    if (std::max(key.m_Type_Sub_Object, key.m_Type_Sub_Object_2) > 999) return To_Text(key);
    return std::to_string(key.m_Type_Object) + Three_Digits(key.m_Type_Sub_Object) + Three_Digits(key.m_Type_Sub_Object_2);
}

std::optional<Model_Key_Object> Coin_Draw::Convert_String_To_Model_Key(const std::string& text)
{
    if (text.find('_') != text.npos) return To_Key(text);
    if (text.size() <= 2 * Digits) return {};
    size_t kind_end = text.size() - 2 * Digits;
    auto kind = To_Int(text.substr(0, kind_end)), variant = To_Int(text.substr(kind_end, Digits)),
         copy = To_Int(text.substr(kind_end + Digits));
    if (!kind || !variant || !copy) return {};
    return Model_Key_Object{*kind, *variant, *copy};
}

bool Coin_Draw::Is_Due(int64_t last, int64_t now)
{
    if (last < 0 || Is_Later_Day(last, now) || Was_Clock_Wrong(last, now)) return true;
    auto is_morning = [](int64_t moment) { return moment % Seconds_A_Day < Seconds_A_Day / 2; };
    return Get_TimeStamp_Day(last) == Get_TimeStamp_Day(now) && is_morning(last) && !is_morning(now);
}

std::vector<std::string> Coin_Draw::Get_Random_Unique_Items(std::vector<std::string> all, const std::vector<std::string>& before, int count)
{
    std::erase_if(all, [&](auto& text) { return text.empty() || std::ranges::find(before, text) != before.end(); });
    count = std::min(count, int(all.size()));
    for (int i = 0; i < count; ++i) std::swap(all[size_t(i)], all[size_t(Random_Int(i, int(all.size())))]);
    all.resize(size_t(count));
    return all;
}
