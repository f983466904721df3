#pragma once
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"
#include "game/services/ad_networks.h"
#include "game/stand_ins/switchboard.h"

/// An ad that stands in for a real one, on a screen in front of all others. The game runs on behind it.
class Pretended_Ad_Screen : public Component
{
public:
    Ref<World_Text> m_Text_Type;
    std::function<void()> m_On_Click;

    void Set_Kind(Pretended_Ad kind);
    void _Btn_Ad_On_Click();

    CONTENT_FIELDS(Component, m_Text_Type)
    CONTENT_OPERATIONS(Pretended_Ad_Screen, Component, _Btn_Ad_On_Click)
};

/// One that fills the screen and counts down. Its cross works from the first moment; a present comes at the end.
class Pretended_Film : public Pretended_Ad_Screen
{
public:
    std::vector<Ref<Node>> m_Plays, m_Ring;
    Ref<World_Text> m_Text_Seconds;
    Ref<Node> countdown, m_Reward, m_Reward_Done;
    std::function<void(Ad_Event)> m_Report;

    void Play(float seconds, bool is_for_present);
    /// All is seen now; the present comes, if there is one.
    void Finish();
    void _Btn_Close_OnClick();

    CONTENT_FIELDS(Pretended_Ad_Screen, m_Plays, m_Ring, m_Text_Seconds, countdown, m_Reward, m_Reward_Done)
    CONTENT_OPERATIONS(Pretended_Film, Pretended_Ad_Screen, _Btn_Close_OnClick)

private:
    void Show_Time(float left, float whole);
    bool m_Is_For_Present = false, m_Is_Seen = false;
    Tween m_Tween_Time;
};

/// Shows ads for all networks: one that fills the screen at a time, and any number of small ones.
class Pretended_Ads
{
public:
    explicit Pretended_Ads(Switchboard& board) : m_Board(board) {}

    /// Tells Opened and then either Closed, or just Show_Failed. Clicked and Reward come in between, and a late reward after it.
    using Report = std::function<void(Ad_Event)>;
    void Show_Full_Screen(Pretended_Ad kind, Report report);
    /// Stays until it is destroyed or hidden by whoever asked for it.
    Ref<Node> Show_Small(Pretended_Ad kind, std::function<void()> on_click);

private:
    void Open(Pretended_Ad kind, const Report& report);
    Switchboard& m_Board;
    Ref<Pretended_Film> m_Film;
    bool m_Is_Busy = false;
};
