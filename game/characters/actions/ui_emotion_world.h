#pragma once
#include "game/characters/actions/item_emotion_world.h"
#include "game/screens/base_ui.h"

class Character_Object_Anim_World;

/// Over somebody's head: a button that fans out a ring of all that they can do now.
class UI_Emotion_World : public Base_UI
{
public:
    Ref<Node> m_Obj_Btn_Main_Action, m_Icon_Main_Action, m_Anim_Start, m_Layout_Emotions;
    Mark m_Pos_Top;

    void Set_Owner(Character_Object_Anim_World& owner);
    static Rect Get_Clear_View(); ///< what of the room is seen, but for what lies under a camera hole or round corner
    float Get_Pos_Top_Check() const { return m_Pos_Top.Position().y - Get_Node().Position().y; }
    /// Shows the actions of the owner's group.
    void Update_Data_Layout();
    void OnReadyOpenUI() override; ///< only the main button
    void _Btn_Main_Action_OnClick();
    void _Btn_Close_UI_OnClick();
    void On_Item_Next_Prev_OnClick(Type_Button_Emotion_Word type);
    void Set_Curr_Anim(Type_Anim_World action);
    void Play_Anim_Close_UI(); ///< the ring folds up first

    CONTENT_FIELDS(Base_UI, m_Obj_Btn_Main_Action, m_Icon_Main_Action, m_Anim_Start, m_Layout_Emotions, m_Pos_Top)
    CONTENT_OPERATIONS(UI_Emotion_World, Base_UI, _Btn_Main_Action_OnClick, _Btn_Close_UI_OnClick)

private:
    void Scale_Ring(float to, std::function<void()> then = {});
    void Keep_On_Screen(const std::vector<float>& angles); ///< of the buttons in the ring

    Ref<Character_Object_Anim_World> m_Base_Object_Anim_World;
    std::vector<Ref<Item_Emotion_World>> m_All_Item_Emotion_Worlds;
    Type_Anim_World m_Curr_Anim = Type_Anim_World::None;
    Tween m_Tween_Scale_Layout;
};
