#pragma once
#include <optional>
#include <string>

/// The way to single values of the store. A set is stored before it returns, within a frame at its end.
/// Every key gets the app's name behind it.
class UtilGame
{
public:
    static int GetInt(const std::string& key, int normal);
    static bool GetBool(const std::string& key, bool normal);
    static float GetFloat(const std::string& key, float normal);
    static std::string GetString(const std::string& key, const std::string& normal);
    static void SetInt(const std::string& key, int value);
    static void SetBool(const std::string& key, bool value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);

    static std::string Stored_Key(const std::string& key);

    static bool CheckIsInstallNew() { return GetBool("KEY_INSTALL_GAME", true); }
    static void SetInstallNew(bool state) { SetBool("KEY_INSTALL_GAME", state); }
    static bool CheckFirstTimeClickHouse() { return GetBool("KEY_FIRST_TIME_CLICK_HOUSE", true); }
    static void SetFirstTimeClickHouse(bool state) { SetBool("KEY_FIRST_TIME_CLICK_HOUSE", state); }
};
