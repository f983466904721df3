#include "game/core/model_key_object.h"

#include "engine/base/text.h"

std::string To_Text(const Model_Key_Object& key)
{
    return To_Text(key.m_Type_Object) + '_' + To_Text(key.m_Type_Sub_Object) + '_' + To_Text(key.m_Type_Sub_Object_2);
}

std::string To_Text(const std::optional<Model_Key_Object>& key) { return key ? To_Text(*key) : std::string(); }

Model_Key_Object Get_Key_Of_Part(Model_Key_Object whole, int part, bool is_carried)
{
    if (!is_carried) whole.m_Type_Sub_Object += part + 1;
    else
        for (int i = 0; i <= part; ++i) whole.m_Type_Sub_Object_2 += End_Of_Copies + i;
    return whole;
}

std::optional<Model_Key_Object> To_Key(std::string_view text)
{
    auto parts = Split(text, '_');
    if (parts.size() < 3) return {};
    auto kind = To_Int(parts[0]), variant = To_Int(parts[1]), copy = To_Int(parts[2]);
    if (!kind || !variant || !copy) return {};
    return Model_Key_Object{*kind, *variant, *copy};
}
