#include "game/screens/coin_effect.h"

#include "engine/draw/sprite.h"
#include "engine/time/clock.h"

void CoinEffect::Show(int number)
{
    m_Number = number;
    coinUIText->Set_Text(std::to_string(number));
}

void CoinEffect::AddCoins(Vec2 from, int start, int final, std::function<void()> then)
{
    m_Anim_Done = std::move(then);
    m_Final = final;
    int coins = std::abs(final - start), count = std::clamp(coins, 1, maxCoins);
    Call_Later(*this, delayShowTime, [=, this] {
        Show(start);
        m_Flying = count;
        for (int i = 0; i < count; ++i) Launch(from, coins / count);
    }, Follows::Real_Time);
}

void CoinEffect::Launch(Vec2 from, int step)
{
    constexpr float fastest = 0.5f, slowest = 1;
    Node& coin = Node::New("coin", &Get_Node());
    coin.Set_Position(from + Vec2{Random_Float(-spread, spread), 0});
    auto& sprite = coin.Add<Sprite>();
    sprite.Set_Picture(m_Coin);
    sprite.Set_Order(coinUIText->Order() + 1);
    Move(coin, coinUIText->Get_Node().Position(), Random_Float(fastest, slowest),
         {.ease = Ease::In_Out_Quad, .on_complete = [=, this, flown = Ref<Node>(coin)] {
        flown->Destroy();
        if (--m_Flying > 0) return Show(m_Number + step);
        Show(m_Final);
        if (auto then = std::exchange(m_Anim_Done, {})) then();
    }});
}
