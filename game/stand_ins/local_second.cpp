/*
 * Acts out two ad networks: one whose ads are heard, and a second with app-open ads, rectangles
 * and news of the app's state. The audio network keeps its state in flags and reports one event
 * after another while an icon is on screen. The second network makes separate ad objects that the
 * game owns; their delayed answers check that the object still exists before they touch it. Timing
 * and failures come from the switchboard throughout.
 */
#include "engine/device/screen_shape.h"
#include "engine/device/surroundings.h"
#include "game/stand_ins/local_networks.h"

// ---- ads that are only heard ----

void Local_Audio::Tell(Ad_Event event)
{
    m_Board.Note("audio", Name_Of(event));
    if (m_On_Event) m_On_Event(event);
}

void Local_Audio::Start(const std::string& app_key, std::function<void(bool success)> then)
{
    m_Board.Note("audio", "start", app_key);
    // A call while starting or after success is dropped, and its `then` isn't run. After a failure
    // both flags are false, so the game may try again.
    if (m_Is_Started || std::exchange(m_Is_Starting, true)) return;
    m_Board.Answer("start_audio", [this, then = std::move(then)] {
        m_Is_Starting = false;
        m_Is_Started = !m_Board.Fails("start_audio");
        then(m_Is_Started);
    });
}

bool Local_Audio::Place_Icon(const std::string& placement, Vec2 offset, float size)
{
    m_Board.Note("audio", "place_icon", offset.x, offset.y, size);
    m_Placement = placement;
    // Whether there is an ad comes later as `Loaded` or `Load_Failed`; the return value says
    // nothing about it. The answer looks at the placement set by then, which may be a newer one.
    // Offset and size are noted but not used for drawing.
    m_Board.Answer("load_audio", [this] { Tell(Is_Available(m_Placement) ? Ad_Event::Loaded : Ad_Event::Load_Failed); });
    return true;
}

bool Local_Audio::Is_Available(const std::string& placement) const
{
    return m_Is_Started && !m_Is_Playing && placement == m_Placement && m_Board.Fills(Pretended_Ad::Audio);
}

void Local_Audio::Show(const std::string& placement)
{
    m_Board.Note("audio", "show");
    // Decided at the call, and the playing flag is set at once. Otherwise a second `Show` before
    // the answer would also be accepted, and two sounds would run together.
    bool fails = !Is_Available(placement) || m_Board.Fails("show_audio");
    m_Is_Playing |= !fails;
    m_Board.Answer("show_audio", [=, this] {
        if (fails) Tell(Ad_Event::Show_Failed);
        else Play();
    });
}

/// The icon is seen as long as it sounds; then it goes by itself.
void Local_Audio::Play()
{
    Ref<Node> icon;
    // If the drawing fails, `icon` stays null and the ad still runs its course with all its
    // events.
    Guarded("audio icon", [&] { icon = m_Ads.Show_Small(Pretended_Ad::Audio, [this] { Tell(Ad_Event::Clicked); }); });
    Tell(Ad_Event::Opened);
    if (m_Board.m_Knobs.revenue >= 0 && m_On_Impression) m_On_Impression(m_Board.m_Knobs.revenue);
    constexpr float frames_a_second = 60;
    // A knob `ends_after` of 0 or more gives the frames directly; otherwise the seconds are turned
    // into frames, so 3 seconds become 180.
    int frames = m_Board.m_Knobs.ends_after >= 0 ? m_Board.m_Knobs.ends_after : int(m_Board.m_Knobs.ad_seconds * frames_a_second);
    m_Board.Answer_After(frames, [this, icon] {
        if (icon) icon->Destroy();
        // Cleared before the events, so a listener to `Reward` or `Closed` already finds the
        // network free for the next ad.
        m_Is_Playing = false;
        Tell(Ad_Event::Reward);
        Tell(Ad_Event::Closed);
    });
}

// ---- the second network ----

/// Tells when the player comes back. Our own ads pause nothing, so they don't count as being away.
class App_State_Watch : public Component
{
public:
    App_State_Watch(Switchboard& board, Second_Network& network) : m_Board(board), m_Network(network) {}
    void Pause(bool paused) override
    {
        // Repeated calls with the same state are dropped, so the game hears changes only.
        if (paused == m_Is_Away) return;
        m_Is_Away = paused;
        m_Board.Answer_After(1, [this, paused] {
            m_Board.Note("second", paused ? "background" : "foreground");
            // The listener is told whether the app is in front, the opposite of `paused`.
            if (m_Network.m_On_App_State) m_Network.m_On_App_State(!paused);
        });
    }

private:
    Switchboard& m_Board;
    Second_Network& m_Network;
    bool m_Is_Away = false;
};

/// Fills the screen once it is shown.
class Local_App_Open : public Second_Ad, public std::enable_shared_from_this<Local_App_Open>
{
public:
    Local_App_Open(Switchboard& board, Pretended_Ads& ads) : m_Board(board), m_Ads(ads) {}
    void Show() override
    {
        m_Board.Note("second", "show_app_open");
        // Captures a weak pointer, so an ad that the game lets go isn't kept alive by its own
        // report and then stays silent.
        m_Ads.Show_Full_Screen(Pretended_Ad::App_Open, [this, self = weak_from_this()](Ad_Event event) {
            auto alive = self.lock(); // also while who hears that it closed lets it go
            if (!alive) return;
            m_Board.Note("second", Name_Of(event));
            // Payment is told before the listener hears `Opened`. The amount comes from a knob
            // that counts in millionths.
            if (event == Ad_Event::Opened && m_On_Paid) m_On_Paid(m_Board.m_Knobs.millionths, "USD");
            if (m_On_Event) m_On_Event(event);
        });
    }

private:
    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
};

// Remembers whether the game wants it seen, so `Show` and `Load` may come in either order. Hiding
// switches the picture off and keeps it for the next `Show`.
class Local_Rectangle : public Rectangle_Ad, public std::enable_shared_from_this<Local_Rectangle>
{
public:
    Local_Rectangle(Switchboard& board, Pretended_Ads& ads, int x, int y) : m_Board(board), m_Ads(ads), m_X(x), m_Y(y) {}
    ~Local_Rectangle() override
    {
        // The picture's click handler points back to this object, so the picture must go with it.
        if (m_Picture) m_Picture->Destroy();
    }
    void Load() override
    {
        m_Board.Note("second", "load_rectangle");
        m_Board.Answer("load_rectangle", [this, self = weak_from_this()] {
            auto alive = self.lock();
            if (!alive) return;
            m_Is_Loaded = m_Board.Fills(Pretended_Ad::Rectangle) && !m_Board.Fails("load_rectangle");
            Tell(m_Is_Loaded ? Ad_Event::Loaded : Ad_Event::Load_Failed);
            // Makes up for a `Show` that came before the load was done. After a failed load it
            // returns without drawing.
            if (m_Is_Wanted) Show();
        });
    }
    void Show() override
    {
        m_Is_Wanted = true;
        if (!m_Is_Loaded) return;
        // Drawn and paid for on the first showing; later ones reuse the picture and aren't paid
        // again.
        if (!m_Picture) {
            m_Picture = m_Ads.Show_Small(Pretended_Ad::Rectangle, [this] { Tell(Ad_Event::Clicked); });
            if (m_On_Paid) m_On_Paid(m_Board.m_Knobs.millionths, "USD");
        }
        m_Picture->Set_Active(true);
        Place();
    }
    void Hide() override
    {
        m_Is_Wanted = false;
        if (m_Picture) m_Picture->Set_Active(false);
    }
    void Move_To(int x, int y) override
    {
        m_X = x, m_Y = y;
        // Before the first showing there is no picture to move, and the new corner is used once it
        // is drawn.
        Place();
    }

private:
    void Tell(Ad_Event event)
    {
        m_Board.Note("second", Name_Of(event), "rectangle");
        if (m_On_Event) m_On_Event(event);
    }
    /// 300 x 250 points of a screen that is 19.2 units wide. The drawing lies around its own middle.
    void Place()
    {
        if (!m_Picture) return;
        constexpr float drawn_width = 7.2f;
        const Vec2 size = Screen_Size();
        // `m_X` and `m_Y` give the top left corner, so half of 300 x 250 is added to reach the
        // middle. A point is one pixel at 160 dpi. On 1920 x 1080 pixels at 160 dpi, a pixel and a
        // point are both 0.01 units, and corner (0, 0) gives the middle (150, 125).
        const float unit = 19.2f / size.x, point = Screen_Dpi() / 160 * unit, x = float(m_X) + 150, y = float(m_Y) + 125;
        // Moves the origin from the top left to the middle of the screen and turns y upwards: in
        // that example (1.5 - 9.6, 5.4 - 1.25) = (-8.1, 4.15).
        m_Picture->Set_Local_Position({x * point - size.x * unit / 2, size.y * unit / 2 - y * point});
        // In the same example 3 units are wanted of a drawing 7.2 wide, so the scale is about
        // 0.417.
        m_Picture->Set_Local_Scale(300 * point / drawn_width);
    }

    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
    int m_X, m_Y;
    bool m_Is_Loaded = false, m_Is_Wanted = false;
    Ref<Node> m_Picture;
};

Local_Second::Local_Second(Switchboard& board, Pretended_Ads& ads) : m_Board(board), m_Ads(ads)
{
    // Hung under the persistent root, so the watch doesn't depend on a single screen. It keeps
    // references to the board and to this network.
    Node::New("app_state", &Node::Persistent_Root()).Add<App_State_Watch>(board, *this);
}

void Local_Second::Initialise(std::function<void()> then)
{
    m_Board.Note("second", "initialise");
    m_Board.Answer("initialise", std::move(then));
}

void Local_Second::Load_App_Open(const std::string& unit, On_App_Open then)
{
    m_Board.Note("second", "load_app_open", unit);
    m_Board.Answer("load_app_open", [this, then = std::move(then)] {
        // Three outcomes: no ad and no error, no ad with an error, or an ad. The first is tried
        // separately, so the game must check the ad itself and not just the error.
        if (m_Board.Fails("load_app_open_empty")) return then(nullptr, {});
        if (!m_Board.Fills(Pretended_Ad::App_Open) || m_Board.Fails("load_app_open")) return then(nullptr, "no fill");
        then(std::make_shared<Local_App_Open>(m_Board, m_Ads), {});
    });
}

std::shared_ptr<Rectangle_Ad> Local_Second::Create_Rectangle(const std::string& unit, int x, int y)
{
    m_Board.Note("second", "create_rectangle", unit, x, y);
    // Nothing is loaded or drawn yet; that waits for `Load` and `Show`.
    return std::make_shared<Local_Rectangle>(m_Board, m_Ads, x, y);
}
