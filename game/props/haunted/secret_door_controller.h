#pragma once
#include "game/objects/taps/light_on_click.h"

#include <set>

/// A pedestal with the shadow of the statue that belongs there.
class SecretDoorBaseStatue : public Object_Companion
{
public:
    Ref<Node> statueShadow, obj_Correct; ///< until the door is open, and afterwards

    CONTENT_FIELDS(Object_Companion, statueShadow, obj_Correct)

    Base_Object* Get_Statue() const; ///< the only thing on it
    void ShowShadow(bool is_shown);

    void Contents_Changed() override;
};

/// A wall before a hidden room. A candle burns for each statue that is in its place; once all do, the wall opens for ever.
class Secret_Door_Controller : public Object_Companion
{
public:
    std::vector<Ref<SecretDoorBaseStatue>> baseStatueTypes;
    std::vector<Kind> requireTiles; ///< what each of them wants
    std::optional<Kind> candles;    ///< one over each, from left to right
    Ref<Light_OnClick> secretRoomLight;
    Mark coin;

    CONTENT_FIELDS(Object_Companion, baseStatueTypes, requireTiles, candles, secretRoomLight, coin)

    void First_Frame() override;
    void CheckSecretDoor();

private:
    void Set_Candle(size_t base, bool is_lit);
    void UnlockSecretRoom();
    void Hide_Room();
    void Open_Wall();

    std::vector<Ref<Light_OnClick>> m_Candles;
    std::vector<Ref<Node>> m_Hidden;                ///< all that stands behind the shut wall
    std::vector<Ref<Base_Object>> m_Hidden_Floors;  ///< what takes things there
    std::set<size_t> m_Told; ///< whose candles were lit in this visit
    bool m_Is_Opening = false;
};
