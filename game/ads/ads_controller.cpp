#include "game/ads/ads_controller.h"

#include "engine/device/app_info.h"
#include "engine/time/tween.h"

#include <cctype>

static void Answer(std::function<void()> call)
{
    if (call) Call_Later(nullptr, 0, std::move(call), Follows::Real_Time);
}

void AdManager::ShowAOA_All(std::function<void()> then) { Answer(std::move(then)); }

void AdManager::StarCMP_Admod() { Answer(m_On_Consent_Done); }

void Ads_Controller::Show_Intertital(std::function<void()> then)
{
    Answer([then = std::move(then)] {
        if (then) then();
        if (m_On_Inter_Done) m_On_Inter_Done();
    });
}

void Ads_Controller::Show_Video_Reward(std::function<void(bool)> then)
{
    Answer([then = std::move(then)] { then(true); });
}

std::string Firebase_Event::Get_Version() { return "Ver" + std::to_string(App_Version_Code()); }

void Firebase_Event::Log_Event_With_String(const std::string& name)
{
    if (g_Log_Level > Log_Level::Debug) return;
    std::string event = name;
    for (char& letter : event) letter = letter == ' ' ? '_' : char(std::toupper(static_cast<unsigned char>(letter)));
    Log_Debug("event ", event);
}
