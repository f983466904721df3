#include "game/saved/saved_world.h"

#include "engine/base/log.h"
#include "engine/device/files.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/root_global.h"
#include "game/saved/util_game.h"

static constexpr float Seconds_After_Last_Change = 1;
static constexpr double Longest_Unsaved = 10; ///< also when something never rests or is held for long

static std::vector<Saved_Text*>& All_Texts()
{
    static std::vector<Saved_Text*> texts;
    return texts;
}

static std::unique_ptr<Store> s_Store;
static std::optional<Store::Together> s_Transaction;
static int s_Together = 0;
static bool s_Is_Frame = false, s_Is_Sync_Wanted = false;
static std::vector<Saved_Text*> s_Not_Yet_In_File;
static Tween s_Save_Later;
static double s_Unsaved_Since = 0;

void Saved_World::Open()
{
    s_Store.reset();
    s_Not_Yet_In_File.clear();
    s_Store = std::make_unique<Store>(Data_Folder());
    for (Saved_Text* text : All_Texts()) text->m_Is_Loaded = text->m_Is_Changed = false;
}

Store& Saved_World::Get_Store()
{
    if (!s_Store) Open();
    return *s_Store;
}

/// Once nobody changes anything any more.
void Saved_World::Store_All()
{
    if (!s_Transaction || s_Together > 0 || s_Is_Frame) return;
    for (Saved_Text* text : All_Texts())
        if (text->Store_If_Changed()) s_Not_Yet_In_File.push_back(text);
    s_Transaction.reset();
    if (std::exchange(s_Is_Sync_Wanted, false)) Get_Store().Sync();
    if (!Get_Store().Is_Written()) return;
    for (Saved_Text* text : std::exchange(s_Not_Yet_In_File, {})) text->On_Stored();
}

Saved_World::Together::Together()
{
    ++s_Together;
    if (!s_Transaction) s_Transaction.emplace(Get_Store());
}
Saved_World::Together::~Together()
{
    --s_Together;
    Store_All();
}

Saved_World::Frame::Frame() { s_Is_Frame = true; }
Saved_World::Frame::~Frame()
{
    s_Is_Frame = false;
    Store_All();
}

bool Saved_World::Save()
{
    {
        Together all;
    }
    return !s_Transaction && Get_Store().Is_Written();
}

static void Save_After_A_Rest()
{
    s_Save_Later = Call_Later(nullptr, Seconds_After_Last_Change, [] {
        RootGlobal* root = RootGlobal::Instance.Get();
        bool is_dragging = root && root->m_Live_Data_Start_Drag_Drop.Get();
        if (is_dragging && Real_Time() - s_Unsaved_Since < Longest_Unsaved) Save_After_A_Rest();
        else Saved_World::Save();
    }, Follows::Real_Time);
}

void Saved_World::Save_Soon()
{
    if (!s_Save_Later.Is_Running()) s_Unsaved_Since = Real_Time();
    else if (Real_Time() - s_Unsaved_Since > Longest_Unsaved) return;
    s_Save_Later.Kill();
    Save_After_A_Rest();
}

bool Saved_World::Sync()
{
    if (Save()) return Get_Store().Sync();
    s_Is_Sync_Wanted = true; // by the end of the frame
    return false;
}

// ---- one text ----

std::string Name_For_Damaged(const std::string& key, const std::function<bool(const std::string&)>& is_taken)
{
    int number = 1;
    auto name = [&] { return key + "_Damaged_" + std::to_string(number); };
    while (is_taken(name())) number++;
    Log_Error("What was saved as ", key, " is damaged. It is kept as ", name(), ".");
    return name();
}

Saved_Text::Saved_Text(std::string key) : m_Key(std::move(key)) { All_Texts().push_back(this); }
Saved_Text::~Saved_Text() { std::erase(All_Texts(), this); }

void Saved_Text::Changed()
{
    m_Is_Changed = true;
    Saved_World::Save_Soon();
}

void Saved_Text::Restart()
{
    m_Is_Loaded = true;
    Read("");
    Changed();
}

void Saved_Text::Restart(const std::string& key)
{
    for (Saved_Text* text : All_Texts())
        if (text->m_Key == key) text->Restart();
}

void Saved_Text::Load()
{
    if (m_Is_Loaded) return;
    m_Is_Loaded = true;
    const std::string text = UtilGame::GetString(m_Key, "");
    if (Read(text)) return;
    UtilGame::SetString(Name_For_Damaged(m_Key, UtilGame::HasKey), text);
    Read("");
}

bool Saved_Text::Store_If_Changed()
{
    if (!std::exchange(m_Is_Changed, false)) return false;
    Saved_World::Get_Store().Set(UtilGame::Stored_Key(m_Key), Write());
    return true;
}
