#include "game/ads/second_adapter.h"

#include "engine/device/app_info.h"
#include "engine/device/screen_shape.h"
#include "engine/time/clock.h"
#include "game/services/services.h"

static Second_Network& Network() { return Services::Current->second_network; }

// ---- the ad of the start ----

void OpenAppAD::initOpenApp(const std::string& key_openads, Ref<Node> bg_aoa, IEventAdManager& event)
{
    _adUnitId = key_openads;
    _bgAOA = bg_aoa;
    _eventAdManager = &event;
    LoadAppOpen();
}

void OpenAppAD::LoadAppOpen()
{
    if (_bgAOA) _bgAOA->Set_Active(false);
    _appOpenAd = nullptr;
    Network().Load_App_Open(_adUnitId, [self = Ref<OpenAppAD>(this)](std::shared_ptr<Second_Ad> ad, std::optional<std::string> error) {
        if (!self) return;
        if (error) return Log_Debug("no ad for the start: ", *error);
        if (!ad) {
            Log_Info("Unexpected error: App open ad load event fired with null ad and null error.");
            if (self->CountADLoadAOA <= 1) ++self->CountADLoadAOA, self->LoadAppOpen();
            return;
        }
        ad->m_On_Event = [self](Ad_Event event) {
            if (self) self->On_Event(event);
        };
        ad->m_On_Paid = [self](double millionths, const std::string& currency) {
            if (self)
                self->_eventAdManager->OnPaidNetwork(AD_NETWORK::ADMOD, TYPE_REV_AD::AD_REV_AOA_ADMOD, millionths, "", "", "", currency);
        };
        self->_appOpenAd = std::move(ad);
    });
}

void OpenAppAD::ShowAoaIfAvailable()
{
    m_Is_Showing_AOA = IsAdAvailable();
    if (m_Is_Showing_AOA) return _appOpenAd->Show();
    LoadAppOpen();
    _eventAdManager->AdClose(TYPE_REV_AD::AD_REV_AOA_ADMOD);
}

void OpenAppAD::End()
{
    m_Is_Showing_AOA = false;
    LoadAppOpen(); // also lets go of the old one, and of the background
}

void OpenAppAD::On_Event(Ad_Event event)
{
    if (event == Ad_Event::Opened && _bgAOA) _bgAOA->Set_Active(true);
    if (event == Ad_Event::Closed) {
        End();
        _eventAdManager->AdClose(TYPE_REV_AD::AD_REV_AOA_ADMOD);
    }
    if (event == Ad_Event::Show_Failed) {
        End();
        _eventAdManager->AdShowFailed(TYPE_REV_AD::AD_REV_AOA_ADMOD);
    }
}

// ---- the rectangle ----

static constexpr Vec2 Rectangle_Size{300, 250};

float BannerMrec::dpToPx(float dp) { return dp * Screen_Dpi() / 160; }
float BannerMrec::ConvertPixelsToDP(float pixels) { return pixels / (Screen_Dpi() / 160); }

void BannerMrec::Place(float from_bottom)
{
    xPosition = int(ConvertPixelsToDP((Screen_Size().x - dpToPx(Rectangle_Size.x)) * 0.5f));
    yPosition = int(ConvertPixelsToDP(Screen_Size().y - dpToPx(Rectangle_Size.y - 90) - from_bottom));
}

void BannerMrec::loadBannerMrec(const std::string& unit)
{
    _adUnitId_Mrec = unit;
    isLoadedMrec = false;
    if (!_bannerView) CreateBannerMrecView(unit);
    _bannerView->Load();
}

void BannerMrec::CreateBannerMrecView(const std::string& unit)
{
    hideMrec();
    Place(220);
    _bannerView = Network().Create_Rectangle(unit, xPosition, yPosition);
    _bannerView->m_On_Event = [self = Ref<BannerMrec>(this)](Ad_Event event) {
        if (!self) return;
        if (event == Ad_Event::Loaded) self->isLoadedMrec = true;
        if (event == Ad_Event::Load_Failed) self->isLoadedMrec = false;
    };
    _bannerView->m_On_Paid = [self = Ref<BannerMrec>(this)](double millionths, const std::string& currency) {
        if (self && self->_eventAdManager)
            self->_eventAdManager->OnPaidNetwork(AD_NETWORK::ADMOD, TYPE_REV_AD::AD_REV_MREC_ADMOD, millionths, "", "", "", currency);
    };
}

void BannerMrec::showMrecWithPosition()
{
    if (!_bannerView) return;
    Place(472);
    _bannerView->Move_To(xPosition, yPosition);
    _bannerView->Show();
}

void BannerMrec::hideMrec()
{
    if (_bannerView) _bannerView->Hide();
}

// ---- all of the network ----

void AdAdmodManager::Create()
{
    Network().Pause_App_While_Showing(true);
    Network().Raise_Events_On_Main_Thread(true);
    // The library of native ads answers by these names.
    auto make = [this](auto& field, const std::string& name) {
        field = Node::New(name, &Get_Node()).Add<std::remove_reference_t<decltype(*field)>>();
    };
    make(_openAppAD, "open_app_ad");
    for (int which : {0, 1}) {
        make(_mBanner[which], "native_banner_" + std::to_string(which + 1));
        make(_mFull[which], "native_full_" + std::to_string(which + 1));
    }
}

void AdAdmodManager::initAdmod(const DataJsonMonet& data, Ref<Node> bg_aoa, IEventAdManager& ad_manager)
{
    _eventAdManager = &ad_manager;
    Network().Initialise([self = Ref<AdAdmodManager>(this), data, bg_aoa] {
        if (!self || std::exchange(self->isInitAdmod, true)) return;
        Network().m_On_App_State = [self](bool is_foreground) {
            if (self) self->OnAppStateChanged(is_foreground);
        };
        self->InitNativeAndroid(data, bg_aoa);
    });
}

void AdAdmodManager::InitNativeAndroid(const DataJsonMonet& data, Ref<Node> bg_aoa)
{
    const Units& units = isTestKey ? m_Test_Units : m_Units;
    _openAppAD->initOpenApp(units.open_app, bg_aoa, *_eventAdManager);
    _dataJsonMonet = data;
    if (!IsNotVietnam() || !data.monet_open) return;
    // One that can't be made leaves the others as they are.
    for (int which : {0, 1})
        Guarded("native banner", [&] {
            const BannerData& settings = which == 0 ? data.mData_Banner01 : data.mData_Banner02;
            _mBanner[which]->Init(*_eventAdManager, units.banner[which]);
            _mBanner[which]->SetAutoReload(settings.auto_show);
            _mBanner[which]->SetTimeReloadBanner(std::to_string(settings.time_reload * 1000));
        });
    for (int which : {0, 1})
        Guarded("native full-screen ad", [&] {
            const FullScreenData& settings = which == 0 ? data.mData_Full01 : data.mData_Full02;
            _mFull[which]->Init(*_eventAdManager, bg_aoa, units.fullscreen[which]);
            _mFull[which]->SetControlParram(settings.content_zone_01, settings.content_zone_02, settings.content_zone_03,
                                            settings.native_Position, settings.size_Button);
        });
}

bool AdAdmodManager::IsNotVietnam() const { return isAllShowLanguage || System_Language() != "vi"; }

bool AdAdmodManager::Is_ShowBanner_Native() const
{
    return IsNotVietnam() && (_mBanner[0]->IsNativeBannerLoaded() || _mBanner[1]->IsNativeBannerLoaded());
}

void AdAdmodManager::ShowBanner_Native()
{
    if (!IsNotVietnam()) return;
    for (auto& banner : _mBanner)
        if (banner->IsNativeBannerLoaded()) return banner->ShowNativeBanner();
}

void AdAdmodManager::HideBanner_Native()
{
    for (auto& banner : _mBanner) banner->Hide();
}

bool AdAdmodManager::Is_NativeFull(int which) const { return IsNotVietnam() && _mFull[which]->IsNativeFullLoaded(); }

void AdAdmodManager::Show_NativeFull(int which, std::function<void(bool was_shown)> then)
{
    if (IsNotVietnam()) _mFull[which]->ShowNativeFull(std::move(then));
    else then(false);
}

// ---- away and back ----

void AdAdmodManager::Pause(bool paused)
{
    if (paused) m_Time_Pause = Wall_Seconds();
}

void AdAdmodManager::OnAppStateChanged(bool is_foreground)
{
    if (!is_foreground || !IsAdAvailable_AOA() || _openAppAD->Get_Is_Showing_AOA()) return;
    constexpr int long_away = 30;
    if (m_Is_Resume_Ad_Allowed() || (Wall_Seconds() - m_Time_Pause >= long_away && !m_Is_Busy())) ShowOpenAppAD_AOA();
}
