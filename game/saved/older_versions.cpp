#include "game/saved/older_versions.h"

#include "engine/base/text.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/saved_world.h"

#include <algorithm>

using Look = Model_Data_Skin_Character;

struct Old_Part
{
    std::string_view prefix;
    int Look::* part;
};
static constexpr Old_Part Old_Parts[] = {
    {"KEY_Body_Skin_Character_", &Look::m_Type_Body},
    {"KEY_Color_Skin_Character_", &Look::m_Color_Skin},
    {"KEY_Eye_Skin_Character_", &Look::m_Type_Eye},
    {"KEY_Mouth_Skin_Character_", &Look::m_Type_Mouth},
    {"KEY_Eyebrow_Skin_Character_", &Look::m_Type_Eyebrow},
    {"KEY_Cheek_Skin_Character_", &Look::m_Type_Cheek},
    {"KEY_Hair_Skin_Character_", &Look::m_Type_Hair},
    {"KEY_Hair_After_Skin_Character", &Look::m_Type_Hair_After}, // really without a line at its end
    {"KEY_Hat_Skin_Character_", &Look::m_Type_Hat},
    {"KEY_Shirt_Skin_Character_", &Look::m_Type_Shirt},
    {"KEY_Pant_Skin_Character_", &Look::m_Type_Pant},
    {"KEY_Jacket_Skin_Character_", &Look::m_Type_Jacket},
    {"KEY_Dress_Skin_Character_", &Look::m_Type_Dress},
    {"KEY_Shoe_Skin_Character_", &Look::m_Type_Shoe},
    {"KEY_Accessory_Skin_Character_", &Look::m_Type_Accessory},
};
static constexpr std::string_view Old_Colour = "KEY_Color_Makeup_Character_", Old_Unlock = "Key_Makeup_Unlock";
static constexpr std::string_view Of_No_Use[] = {"KEY_DEFAULT_", "KEY_Status_Food_", "KEY_Food_Is_In_Box_"};

/// "User_Skin_1" or "0_0", at the start of a text that is then shortened.
struct Old_Person
{
    Type_Character type;
    Type_Skin_Player skin;
};
static std::optional<Old_Person> Take_Person(std::string_view& text)
{
    auto parts = Split(text, '_');
    Old_Person person{};
    size_t used = 2;
    if (parts.size() < 2) return {};
    if (auto type = To_Int(parts[0])) person.type = Type_Character(*type);
    else if (!Enum_From_Text(parts[0], person.type)) return {};
    if (parts[1] == "None") person.skin = -1;
    else if (auto skin = To_Int(parts[1])) person.skin = *skin;
    else if (auto number = parts.size() > 2 ? To_Int(parts[2]) : std::nullopt; number && parts[1] == "Skin") {
        person.skin = *number - 1;
        used = 3;
    } else return {};
    const char* end = parts[used - 1].data() + parts[used - 1].size();
    text.remove_prefix(std::min<size_t>(end - text.data() + 1, text.size()));
    return person;
}

static void Take_Over(std::string_view key, int value)
{
    for (auto& old : Old_Parts)
        if (key.starts_with(old.prefix)) {
            key.remove_prefix(old.prefix.size());
            if (auto person = Take_Person(key)) DataSaved_Skin_Character::Set_Part(person->type, person->skin, old.part, value);
            return;
        }
    Type_Tab_Make_Up tab;
    if (key.starts_with(Old_Colour)) {
        key.remove_prefix(Old_Colour.size());
        auto person = Take_Person(key);
        if (person && Enum_From_Text(key, tab))
            DataSaved_Skin_Character::Set_Color_Makeup_Character(person->type, person->skin, tab, value);
    } else if (key.starts_with(Old_Unlock)) {
        key.remove_prefix(Old_Unlock.size());
        size_t end = key.rfind('_');
        auto item = end == key.npos ? std::nullopt : To_Int(key.substr(end + 1));
        auto number = To_Int(key.substr(0, end));
        if (number) tab = Type_Tab_Make_Up(*number);
        if (item && (number || Enum_From_Text(key.substr(0, end), tab))) DataSaved::Set_Makeup_Unlock(tab, *item, value != 0);
    }
}

void Clear_Oldest_Format()
{
    if (!UtilGame::HasKey("Key_Position_Camera_0_0")) return;
    Saved_World::Get_Store().Delete_All();
    Saved_World::Open();
}

void Take_Over_From_Older_Versions()
{
    const std::string end = UtilGame::Stored_Key("");
    auto is_old = [](std::string_view key) {
        return std::ranges::any_of(Old_Parts, [&](auto& old) { return key.starts_with(old.prefix); }) ||
               std::ranges::any_of(Of_No_Use, [&](auto start) { return key.starts_with(start); }) || key.starts_with(Old_Colour) ||
               key.starts_with(Old_Unlock);
    };
    std::vector<std::string> keys;
    for (auto& [stored, value] : Saved_World::Get_Store().All())
        if (stored.ends_with(end) && is_old(stored)) keys.push_back(stored.substr(0, stored.size() - end.size()));

    // A name ("User_Skin_1") sorts behind a number ("0_0"), and is the one that counts.
    std::ranges::sort(keys);
    Saved_World::Together together;
    for (auto& key : keys) {
        Take_Over(key, UtilGame::GetInt(key, 0));
        UtilGame::DeleteKey(key);
    }
}
