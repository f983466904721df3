#pragma once
#include "engine/draw/particles.h"
#include "engine/rig/clip_player.h"
#include "engine/sound/sound_source.h"
#include "game/objects/object_companion.h"

NAMED_ENUM(Type_Bottle_Color, None, Blue, Green, Purple, Red, Yellow)

/// Beside a potion: the colour of its ghost.
class Bottle_Color : public Object_Companion
{
public:
    Type_Bottle_Color m_Color_Bottle = Type_Bottle_Color::None;

    CONTENT_FIELDS(Object_Companion, m_Color_Bottle)
};

/// A pot that takes potions and nothing else. Each raises a ghost of its colour, which stays until the next one.
class MeltPotController : public Object_Companion
{
public:
    std::string smokeFX, mainSmokeFX; ///< a puff in the potion's colour; what always rises
    Mark m_Pos_Smoke, m_Pos_Drop;
    Color blueColor, greenColor, purpleColor, redColor, yellowColor;

    CONTENT_FIELDS(Object_Companion, smokeFX, mainSmokeFX, m_Pos_Smoke, m_Pos_Drop, blueColor, greenColor, purpleColor, redColor,
                   yellowColor)

    void First_Frame() override;
    void ShowEffect(Type_Bottle_Color color);

    std::optional<bool> Check_Is_Allow_Drag_Drop(const Base_Object& object) const override;
    bool Child_Dropped(Base_Object& child) override;
    void Init_Create_Data() override; ///< the last visit ended while a potion flew in

private:
    void SolveBottle(Base_Object& bottle);

    Ref<Particles> m_Main_Smoke;
    Sound_Source m_Audio_Source;
    Tween m_Tween_Pour, m_Show_Idle_Anim_Tween;
};
