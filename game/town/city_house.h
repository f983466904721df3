#pragma once
#include "engine/shape/outline.h"
#include "engine/time/tween.h"
#include "game/core/place_types.h"

/// A place on the town map. It bobs now and then, and a tap enters it.
class CityHouseBase : public Component
{
public:
    static constexpr Outline_Layers Tap_Layer = 1u << 20;

    Type_House_In_Town typeHouse = Type_House_In_Town::None;
    std::vector<Type_Floor> m_Type_Floor; ///< the floors that this door leads to; none: whichever was left last
    Ref<Node> m_House;                    ///< what bobs
    Ref<Node> m_Label_New;                ///< until it is entered for the first time

    /// Told of every tap that enters: the place and its floor.
    /// Answers false when there is nothing behind that door yet.
    static inline std::function<bool(Type_House_In_Town, Type_Floor)> OnClickHouse;

    void First_Frame() override;
    void OnClickHouseButton();

private:
    void Show_Label();
    void PlayIdleAnimation();
};
