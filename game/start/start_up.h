#pragma once
#include "engine/content/fields.h"
#include "engine/draw/world_text.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/singleton.h"
#include "game/screens/progress_bar.h"

/// The first screen. Its bar runs while the game sets itself up and asks for consent, then the town map comes.
class UI_Loading_Start_Game : public Singleton<UI_Loading_Start_Game>
{
public:
    Ref<World_Text> txt_loading;
    Ref<Progress_Bar> loadingSlider;
    float m_Longest_Time = 8; ///< seconds that the bar may take; a slow start shortens it
    inline static float s_Shown_Before = 0; ///< of the bar, by a picture that stood here before this one

    void First_Frame() override;
    /// While a consent form is open the bar stands still, 10 s at most and only on line.
    void Set_Is_Stop_Loading(bool is_stop);
    void Set_Is_Agree_CMP();

    CONTENT_FIELDS(Singleton, txt_loading, loadingSlider, m_Longest_Time)

private:
    Routine Run_Bar();
    Routine Open_Town();
    void LoadingProgress(float progress);

    bool m_Is_Stop_Loading = false;
    Tween m_Tween_Release, m_Tween_Bar;
};

struct Services;
/// Makes everything that lives as long as the game, in the order in which it needs each other, and the first screen.
/// Without services there are no ads, and nothing is counted.
void Start_Game(const Services* services = nullptr);
