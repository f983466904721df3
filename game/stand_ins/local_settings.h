#pragma once
#include "game/services/remote_settings.h"
#include "game/stand_ins/switchboard.h"

/// "Fetches" what the knob `server` holds. What is active lasts from start to start, as on a phone.
class Local_Settings : public Remote_Settings
{
public:
    explicit Local_Settings(Switchboard& board) : m_Board(board) {}
    void Set_Defaults(std::map<std::string, std::string> values) override { m_Defaults = std::move(values); }
    void Fetch(int cache_age, std::function<void(bool success)> then) override;
    void Activate() override;
    std::string Get_Text(const std::string& key) const override;
    int Get_Int(const std::string& key) const override;
    bool Get_Bool(const std::string& key) const override;

private:
    std::optional<std::string> Get_Active(const std::string& key) const;
    std::string Get_Default(const std::string& key) const;

    Switchboard& m_Board;
    std::map<std::string, std::string> m_Defaults;
    Json m_Fetched = Json::object();
};
