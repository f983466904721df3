#include "game/ads/check_show_banner.h"

#include "engine/content/fields.h"
#include "game/ads/ads_controller.h"
#include "game/core/root_global.h"

REGISTER_COMPONENT(CheckShowBanner)

static bool Is_For_Marketing() { return RootGlobal::Instance && RootGlobal::Instance->is_Build_For_Marketing; }

void CheckShowBanner::Enable()
{
    if (Is_For_Marketing()) return Ads_Controller::Hide_Banner();
    Ads_Controller::Show_Banner();
    m_Retry = Call_Later(*this, 3, [this] { Retry_Show_Banner(); });
}

void CheckShowBanner::Retry_Show_Banner()
{
    Ads_Controller::Show_Banner();
    if (Is_For_Marketing()) Ads_Controller::Hide_Banner();
}
