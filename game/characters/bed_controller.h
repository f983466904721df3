#pragma once
#include "engine/draw/particles.h"
#include "game/objects/holders/special_object_holder.h"

/// A bed for one. Its places are for small, medium and tall people, who all lie the same way round.
class Bed_Controller : public Base_Object_Holder_Special_Object
{
public:
    Bed_Controller() { m_Type_Anim_Character = Type_Anim_Character::Lie; }
    Mark m_Pos_Dream; ///< from there it is seen that somebody sleeps; none: it isn't

    CONTENT_FIELDS(Base_Object_Holder_Special_Object, m_Pos_Dream)

    Type_Direction Get_Type_Direction() const; ///< of a sleeper; the other way round in a bed that was turned round
    void First_Frame() override;
    std::optional<Vec2> Get_Pos_Auto_Move(Vec2 point, const Base_Object* arriving = nullptr) const override;
    void Check_Auto_Move_Done(Base_Object& child) override;
    void Check_After_Child_Created(Base_Object& child) override;
    void Check_On_Mouse_Drag(Base_Object& child) override;

private:
    void Fall_Asleep(const Base_Object& child);
    void Clear_Pillow();
    Ref<Particles> m_Sleep_Effect;
};
