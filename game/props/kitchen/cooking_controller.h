#pragma once
#include "engine/draw/particles.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// Cooks all food in and on something hot, pans included.
class Cooking_Controller : public Object_Companion
{
public:
    std::string m_Effect = "Steam"; ///< rises from what is on it

    CONTENT_FIELDS(Object_Companion, m_Effect)

    void Start_Cooking();
    void Stop_Cooking();
    bool Get_Is_Hot() const { return m_Is_Hot; }
    void Child_Lifted(Base_Object& child) override;
    void Disable() override { m_Tween_Cook.Kill(); }

private:
    void Show_Steam(const Base_Object* lifted = nullptr);
    bool m_Is_Hot = false;
    std::vector<Ref<Particles>> m_All_FX;
    Tween m_Tween_Cook;
};
