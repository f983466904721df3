#pragma once
#include "engine/draw/particles.h"
#include "engine/sound/sound_source.h"
#include "engine/time/tween.h"
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/props/shared/liquids/water_source.h"

/// Only the pictures of a thing turn, about a point: it stays where it is held, and what falls from it falls straight down.
void Tilt_Pictures(Node& thing, Vec2 hinge, float angle);

/// Pours in the player's hand: a bottle of bubble bath all the time, a jug or whatever else people drink from only above
/// another vessel, and only what is in it.
class Bottle_Controller : public Drag_Drop_Check_Object
{
public:
    float m_Angle = 20, m_Speed = 50;            ///< how far it tilts, and degrees a second
    Mark m_Pos_Water;                            ///< where it comes out
    float m_Length = 1.8f;                       ///< how deep it falls
    Ref<Outline> m_Collider;                     ///< what it reaches; else what is below m_Pos_Water
    Type_Interact m_Type_Interact = Type_Interact::Fill_Color;
    std::optional<Color> m_Color_Source;         ///< else the colour of what is in it
    std::string m_Name_Sound = "Pour";
    std::string m_Water_FX_Parent = "Bottle_Pour"; ///< seen while it pours all the time
    bool m_Is_Need_Update_Sprite = false;        ///< its picture "on" while it is held

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Angle, m_Speed, m_Pos_Water, m_Length, m_Collider, m_Type_Interact, m_Color_Source,
                   m_Name_Sound, m_Water_FX_Parent, m_Is_Need_Update_Sprite)

    void Create() override;
    void Set_Data(const Model_Key_Object&) override { Check_Update_Sprite(false); }
    void Disable() override;

    bool Start_Pour(const Base_Object& vessel); ///< false when it doesn't
    void Stop_Pour(const Base_Object& vessel); ///< unless it pours into another one by now
    virtual void Stop_Pour();

protected:
    bool m_Is_Chemical = false;
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;

private:
    bool Get_Pours_Always() const;
    void Play_Anim_Rotation(float angle);
    void Play_Effect(bool is_on);
    void Check_Update_Sprite(bool is_held);
    Vec2 Get_Mouth() const; ///< from its foot, while it stands upright

    bool m_Is_Holding = false;
    float m_Tilt = 0;
    Ref<const Base_Object> m_Vessel; ///< into which it pours
    Ref<Node> m_Source;
    Ref<Particles> m_Water_FX;
    Sound_Source m_AudioSource;
    Tween m_Delay_Tween, m_Tween_Rotation;
};
