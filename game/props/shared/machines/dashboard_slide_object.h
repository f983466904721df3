#pragma once
#include "engine/draw/sprite.h"
#include "game/props/shared/machines/btn_maker.h"

/// The small pictures on a machine among which the player chooses: the one in the middle is meant.
class Dashboard_Slide_Object : public Object_Companion
{
public:
    Ref<Base_Object> m_Machine;                     ///< else what it is on; while that runs the choice stays
    std::vector<Ref<Sprite>> m_Icons;               ///< side by side, drawn anywhere
    std::vector<std::string> m_All_Data_Icon_Slide; ///< a drawing and its group: "hair_salon/hairstyles man_2"
    int m_Curr_Index_Item = 1;                      ///< chosen at first
    Mark m_Pos_Left, m_Pos_Right;                   ///< between these they are seen
    float m_Scale_Small = 0.7f, m_Scale_Center = 0.86f, m_Time_Slide = 0.3f;

    REMEMBERED_FIELDS(m_Curr_Index_Item)

    void Read_Fields(Field_Reader& reader) override;
    void Create() override;
    void Set_Data(const Model_Key_Object& key) override;

    /// One step, also from the last to the first. False when it can't now; `then` runs when it has arrived.
    bool Start_Moving(bool is_move_right, std::function<void()> then = {});
    int Get_Curr_Index_Item() const { return m_Curr_Index_Item; }
    Button_Machine* Get_Machine() const;

private:
    void Show(float middle);

    std::vector<const Picture*> m_Pictures;
    Tween m_Tween_Slide;
};

/// One of its arrows, lit while the pictures slide.
class Btn_Slide_Object : public Base_Click
{
public:
    Btn_Slide_Object() { m_Status_Object_Default = Status_Object::Off; }
    bool is_Btn_Left = false;
    Ref<Dashboard_Slide_Object> m_Dashboard_Slide_Object;

    CONTENT_FIELDS(Base_Click, is_Btn_Left, m_Dashboard_Slide_Object)

    void First_Frame() override;
    void On_Item_Click() override;
};
