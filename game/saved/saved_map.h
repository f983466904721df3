#pragma once
#include "engine/base/text.h"
#include "game/core/model_key_object.h"
#include "game/core/store_keys.h"
#include "game/saved/saved_world.h"

inline std::string Key_Part(const std::string& text) { return text; }
inline std::string Key_Part(const Model_Key_Object& key) { return To_Text(key); }
template <class Number>
    requires std::is_enum_v<Number> || std::is_integral_v<Number>
std::string Key_Part(Number number)
{
    return To_Text(int(number));
}

/// Numbers, things and texts as the key of an entry: "7_11008_0_0".
template <class First, class... More> std::string Entry_Key(const First& first, const More&... more)
{
    std::string key = Key_Part(first);
    ((key += '_' + Key_Part(more)), ...);
    return key;
}

/// A JSON map of the store. All of them stand in main_data.cpp, which alone compiles how they are read and written.
template <class Value> class Saved_Map : public Saved_Text
{
public:
    explicit Saved_Map(Key_Main_Data key, Field_Names names = Field_Names::Letters) : Saved_Text(Name_Of(key)), m_Names(names) {}

    Ordered_Map<Value>& Entries()
    {
        Load();
        return m_Entries;
    }
    Value* Find(std::string_view key) { return Entries().Find(key); }
    Value Get(std::string_view key, Value normal)
    {
        Value* value = Find(key);
        return value ? *value : normal;
    }
    /// From now on the normal value is remembered as this one's.
    Value& Get_Or_Add(std::string_view key, Value normal)
    {
        if (Value* value = Find(key)) return *value;
        return Set(key, std::move(normal));
    }
    Value& Set(std::string_view key, Value value)
    {
        Changed();
        return Entries().Set(key, std::move(value));
    }
    void Remove(std::string_view key)
    {
        if (Entries().Remove(key)) Changed();
    }
    /// The same two, and all that has changed is stored before they return.
    void Store(std::string_view key, Value value)
    {
        Set(key, std::move(value));
        Saved_World::Save();
    }
    void Delete(std::string_view key)
    {
        Remove(key);
        Saved_World::Save();
    }
    void Clear()
    {
        if (Entries().Is_Empty()) return;
        m_Entries.Clear();
        Changed();
    }

protected:
    bool Read(const std::string& text) override;
    std::string Write() override;

private:
    Ordered_Map<Value> m_Entries;
    Field_Names m_Names;
};
