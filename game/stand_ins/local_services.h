#pragma once
#include "game/services/services.h"
#include "game/stand_ins/local_consent.h"
#include "game/stand_ins/local_counts.h"
#include "game/stand_ins/local_networks.h"
#include "game/stand_ins/local_phone_objects.h"
#include "game/stand_ins/local_settings.h"

/// Stand-ins for all that a phone would have. Make it before the game starts, and let it go after everything else.
class Local_Services
{
public:
    Local_Services() { Instance = this; }
    ~Local_Services() { Instance = nullptr; }
    Local_Services(const Local_Services&) = delete;

    Switchboard m_Board;
    const Services& Get() const { return m_Services; }
    static inline Local_Services* Instance = nullptr; ///< for tests and scripts; null on a phone

private:
    Pretended_Ads m_Ads{m_Board};
    Local_Settings m_Settings{m_Board};
    Local_Consent m_Consent{m_Board};
    Local_Phone_Objects m_Phone_Objects{m_Board, m_Ads};
    Local_Mediation m_Mediation{m_Board, m_Ads};
    Local_Audio m_Audio{m_Board, m_Ads};
    Local_Second m_Second{m_Board, m_Ads};
    Local_Analytics m_Analytics{m_Board};
    Local_Attribution m_Attribution{m_Board};
    Local_Notifications m_Notifications{m_Board};
    Services m_Services{m_Settings, m_Consent,   m_Phone_Objects, m_Mediation,    m_Audio,
                        m_Second,   m_Analytics, m_Attribution,   m_Notifications};
};
