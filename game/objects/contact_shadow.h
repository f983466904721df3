#pragma once
#include "game/objects/base_object.h"

/// Darkens the floor under a thing that stands on it: without it the thing would seem to float. It lies on the thing's
/// wrapper, behind all that stands on floors, and is looked at again whenever the wrapper moves.
class Contact_Shadow : public Renderable
{
public:
    /// `outline` is the thing's, around its foot; what doesn't reach down to its foot has no shadow.
    static void Add(Base_Object& object, const Polygon& outline);

    void Draw(Quads& quads) const override;

private:
    bool Is_On_Floor() const;

    Ref<Base_Object> m_Object;
    const Picture* m_Picture = nullptr;
    float m_Left = 0, m_Right = 0; ///< of what touches the floor
};
