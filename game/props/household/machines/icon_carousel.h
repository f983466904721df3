#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

/// The small pictures on a machine among which the player chooses: the one in the middle is meant.
class Icon_Carousel : public Object_Companion
{
public:
    std::vector<Ref<Sprite>> m_Icons;               ///< side by side, drawn anywhere
    std::vector<std::string> m_All_Data_Icon_Slide; ///< a drawing and its group: "hair_salon/hairstyles man_2"
    Mark m_Pos_Left, m_Pos_Right;                   ///< between these they are seen
    float m_Scale_Small = 0.7f, m_Scale_Center = 0.86f, m_Time_Slide = 0.3f;
    std::string m_Sound_Click;

    void Read_Fields(Field_Reader& reader) override;
    void Create() override { Show(0); }

    /// One step, also from the last to the first. False while it slides; `then` runs when it has arrived.
    bool Start_Moving(bool is_Move_Right, std::function<void()> then);
    int Get_Curr_Index_Item() const;

private:
    void Show(float middle);

    std::vector<const Picture*> m_Pictures;
    int m_Middle = 0; ///< counts on beyond the ends of the list
    Tween m_Tween_Slide;
};
