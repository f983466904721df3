#pragma once
#include "game/core/model_key_object.h"
#include "game/core/singleton.h"

/// In rooms whose things hide coins: whoever touches such a thing is paid. Without one nothing hides any.
class Coin_Spawner : public Singleton<Coin_Spawner>
{
public:
    virtual void Check_Coin_In_Object(const Model_Key_Object& touched, Vec2 place) = 0;
};
