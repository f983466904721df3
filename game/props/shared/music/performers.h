#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// A place where people act by themselves for as long as they stand there.
class Performers : public Object_Companion
{
public:
    void Create() override;
    static void All_Perform();

    void Contents_Changed() override;

protected:
    virtual void Perform() = 0;
    static void Play(Base_Object& person, Type_Anim_Character anim); ///< goes on with what it does already

private:
    Tween m_Tween_Delay;
};

/// Something that comes alive while somebody stands on it.
class Autoplay_Anim_Object : public Performers
{
public:
    Type_Anim_Character m_Type_Anim_Character = Type_Anim_Character::Dance1;
    Ref<Node> m_Rig; ///< seen only then

    CONTENT_FIELDS(Performers, m_Type_Anim_Character, m_Rig)

protected:
    void Perform() override;
};
