/*
 * Declares three ad networks for the desktop: mediation, audio ads and a second network with
 * app-open ads and rectangles. They share one `Switchboard` for journal, knobs and delayed
 * answers, and one `Pretended_Ads` for what is drawn. Both are held by reference and must outlive
 * the networks.
 */
#pragma once
#include "game/stand_ins/pretended_ads.h"

/* Calls that merely set something are noted and have no further effect; the loads and shows drive
   the flags below. */
class Local_Mediation : public Mediation_Network
{
public:
    Local_Mediation(Switchboard& board, Pretended_Ads& ads) : m_Board(board), m_Ads(ads) {}
    std::string Get_Advertiser_Id() override;
    void Validate_Integration() override { Note("validate"); }
    void Set_Meta_Data(const std::string& key, const std::string& value) override { Note("set_meta_data", key, value); }
    void Track_Network_State(bool is_on) override { Note("track_network_state", is_on); }
    void Start(const std::string& app_key) override;
    void Start_Quality_Service(const std::string& app_key) override { Note("start_quality_service", app_key); }
    void Set_Consent(bool is_given) override { Note("set_consent", is_given); }
    void Pause(bool is_paused) override { Note("pause", is_paused); }
    void Load_Banner() override;
    void Display_Banner() override;
    void Hide_Banner() override;
    bool Is_Interstitial_Ready() const override { return m_Is_Interstitial_Ready; }
    void Load_Interstitial() override;
    void Show_Interstitial() override;
    /* `Fills` is asked anew on each call, so changing the knobs counts at once, even for a film
       that is already ready. */
    bool Is_Rewarded_Available() const override { return m_Is_Film_Ready && m_Board.Fills(Pretended_Ad::Film); }
    void Show_Rewarded() override;

private:
    /* Puts the channel name in front, so that all notes of this class stand under "mediation". */
    template <class... Arguments> void Note(const char* operation, const Arguments&... arguments)
    {
        m_Board.Note("mediation", operation, arguments...);
    }
    void Tell(Mediation_Event event);
    void Tell_Impression(const char* unit);
    void Update_Banner();
    void Refill();

    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
    /* Null until a banner is first seen, then reused for later loads. */
    Ref<Node> m_Strip;
    /* Loaded and wanted are independent and may come in either order; counted means that the
       present load has had its impression. */
    bool m_Is_Banner_Loaded = false, m_Is_Banner_Wanted = false, m_Is_Banner_Counted = false;
    bool m_Is_Interstitial_Ready = false, m_Is_Film_Ready = false;
};

/* One placement and one sound at a time. `Start` must have succeeded and `Place_Icon` must have
   named the placement before `Show` can play it. */
class Local_Audio : public Audio_Ads
{
public:
    Local_Audio(Switchboard& board, Pretended_Ads& ads) : m_Board(board), m_Ads(ads) {}
    void Set_Debug_Log() override {}
    void Pause(bool is_paused) override { m_Board.Note("audio", "pause", is_paused); }
    void Start(const std::string& app_key, std::function<void(bool success)> then) override;
    bool Place_Icon(const std::string& placement, Vec2 offset, float size) override;
    bool Is_Available(const std::string& placement) const override;
    void Show(const std::string& placement) override;

private:
    void Tell(Ad_Event event);
    void Play();

    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
    /* The placement named last; `Is_Available` refuses others. */
    std::string m_Placement;
    /* Starting covers the time until the answer to `Start`. Playing begins with an accepted
       `Show`, before anything is heard, and lasts until the sound ends. */
    bool m_Is_Started = false, m_Is_Starting = false, m_Is_Playing = false;
};

/* Hands out ads as objects of their own, which report through their own callbacks. The network
   itself tells when the app leaves or comes back. */
class Local_Second : public Second_Network
{
public:
    Local_Second(Switchboard& board, Pretended_Ads& ads);
    void Pause_App_While_Showing(bool is_on) override { m_Board.Note("second", "pause_app_while_showing", is_on); }
    void Raise_Events_On_Main_Thread(bool is_on) override { m_Board.Note("second", "raise_events_on_main_thread", is_on); }
    void Initialise(std::function<void()> then) override;
    void Load_App_Open(const std::string& unit, On_App_Open then) override;
    std::shared_ptr<Rectangle_Ad> Create_Rectangle(const std::string& unit, int x, int y) override;

private:
    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
};
