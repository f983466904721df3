#pragma once
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"
#include "game/core/singleton.h"

/// Short news that come and go by themselves, one at a time.
class UI_Notice : public Singleton<UI_Notice>
{
public:
    Ref<Node> m_Anim_Not_Enough_Coin, m_Anim_Receive_Reward, m_Anim_Start_Pack;
    Ref<Sprite> m_Icon_Receive_Reward;
    Ref<World_Text> m_Value_Receive_Reward;

    void Create() override;

    void Play_Anim_Not_Enough_Coin();
    /// `then` runs when it has gone.
    void Play_Anim_Receive_Reward(const Picture* icon, int number, std::function<void()> then = {});
    void Play_Anim_Receive_Reward(const Picture* icon, const std::string& title, std::function<void()> then = {});
    void Play_Anim_Start_Pack(std::function<void()> then = {});

    CONTENT_FIELDS(Singleton, m_Anim_Not_Enough_Coin, m_Anim_Receive_Reward, m_Anim_Start_Pack, m_Icon_Receive_Reward,
                   m_Value_Receive_Reward)

private:
    void Play(Node& notice, std::function<void()> then);
    Tween m_Tween_Notice;
};
