#pragma once
#include "engine/draw/sprite.h"
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/props/shared/liquids/fill_water.h"

/// The paint on a shape: it rises from the foot, and stays until it is washed off.
class Fill_Water_Shape_Paint : public Fill_Water
{
public:
    Fill_Water_Shape_Paint()
    {
        is_Not_Eat = true;
        m_Speed_Fill = 1.8f;
    }
    CONTENT_FIELDS(Fill_Water)

    void Fade_Water() override;
    void Stop_Fill_Water() override {}
};

/// A shape that brushes paint.
class Painting_Object : public Object_Companion
{
public:
    CONTENT_FIELDS(Object_Companion)

    void Paint(Color color);
};

/// A brush. Held to the colour that is chosen at the board it takes it, held to a shape it gives it.
class Painting_Tool : public Drag_Drop_Check_Object
{
public:
    Mark m_Pain_Anchor;      ///< its tip
    Ref<Sprite> m_Sprite_Tip; ///< is seen in its colour

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Pain_Anchor, m_Sprite_Tip)
    REMEMBERED_FIELDS(m_Color)

    void Create() override;
    void Set_Data(const Model_Key_Object&) override { Show_Color(); }

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override;

private:
    void Show_Color() { m_Sprite_Tip->Set_Color(m_Color); }
    void Set_Color(Color color);
    void Loop_Check_Scan();
    void Take_Color();
    void Give_Color(Painting_Object& shape);
    void Splash();
    void Play_Panting_Anim();
    void Kill_Shake();

    Color m_Color; ///< white: clean
    std::vector<Ref<Painting_Object>> m_Painting_Objects; ///< of the room, while it is held
    Tween m_Tween_Loop_Check_Scan, m_Tween_Paint, m_Tween_Painting;
};
