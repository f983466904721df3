#pragma once
#include "engine/time/tween.h"

/// On screens and things that go with a banner: it asks for one, and once more for one that couldn't come yet.
class CheckShowBanner : public Component
{
public:
    void Enable() override;
    void Disable() override { m_Retry.Kill(); }

private:
    void Retry_Show_Banner();
    Tween m_Retry;
};
