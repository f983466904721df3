#pragma once
#include "engine/shape/outline.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"

class Sprinkler_Controller;

/// A flower bed. A bag of seeds held above it plants something, and while it is watered that grows a step a second. Full
/// grown it is a thing of its own, which can be taken away.
class Plant_Tree_Controller : public Object_Companion
{
public:
    Ref<Outline> m_Collider;                      ///< where tools reach it
    Mark m_Pos_Plant;                             ///< where the plant stands
    std::string m_Art = "any/growing_flower";     ///< its drawing, with the pictures step_0, step_1 ...
    std::optional<Kind> m_Key_Tree_Full_Grown;    ///< what it becomes

    CONTENT_FIELDS(Object_Companion, m_Collider, m_Pos_Plant, m_Art, m_Key_Tree_Full_Grown)
    REMEMBERED_FIELDS(m_Step)

    void Create() override;
    void Set_Data(const Model_Key_Object&) override;
    void First_Frame() override;

    bool Check_Can_Interact(const Base_Object& tool) const;
    void Interact_With_Object(Base_Object& tool);
    void Stop_Interact(Base_Object& tool);
    void On_Move_Tree_Done(); ///< the grown plant was taken away

private:
    int Get_Step() const { return int(m_Step); }
    void Set_Step(Step_Plant_Tree step);
    void On_Ready_Update_UI();
    void Grow_Up_Tree();
    void Loop_Grow_Up_Tree();
    void Create_Tile_Tree();

    Step_Plant_Tree m_Step = Step_Plant_Tree::None;
    Ref<Sprite> m_Sprite_Plant;
    std::vector<const Picture*> m_Pictures;
    Ref<Base_Object> m_Grown;
    Tween m_Tween_Grow_Up;
};
