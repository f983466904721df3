#pragma once
#include "engine/shape/outline.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// What runs out of a tap or a bottle, beside its outline.
class WaterInfo : public Component
{
public:
    Type_Water_Color waterColor = Type_Water_Color::White;
};

/// A vessel: it fills under running water and can be drunk from.
class Fill_Water : public Object_Companion
{
public:
    Ref<Sprite> m_Sprite_Water;  ///< the surface of what is in it, drawn full
    float m_Max_Height = 0.25f;  ///< how far it sinks until the vessel is empty
    float m_Speed_Fill = 10;
    float m_Angle = 20, m_Speed = 50; ///< it tilts while somebody drinks
    Status_Food m_Status_Food_Default = Status_Food::Not_Cook; ///< Cooked: full
    bool is_Not_Eat = false;     ///< nobody drinks from it

    CONTENT_FIELDS(Object_Companion, m_Sprite_Water, m_Max_Height, m_Speed_Fill, m_Angle, m_Speed, m_Status_Food_Default, is_Not_Eat)

    void Create() override;
    void Set_Data(const Model_Key_Object&) override { On_Ready_Update_UI(); }
    void On_Ready_Update_UI();

    bool Get_Is_Can_Eat() const override { return !is_Not_Eat && Get_Is_Full(); }
    void Start_Fill_Water(Type_Water_Color color);
    void Stop_Fill_Water() { m_Tween_Fill_Water.Kill(); } ///< the level stays where it is
    void Start_Drink() override;
    void Stop_Drink();
    void Set_Is_Drinked();

private:
    bool Get_Is_Full() const;
    void Set_Status_Food(Status_Food status);
    void Set_Height(float height);

    float m_Height = 0;
    Tween m_Tween_Fill_Water;
};
