/*
 * Draws the pretended ads and acts out how they end. Small ones are handed to the caller, who
 * switches them on and off or destroys them. Full-screen ones run one at a time:
 * `Show_Full_Screen` claims the screen, `Open` builds the film and wires its reports, and the film
 * counts down, rewards and closes. The knobs can click, end or close it without a player, through
 * the same methods that the buttons use.
 */
#include "game/stand_ins/pretended_ads.h"

#include "game/screens/global_canvas.h"
#include "game/screens/language.h"
#include "game/screens/screen_builder.h"

#include <cmath>

REGISTER_COMPONENT(Pretended_Ad_Screen)
REGISTER_COMPONENT(Pretended_Film)

/// In front of the covers, which are in front of all else.
static constexpr int Small_Order = 2100, Full_Order = 2200;

void Pretended_Ad_Screen::Set_Kind(Pretended_Ad kind)
{
    if (m_Text_Type) m_Text_Type->Set_Text(Word("ad_type_" + Name_Of(kind)));
}

void Pretended_Ad_Screen::_Btn_Ad_On_Click()
{
    if (m_On_Click) m_On_Click();
}

// ---- the film ----

void Pretended_Film::Play(float seconds, bool is_for_present)
{
    // Shared by all films, so one film after another shows the next of the plays, starting over
    // after the last.
    static size_t turn = 0;
    for (auto& play : m_Plays) play->Set_Active(false);
    m_Plays[turn++ % m_Plays.size()]->Set_Active(true);
    m_Is_For_Present = is_for_present;
    m_Reward->Set_Active(is_for_present);
    // Counts down from `seconds` to 0 in real time. `Finish` runs at the end, unless it was called
    // earlier and stopped the tween.
    m_Tween_Time = Tween_Value(*this, seconds, 0, seconds, [=, this](float left) { Show_Time(left, seconds); },
                               {.ease = Ease::Linear, .time = Follows::Real_Time, .on_complete = [this] { Finish(); }});
    Show_Time(seconds, seconds);
}

void Pretended_Film::Show_Time(float left, float whole)
{
    // Rounds up, so a part stays lit until its time is fully over. With 8 parts and 2.5 of 5
    // seconds left, 4 are lit, parts 4 to 7, and the text says 3.
    auto lit = size_t(std::ceil(left / whole * float(m_Ring.size())));
    for (size_t part = 0; part < m_Ring.size(); ++part) m_Ring[part]->Set_Active(part >= m_Ring.size() - lit);
    m_Text_Seconds->Set_Text(To_Text(int(std::ceil(left))));
}

void Pretended_Film::Finish()
{
    // The countdown and the knob `ends_after` can both lead here; the first one wins, so a present
    // is given once.
    if (std::exchange(m_Is_Seen, true)) return;
    m_Tween_Time.Kill();
    countdown->Set_Active(false);
    if (!m_Is_For_Present) return;
    m_Reward->Set_Active(false);
    m_Reward_Done->Set_Active(true);
    // Comes last because the report may close this very film, when the outcome is
    // `Close_Before_Reward`.
    m_Report(Ad_Event::Reward);
}

void Pretended_Film::_Btn_Close_OnClick()
{
    // Closing before `Finish` means no reward, since nothing but `Finish` reports one.
    Get_Node().Destroy();
    m_Report(Ad_Event::Closed);
}

// ---- who shows them ----

template <class Screen> static Screen& Build(const char* drawing, int order, Pretended_Ad kind)
{
    auto& screen = Build_Screen<Screen>(drawing, Global_Canvas::Instance->Get_Node(), order);
    screen.Set_Kind(kind);
    return screen;
}

Ref<Node> Pretended_Ads::Show_Small(Pretended_Ad kind, std::function<void()> on_click)
{
    const char* drawing = kind == Pretended_Ad::Audio ? "ads/audio_icon" : kind == Pretended_Ad::Rectangle ? "ads/rectangle" : "ads/banner";
    auto& screen = Build<Pretended_Ad_Screen>(drawing, Small_Order, kind);
    screen.m_On_Click = std::move(on_click);
    return screen.Get_Node();
}

void Pretended_Ads::Show_Full_Screen(Pretended_Ad kind, Report report)
{
    const std::string operation = "show_" + Name_Of(kind);
    // Decided at the call, and the screen is claimed at once, so a second ad asked for before the
    // first opens is told `Show_Failed`.
    bool fails = m_Is_Busy || m_Board.m_Knobs.outcome == Ad_Outcome::Fails || m_Board.Fails(operation);
    if (!fails) m_Is_Busy = true;
    m_Board.Answer(operation, [=, this] {
        if (fails) return report(Ad_Event::Show_Failed);
        Open(kind, report);
    });
}

void Pretended_Ads::Open(Pretended_Ad kind, const Report& report)
{
    const Knobs& knobs = m_Board.m_Knobs;
    const bool is_for_present = kind == Pretended_Ad::Film, is_late = knobs.outcome == Ad_Outcome::Close_Before_Reward;
    if (!Guarded("pretended ad", [&] { m_Film = Build<Pretended_Film>("ads/full_screen", Full_Order, kind); })) {
        // Gives the screen back; otherwise each later ad would fail as well.
        m_Is_Busy = false;
        return report(Ad_Event::Show_Failed);
    }
    m_Film->m_On_Click = [=] { report(Ad_Event::Clicked); };
    m_Film->m_Report = [=, this](Ad_Event event) {
        // Freed before the report, so whoever hears `Closed` can ask for the next ad right away.
        if (event == Ad_Event::Closed) m_Is_Busy = false;
        if (event != Ad_Event::Reward || !is_late) return report(event);
        // For a late reward the order is turned round: the film closes first, which reports
        // `Closed`, and the reward follows a frame later.
        m_Film->_Btn_Close_OnClick();
        m_Board.Answer_After(1, [=] { report(Ad_Event::Reward); });
    };
    m_Film->Play(is_for_present ? knobs.film_seconds : knobs.ad_seconds, is_for_present);
    if (knobs.is_clicked)
        m_Board.Answer_After(1, [film = m_Film] {
            // The film may have been closed in the meantime.
            if (film) film->_Btn_Ad_On_Click();
        });
    if (knobs.ends_after >= 0 || knobs.outcome == Ad_Outcome::Closed_Early)
        m_Board.Answer_After(std::max(knobs.ends_after, 2), [film = m_Film, is_early = knobs.outcome == Ad_Outcome::Closed_Early] {
            // An early close skips `Finish`, so the film ends without its present. Otherwise the
            // reward comes before the close.
            if (film && !is_early) film->Finish();
            if (film) film->_Btn_Close_OnClick(); // unless a player or the present came first
        });
    report(Ad_Event::Opened);
}
