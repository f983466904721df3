#include "game/phone/royal_collecting_controller.h"

#include "engine/content/library.h"
#include "engine/time/clock.h"
#include "game/screens/screen_builder.h"
#include "game/sound/sound_manager.h"

void RoyalItemDisplayer::Show(int quantity)
{
    m_Item_Quantity = quantity;
    _itemDisplay->Set_Text(std::to_string(quantity));
}

void RoyalItemDisplayer::AddItem(int quantity)
{
    Show(m_Item_Quantity + quantity);
    m_Tween_Scale = Scale_To(Get_Node(), {1.1f, 1.1f}, 0.3f, {.ease = Ease::Out_Elastic, .on_complete = [this] {
        m_Tween_Scale = Scale_To(Get_Node(), {1, 1}, 0.3f, {.ease = Ease::Out_Back});
    }});
}

void RoyalCollectingController::CollectItemAtPosition(const Coins& coins, Vec2 place, const Mark& target, RoyalItemDisplayer* displayer,
                                                      std::function<void()> then)
{
    constexpr float emission_rate = 0.03f; // seconds between two
    Ref<RoyalItemDisplayer> counter(displayer);
    for (int i = 0; i < coins.quantity; ++i) {
        auto landed = i == coins.quantity - 1 ? then : std::function<void()>();
        Call_Later(*this, emission_rate * float(i), [=, this] { Pop(coins, place, target, counter, landed); });
    }
}

/// A short hop up and aside, slower and slower, then straight to the target.
void RoyalCollectingController::Pop(const Coins& coins, Vec2 place, const Mark& target, Ref<RoyalItemDisplayer> displayer,
                                    const std::function<void()>& landed)
{
    constexpr float up = 0.9f, aside = 1.2f, hop_seconds = 0.25f, flight_seconds = 0.6f, full = 0.6f, small = 0.45f;
    const Drawing* drawing = Content::Find_Drawing("screens/flying_coin");
    if (!drawing) return;
    Node& coin = Node::New("coin", &Get_Node());
    coin.Set_Position(place);
    Build_Pictures(drawing->parts.front(), coin);
    coin.Set_Local_Scale(coins.scale_up ? 0.f : full);
    float speed = coins.boost ? 2 : 1;
    Vec2 from = coin.Local_Position(), way{Random_Float(-aside, aside) / 2, up};

    auto land = [=, flown = Ref<Node>(coin)] {
        flown->Destroy();
        if (displayer) displayer->AddItem(coins.value);
        Play_Sound("Coin");
        if (landed) landed();
    };
    auto fly = [=, &coin] {
        Vec2 start = coin.Local_Position();
        Start_Tween(coin, flight_seconds / speed, [=, &coin](float part) {
            coin.Set_Local_Position(Lerp(start, coin.Parent()->To_Local(target.Position()), part));
            coin.Set_Local_Scale(Lerp(full, small, part));
        }, {.ease = Ease::In_Quad, .on_complete = land});
    };
    Start_Tween(coin, hop_seconds / speed, [=, &coin](float part) {
        coin.Set_Local_Position(from + way * part);
        if (coins.scale_up) coin.Set_Local_Scale(full * std::min(2 * part, 1.f));
    }, {.ease = Ease::Out_Cubic, .on_complete = fly});
}
