#pragma once
#include "engine/draw/sprite.h"
#include "game/core/people_types.h"

class Tile_Character;

/// A feeling on its way: it hangs at the finger, and whoever it touches feels so.
class Tile_Emotion_Drag : public Component
{
public:
    static void Start(Type_Anim_Character emotion, const Picture& face);
    /// The face of a feeling, among drawn ones that have the names of feelings.
    static const Picture* Get_Sprite(Node& faces, Type_Anim_Character emotion);

    void Frame() override;

private:
    void Touch_Character(Tile_Character& character) const;

    Type_Anim_Character m_Type_Anim_Character = Type_Anim_Character::Happy;
    const Picture* m_Sprite_Icon = nullptr;
    Ref<Tile_Character> m_Touched;
    bool m_Is_Let_Go = false;
};
