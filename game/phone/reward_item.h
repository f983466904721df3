#pragma once
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"
#include "game/core/people_types.h"
#include "game/screens/animated_button.h"

/// One day of the phone's list: coins, or something to wear.
class Reward_Item : public Component
{
public:
    Ref<World_Text> dayLabelText;
    std::vector<Color> textColors;            ///< coins, clothes, -, ready to be taken
    std::vector<Ref<Node>> backgroundSprites; ///< the same
    Ref<Node> iconImage, claimedMark, highlight;
    Ref<AnimatedButton> m_AnimatedButton;

    void Set_Reward(const Json& reward, int day); ///< days count from 1
    void Show();                                  ///< as it is now
    void Collect_Item();

    CONTENT_FIELDS(Component, dayLabelText, textColors, backgroundSprites, iconImage, claimedMark, highlight, m_AnimatedButton)
    CONTENT_OPERATIONS(Reward_Item, Component, Collect_Item)

private:
    int m_Day = 0, coinAmount = 0, outfitID = 0;
    bool m_Is_Coin = true;
    Type_Tab_Make_Up outfitType = Type_Tab_Make_Up::None;
    std::string icon;
    Tween m_Tween_Hop;
};
