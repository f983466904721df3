#pragma once
#include "engine/time/tween.h"
#include "game/props/shared/liquids/shower_controller.h"
#include "game/props/shared/machines/btn_maker.h"

/// A bathtub: its water rises under the shower and runs off at a press on its button. It is as full as it was left; at
/// first a room's own tub is full, one that the player puts up is empty.
class Bathtub_Controller : public Button_Machine
{
public:
    std::vector<Ref<Node>> m_Obj_Water; ///< drawn full: the water, and the mask that shows who is above it
    float m_Depth = 0.34f;              ///< how far they sink until it is empty
    float m_Speed = 0.25f;
    Ref<Base_Object> m_Shower_Controller; ///< none: its own tap
    std::string m_Effect = "Steam"; ///< while warm water comes
    Mark m_Pos_Effect;

    CONTENT_FIELDS(Button_Machine, m_Obj_Water, m_Depth, m_Speed, m_Shower_Controller, m_Effect, m_Pos_Effect)
    REMEMBERED_FIELDS(m_Level)

    void Create() override;
    void First_Frame() override;
    void Set_Data(const Model_Key_Object& key) override;
    void Disable() override;

    void Start_Fill_Up_Water();
    void Start_Fill_Down_Water();
    void Stop_Fill_Down_Water(); ///< it stays where it is, and is remembered
    bool Get_Has_Water() const { return m_Level > 0; }
    float Get_Level() const { return m_Level; } ///< 0 is empty, 1 full
    void Put_Behind_Curtain(Particles& effect) const; ///< and before whoever is in it
    void On_Button_OnClick(Type_Button_Maker) override { Start_Fill_Down_Water(); }
    void Child_Landed(Base_Object&) override;

    std::function<void(float level)> m_On_Level; ///< for what shows it

private:
    void Move_To(float level);
    void Set_Level(float level);

    float m_Level = 1;
    Tween m_Tween_Move_Y;
    Ref<Particles> m_Steam;
};

/// Shows how full a tub is, beside it.
class Bathtub_Level : public Object_Companion
{
public:
    Ref<Base_Object> m_Bathtub;
    Ref<Node> m_Icon_Water;                ///< drawn full
    float m_Local_Pos_Y_Water_Close = -1;  ///< where it is when the tub is empty

    CONTENT_FIELDS(Object_Companion, m_Bathtub, m_Icon_Water, m_Local_Pos_Y_Water_Close)

    void First_Frame() override;
};
