#include "game/saved/util_game.h"

#include "engine/device/app_info.h"
#include "game/saved/saved_world.h"

std::string UtilGame::Stored_Key(const std::string& key) { return key + "_none_" + App_Identifier(); }

/// The normal value also stands in for a value of another kind.
template <class T> static T Get(const std::string& key, T normal)
{
    auto* value = Saved_World::Get_Store().Find(UtilGame::Stored_Key(key));
    auto* right = value ? std::get_if<T>(value) : nullptr;
    return right ? *right : normal;
}
/// Everything else that has changed goes along.
static void Set(const std::string& key, Store_Value value)
{
    Saved_World::Together together;
    Saved_World::Get_Store().Set(UtilGame::Stored_Key(key), std::move(value));
}

int UtilGame::GetInt(const std::string& key, int normal) { return Get(key, normal); }
bool UtilGame::GetBool(const std::string& key, bool normal) { return Get(key, int(normal)) != 0; }
float UtilGame::GetFloat(const std::string& key, float normal) { return Get(key, normal); }
std::string UtilGame::GetString(const std::string& key, const std::string& normal) { return Get(key, normal); }
void UtilGame::SetInt(const std::string& key, int value) { Set(key, value); }
void UtilGame::SetBool(const std::string& key, bool value) { Set(key, int(value)); }
void UtilGame::SetFloat(const std::string& key, float value) { Set(key, value); }
void UtilGame::SetString(const std::string& key, const std::string& value) { Set(key, value); }

bool UtilGame::HasKey(const std::string& key) { return Saved_World::Get_Store().Find(Stored_Key(key)); }
void UtilGame::DeleteKey(const std::string& key) { Saved_World::Get_Store().Delete(Stored_Key(key)); }
