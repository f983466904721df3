#pragma once
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"
#include "game/core/singleton.h"

/// The number of coins on the phone. It rises with every coin that lands.
class RoyalItemDisplayer : public Component
{
public:
    Ref<World_Text> _itemDisplay;

    void Show(int quantity);
    void AddItem(int quantity);

private:
    int m_Item_Quantity = 0;
    Tween m_Tween_Scale;
};

/// Lets coins fly: they pop out where they were earned, then go to the counter or the phone. Only for the eye: what they
/// are worth was added before.
class RoyalCollectingController : public Singleton<RoyalCollectingController>
{
public:
    struct Coins
    {
        int quantity = 1, value = 0; ///< what each adds to the counter
        bool boost = false, scale_up = false;
    };
    /// `target` may move meanwhile. `then` runs when the last one has landed.
    void CollectItemAtPosition(const Coins& coins, Vec2 place, const Mark& target, RoyalItemDisplayer* displayer,
                               std::function<void()> then = {});

private:
    void Pop(const Coins& coins, Vec2 place, const Mark& target, Ref<RoyalItemDisplayer> displayer, const std::function<void()>& landed);
};
