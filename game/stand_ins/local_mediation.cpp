/*
 * Acts out an ad mediation network with banners, interstitials and rewarded films. Loads are
 * answered later through the switchboard, whose knobs decide whether they succeed, and the
 * pictures come from `Pretended_Ads`. What happens is passed on through `Tell`, which notes the
 * event before the game hears it. A few flags carry the state between calls: a banner is seen once
 * it is both loaded and wanted, and an interstitial or film is used up by showing it. Films are
 * refilled from here, whereas interstitials wait for the next `Load_Interstitial`.
 */
#include "game/stand_ins/local_networks.h"

void Local_Mediation::Tell(Mediation_Event event)
{
    Note(Name_Of(event).c_str());
    if (m_On_Event) m_On_Event(event);
}

// The knob `unit` replaces the caller's name when it isn't empty. A negative `revenue` knob leaves
// the impression without revenue, which differs from a revenue of 0.
void Local_Mediation::Tell_Impression(const char* unit)
{
    const Knobs& knobs = m_Board.m_Knobs;
    Ad_Impression impression{{}, "Pretend_Network", knobs.unit.empty() ? unit : knobs.unit, "Pretend_Placement"};
    if (knobs.revenue >= 0) impression.revenue = knobs.revenue;
    if (m_On_Impression) m_On_Impression(impression);
}

std::string Local_Mediation::Get_Advertiser_Id()
{
    Note("get_advertiser_id");
    return ""; // nobody is followed here
}

void Local_Mediation::Start(const std::string& app_key)
{
    Note("start", app_key);
    Refill();
}

// ---- banner ----

void Local_Mediation::Load_Banner()
{
    Note("load_banner");
    m_Board.Answer("load_banner", [this] {
        m_Is_Banner_Loaded = m_Board.Fills(Pretended_Ad::Banner) && !m_Board.Fails("load_banner");
        // A new load may be counted again, even though the strip on screen is the same one.
        m_Is_Banner_Counted = false;
        Tell(m_Is_Banner_Loaded ? Mediation_Event::Banner_Loaded : Mediation_Event::Banner_Load_Failed);
        Update_Banner();
    });
}

void Local_Mediation::Display_Banner()
{
    // Only a change of mind is noted, so repeated calls don't fill the journal. The wish is
    // remembered even before a banner has loaded.
    if (!std::exchange(m_Is_Banner_Wanted, true)) Note("display_banner");
    Update_Banner();
}

void Local_Mediation::Hide_Banner()
{
    if (std::exchange(m_Is_Banner_Wanted, false)) Note("hide_banner");
    Update_Banner();
}

// Brings the strip in line with the flags; loading, displaying and hiding all end here. The strip
// is made when first needed and afterwards just switched on and off, so a failed reload hides it
// too.
void Local_Mediation::Update_Banner()
{
    const bool is_seen = m_Is_Banner_Loaded && m_Is_Banner_Wanted;
    if (is_seen && !m_Strip)
        m_Strip = m_Ads.Show_Small(Pretended_Ad::Banner,
                                   [this] { m_Board.Answer_After(1, [this] { Tell(Mediation_Event::Banner_Clicked); }); });
    if (m_Strip) m_Strip->Set_Active(is_seen);
    // One impression for each load: load, display, hide and display again gives one, not two.
    if (is_seen && !std::exchange(m_Is_Banner_Counted, true)) m_Board.Answer_After(1, [this] { Tell_Impression("Pretend_Banner"); });
}

// ---- ads between places ----

void Local_Mediation::Load_Interstitial()
{
    Note("load_interstitial");
    m_Board.Answer("load_interstitial", [this] {
        m_Is_Interstitial_Ready = m_Board.Fills(Pretended_Ad::Interstitial) && !m_Board.Fails("load_interstitial");
        Tell(m_Is_Interstitial_Ready ? Mediation_Event::Interstitial_Ready : Mediation_Event::Interstitial_Load_Failed);
    });
}

void Local_Mediation::Show_Interstitial()
{
    Note("show_interstitial");
    // Clears the flag before anything is shown, so a second call without a new load ends in
    // `Interstitial_Show_Failed`.
    if (!std::exchange(m_Is_Interstitial_Ready, false))
        return m_Board.Answer("show_interstitial", [this] { Tell(Mediation_Event::Interstitial_Show_Failed); });
    // Opening gives three calls in a fixed order: opened, show succeeded, then the impression.
    m_Ads.Show_Full_Screen(Pretended_Ad::Interstitial, [this](Ad_Event event) {
        if (event == Ad_Event::Opened) {
            Tell(Mediation_Event::Interstitial_Opened);
            Tell(Mediation_Event::Interstitial_Show_Succeeded);
            Tell_Impression("Pretend_Interstitial");
        }
        if (event == Ad_Event::Clicked) Tell(Mediation_Event::Interstitial_Clicked);
        if (event == Ad_Event::Closed) Tell(Mediation_Event::Interstitial_Closed);
        if (event == Ad_Event::Show_Failed) Tell(Mediation_Event::Interstitial_Show_Failed);
    });
}

// ---- films for a present ----

void Local_Mediation::Refill()
{
    // Asks `Is_Rewarded_Available` instead of the flag alone, so a refill that works is still told
    // as unavailable while the board doesn't fill films.
    m_Board.Answer("refill_film", [this] {
        m_Is_Film_Ready = !m_Board.Fails("refill_film");
        Tell(Is_Rewarded_Available() ? Mediation_Event::Rewarded_Available : Mediation_Event::Rewarded_Unavailable);
    });
}

void Local_Mediation::Show_Rewarded()
{
    Note("show_rewarded");
    if (!Is_Rewarded_Available()) return m_Board.Answer("show_rewarded", [this] { Tell(Mediation_Event::Rewarded_Show_Failed); });
    // Cleared at once and not when the film opens, so that a second call in between finds nothing
    // to show.
    m_Is_Film_Ready = false;
    m_Ads.Show_Full_Screen(Pretended_Ad::Film, [this](Ad_Event event) {
        if (event == Ad_Event::Opened) {
            Tell(Mediation_Event::Rewarded_Opened);
            Tell_Impression("Pretend_Rewarded_Video");
        }
        if (event == Ad_Event::Clicked) Tell(Mediation_Event::Rewarded_Clicked);
        if (event == Ad_Event::Reward) Tell(Mediation_Event::Rewarded_Granted);
        if (event == Ad_Event::Closed) Tell(Mediation_Event::Rewarded_Closed);
        if (event == Ad_Event::Show_Failed) Tell(Mediation_Event::Rewarded_Show_Failed);
        // The flag was cleared before showing, so without this refill no further film would become
        // available. A reward alone doesn't refill, because the film is still open then.
        if (event == Ad_Event::Closed || event == Ad_Event::Show_Failed) Refill();
    });
}
