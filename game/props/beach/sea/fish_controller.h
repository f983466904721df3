#pragma once
#include "engine/time/tween.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// Swims from one place of the sea to another, wherever it likes; on land it lies there and flaps.
class Fish_Controller : public Drag_Drop_Check_Object
{
public:
    float m_Speed = 1;

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Speed)

    void Init_Create_Data() override;
    void End_Drop(Base_Object* holder) override;
    void Dropped_Onto(Base_Object* holder) override { End_Drop(holder); } ///< such as a hand
    void Disable() override { Stop(); }
    void Start_Swim(); ///< it is in the water

protected:
    void Play_Holding_Event() override { Stop(); }
    void Play_Drop_Event() override;

private:
    bool Get_Is_In_Sea() const;
    void Swim_On();
    void Play_On_Land();
    void Rest(Status_Object looks, const std::string& clip);
    void Stop();

    Tween m_Tween_Delay, m_Tween_Rotate, m_Tween_Swimming;
};
