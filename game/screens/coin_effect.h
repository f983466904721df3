#pragma once
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"

/// Coins fly to the number that counts them, which rises with each that arrives.
class CoinEffect : public Component
{
public:
    const Picture* m_Coin = nullptr;
    Ref<World_Text> coinUIText; ///< the number, and where they fly
    int maxCoins = 10;
    float spread = 1;           ///< units to either side at first
    float delayShowTime = 0;

    /// From one balance to another; `then` runs when the last one is there.
    void AddCoins(Vec2 from, int start, int final, std::function<void()> then = {});

private:
    void Launch(Vec2 from, int step);
    void Show(int number);

    int m_Number = 0, m_Final = 0, m_Flying = 0;
    std::function<void()> m_Anim_Done;
};
