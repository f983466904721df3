#pragma once
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"
#include "game/core/singleton.h"

/// Short news that come and go by themselves, one at a time.
class UI_Notice : public Singleton<UI_Notice>
{
public:
    Ref<Node> m_Anim_Not_Enough_Coin, m_Anim_Receive_Reward, m_Anim_Start_Pack, m_Anim_Not_Saved, m_Anim_From_Copy;
    Ref<Sprite> m_Icon_Receive_Reward;
    Ref<World_Text> m_Value_Receive_Reward;

    void Create() override;

    /// From now on the player hears, wherever they are, when nothing can be saved, and when the world had to be taken from its
    /// last good copy. Each is told once.
    void Watch_World();

    void Play_Anim_Not_Enough_Coin();
    /// `then` runs when it has gone.
    void Play_Anim_Receive_Reward(const Picture* icon, int number, std::function<void()> then = {});
    void Play_Anim_Receive_Reward(const Picture* icon, const std::string& title, std::function<void()> then = {});
    void Play_Anim_Start_Pack(std::function<void()> then = {});

    CONTENT_FIELDS(Singleton, m_Anim_Not_Enough_Coin, m_Anim_Receive_Reward, m_Anim_Start_Pack, m_Anim_Not_Saved, m_Anim_From_Copy,
                   m_Icon_Receive_Reward, m_Value_Receive_Reward)

private:
    void Play(Node& notice, std::function<void()> then = {}, float stays = 1.6f);
    void Tell_Of_World();

    bool m_Has_Told_Not_Saved = false, m_Has_Told_From_Copy = false;
    Tween m_Tween_Notice, m_Tween_Watch;
};
