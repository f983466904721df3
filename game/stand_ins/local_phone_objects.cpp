/*
 * Answers calls made by name, as the game would make them on Java objects of an Android phone:
 * stored preferences, an activity and three kinds of native ads. `Create` and `Get_Static` pick
 * the object by its type name, and the object then compares operation names as text. What isn't
 * known throws through `Refuse`. A native ad reports back by calling a node by name, so the game
 * must pass that name with a load or show before it can hear anything.
 */
#include "game/stand_ins/local_phone_objects.h"

#include <stdexcept>

using Argument = Phone_Object::Argument;
using Arguments = Phone_Object::Arguments;

// Objects have no text form here, so they all become the same word.
static std::string To_Text(const Argument& argument)
{
    if (auto* flag = std::get_if<bool>(&argument)) return *flag ? "true" : "false";
    if (auto* text = std::get_if<std::string>(&argument)) return *text;
    return "(object)";
}

[[noreturn]] static void Refuse(const std::string& what) { throw std::runtime_error("the phone has no " + what); }

/// One that understands nothing.
struct Plain_Object : Phone_Object
{
    // The base refuses everything, so a derived object overrides just what it understands.
    // `Refuse` never returns, which is why the two that should return a value need no `return`.
    void Call(const std::string& operation, const Arguments&) override { Refuse(operation); }
    bool Ask(const std::string& operation) override { Refuse(operation); }
    std::string Ask_Text(const std::string& operation, const Arguments&) override { Refuse(operation); }
};

struct Local_Preferences : Plain_Object
{
    explicit Local_Preferences(Switchboard& board) : m_Board(board) {}
    std::string Ask_Text(const std::string& operation, const Arguments& arguments) override
    {
        // The first of the three arguments is ignored; the second is the key and the third the
        // text to return when the key isn't stored.
        if (operation != "GetString" || arguments.size() != 3) Refuse(operation);
        return m_Board.m_Memory.value("preferences", Json::object()).value(To_Text(arguments[1]), To_Text(arguments[2]));
    }
    Switchboard& m_Board;
};

/// A banner, folding banner or full-screen ad. It answers to the node whose name comes with a load or show.
class Native_Ad : public Plain_Object, public std::enable_shared_from_this<Native_Ad>
{
public:
    struct Type
    {
        std::string name;
        Pretended_Ad kind;
        // `Call` and `Ask` compare with these, so one class serves all three types.
        std::string load, show, is_loaded, hide; ///< operations that each type has in words of its own
    };
    Native_Ad(Switchboard& board, Pretended_Ads& ads, const Type& type) : m_Board(board), m_Ads(ads), m_Type(type) {}
    // Without this the strip would stay on screen after its ad is gone.
    ~Native_Ad() override { Take_Away(); }

    void Call(const std::string& operation, const Arguments& arguments) override
    {
        // For banners a repeated request is dropped before it is noted: showing while a strip is
        // there, or making inactive while there is none. Full-screen ads have no strip, so their
        // calls must pass.
        if (m_Type.kind != Pretended_Ad::Native_Full) // screens show and hide it again and again
            if (operation == (m_Strip ? m_Type.show : "inactiveNativeBanner")) return;
        // Arguments are joined with spaces. A load or show takes the whole text as the node's
        // name, so it should get that name as its one argument.
        std::string text;
        for (auto& argument : arguments) text.append(text.empty() ? "" : " ").append(To_Text(argument));
        m_Board.Note(m_Type.name, operation, text);
        // The type's own hide operation also forgets the load, so showing again needs a new one.
        // "inactiveNativeBanner" takes away just the strip, and "activeNativeBanner" can bring it
        // back for the same node.
        if (operation == m_Type.load) Load(text);
        else if (operation == m_Type.show) Show(text);
        else if (operation == m_Type.hide) Take_Away(), m_Is_Loaded = false;
        else if (operation == "inactiveNativeBanner") Take_Away();
        else if (operation == "activeNativeBanner") Show(m_Node);
        else if (!Is_Setting(operation)) Refuse(m_Type.name + "." + operation);
    }
    bool Ask(const std::string& operation) override
    {
        if (operation != m_Type.is_loaded) Refuse(m_Type.name + "." + operation);
        return m_Is_Loaded;
    }

private:
    // Known settings are noted and change nothing; other names are refused, so a misspelt
    // operation shows up at once.
    static bool Is_Setting(const std::string& operation)
    {
        static const std::vector<std::string> all{"setupNativeKey",   "setTimeReload",      "setAutoReload",
                                                  "setControlParams", "setCloseButtonSize", "setAutoShow"};
        return std::find(all.begin(), all.end(), operation) != all.end();
    }
    /// Runs what comes later only if this ad is still there.
    std::function<void()> If_Alive(std::function<void()> call)
    {
        // Holds a weak pointer, so a waiting answer doesn't keep the ad alive. The lock keeps it
        // alive while `call` runs, even if the node that is told drops its last owner.
        return [self = weak_from_this(), call = std::move(call)] {
            if (auto alive = self.lock()) call();
        };
    }
    void Tell(const std::string& what, const std::string& text = "") const { Call_Node(m_Node, what, text); }

    void Load(const std::string& node)
    {
        m_Node = node;
        Tell("onAdLoading");
        m_Board.Answer(m_Type.load, If_Alive([this] {
            m_Is_Loaded = m_Board.Fills(m_Type.kind) && !m_Board.Fails(m_Type.load);
            // Payment is told once for each load, however often the strip is taken away and shown
            // again.
            m_Is_Counted = false;
            Tell(m_Is_Loaded ? "onLoadSuccess" : "onLoadFail");
        }));
    }
    void Show(const std::string& node)
    {
        m_Node = node;
        if (m_Type.kind == Pretended_Ad::Native_Full) return Fill_Screen();
        // Nothing is reported when a banner isn't loaded or is already there.
        if (!m_Is_Loaded || m_Strip) return;
        m_Strip = m_Ads.Show_Small(m_Type.kind, If_Alive([this] { Tell("onAdClicked"); }));
        m_Board.Answer_After(1, If_Alive([this] {
            Tell("onAdShow");
            if (!std::exchange(m_Is_Counted, true)) Tell("OnAdPaidEvent", m_Board.m_Knobs.native_paid);
        }));
    }
    void Fill_Screen()
    {
        // Takes the load as it shows, so one load gives one showing; a second call without a load
        // ends in "onAdShowFailed".
        if (!std::exchange(m_Is_Loaded, false)) return m_Board.Answer(m_Type.show, If_Alive([this] { Tell("onAdShowFailed"); }));
        // Captures `self` as a weak pointer by hand, because `If_Alive` wraps calls without an
        // argument and this one gets an event.
        m_Ads.Show_Full_Screen(m_Type.kind, [this, self = weak_from_this()](Ad_Event event) {
            auto alive = self.lock();
            if (!alive) return;
            if (event == Ad_Event::Opened) Tell("onAdShow"), Tell("OnAdPaidEvent", m_Board.m_Knobs.native_paid);
            if (event == Ad_Event::Clicked) Tell("onAdClicked");
            if (event == Ad_Event::Closed) Tell("onAdClosed");
            if (event == Ad_Event::Show_Failed) Tell("onAdShowFailed");
        });
    }
    void Take_Away()
    {
        if (m_Strip) m_Strip->Destroy();
        m_Strip = nullptr;
    }

    Switchboard& m_Board;
    Pretended_Ads& m_Ads;
    // A reference into the static table in `Create`, which lasts as long as the program.
    const Type& m_Type;
    std::string m_Node;
    bool m_Is_Loaded = false, m_Is_Counted = false;
    Ref<Node> m_Strip;
};

std::shared_ptr<Phone_Object> Local_Phone_Objects::Create(const std::string& type)
{
    static const std::string package = "com.tolvane.libnativead.nativead.";
    static const std::vector<Native_Ad::Type> types{
        {"NativeBanner", Pretended_Ad::Native_Banner, "loadNativeBanner", "showNativeBanner", "isNativeBannerLoaded", "hideNativeBanner"},
        {"NativeFullScreen", Pretended_Ad::Native_Full, "loadNativeFull", "showNativeFull", "isNativeFullLoaded", ""},
        {"NativeCollapse", Pretended_Ad::Native_Collapse, "loadCollapse", "showCollapse", "isNativeCollapseLoaded", "hideNativeCollapse"},
    };
    // The full name must match, so the package and "NativeBanner" together give a banner. A known
    // type that the board makes fail is refused like an unknown one, which lets the game's
    // handling of a missing library be tried.
    for (auto& known : types)
        if (type == package + known.name && !m_Board.Fails(known.name)) return std::make_shared<Native_Ad>(m_Board, m_Ads, known);
    Refuse(type);
}

std::shared_ptr<Phone_Object> Local_Phone_Objects::Get_Static(const std::string& type, const std::string& field)
{
    // One class with one field is known; both must match.
    bool is_known = type == "com.quorlane.utility.PlayerPrefsNativeAndroid" && field == "instance";
    if (!is_known || m_Board.Fails("PlayerPrefsNativeAndroid")) Refuse(type);
    return std::make_shared<Local_Preferences>(m_Board);
}

// An activity can be handed on as an argument, but it refuses any operation called on it.
std::shared_ptr<Phone_Object> Local_Phone_Objects::Get_Activity() { return std::make_shared<Plain_Object>(); }
