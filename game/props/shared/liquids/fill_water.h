#pragma once
#include "engine/draw/particles.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"
#include "game/saved/model_records.h"

class Water_Stream;

/// A vessel: what runs into it is seen to rise, in its colour, and somebody can drink it.
class Fill_Water : public Object_Companion
{
public:
    Ref<Sprite> m_Sprite_Water;  ///< what is in it, drawn full: all of it behind glass, else only its surface
    float m_Max_Height = 0.25f;  ///< how far a surface sinks until the vessel is empty
    float m_Speed_Fill = 0.4f;
    float m_Angle = 20, m_Speed = 50; ///< it tilts while somebody drinks
    Status_Food m_Status_Food_Default = Status_Food::Not_Cook; ///< Cooked: full
    bool m_Is_Full_Again = false; ///< whenever the room is entered
    bool is_Not_Eat = false;     ///< nobody drinks from it
    std::optional<float> m_Neck; ///< half as wide as it is where water runs in; else it is open above all that is in it

    CONTENT_FIELDS(Object_Companion, m_Sprite_Water, m_Max_Height, m_Speed_Fill, m_Angle, m_Speed, m_Status_Food_Default, m_Is_Full_Again,
                   is_Not_Eat)

    void Create() override;
    void Each_Remembered(Thing_Memory& memory) final
    {
        memory.Keep(m_Status);
        memory.Level_Of_Drink(m_Level);
    }
    void Set_Data(const Model_Key_Object&) override;

    virtual void On_Ready_Update_UI(); ///< as it is remembered
    virtual void Play_Anim_Empty_Sprite_Water(float seconds);
    virtual void Set_Status_Food(Status_Food status);
    virtual void Reset_Data_Empty() {} ///< it has run dry
    /// It counts as full from the first drop.
    virtual void Start_Fill_Water(Type_Water_Color color);
    virtual void Fade_Water() {} ///< paint is washed off
    virtual bool Check_Can_Fill_Water(Type_Water_Color) const { return true; }
    virtual void Stop_Fill_Water(); ///< the level stays where it is
    virtual void On_Full_Water();   ///< what still comes runs over

    bool Get_Is_Can_Eat() const override { return !is_Not_Eat && Get_Is_Full(); }
    bool Get_Is_Full() const { return m_Status.status == Status_Food::Cooked; }
    bool Check_Has_Water() const { return m_Height > 0.05f; }
    void End_Drop(Base_Object* holder) override; ///< beside a tap it slides right below it
    void Start_Drink() override;
    void Drink_Towards(Vec2 mouth); ///< from the player's hand
    void Stop_Drink();
    void Set_Is_Drinked();

    Rect Get_Opening() const; ///< what falls in here fills it, in its own space
    Vec2 Get_Rim() const;     ///< the middle of its upper edge, in the world
    Vec2 Get_Surface() const; ///< where the water stands now, in the world
    float Get_Seconds_To_Full() const { return std::abs(Get_Full_Height() - m_Height) / m_Speed_Fill; }
    void Show_Stream(Node* source, Color color); ///< from there into it; null: no more

protected:
    void Set_Height(float height);
    float m_Height = 0;
    Tween m_Tween_Fill_Water;

private:
    void Tip(float angle);
    Rect Get_Drawn() const;
    float Get_Full_Height() const;

    Model_Status_Food m_Status;
    float m_Level = 1; ///< of what is full
    Tween m_Tween_Below_Tap;
    Ref<Water_Stream> m_Stream;
    Ref<Particles> m_Running_Over;
    Color m_Stream_Color;
};
