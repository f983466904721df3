#pragma once
#include "engine/content/fields.h"
#include "engine/draw/sprite.h"
#include "engine/screen/text_field.h"
#include "engine/time/tween.h"
#include "game/core/people_types.h"

/// What the player called them, else the name that they came with.
std::string Get_Name_Of_Person(Type_Character type, Type_Skin_Player skin);

/// A small sign with somebody's name. In the row of the player's own people it has a pencil: then it flies into the
/// dialog in which it is written on, and back.
class Name_Tag_Controller : public Component
{
public:
    static constexpr size_t Most_Letters = 12;
    static constexpr Type_Skin_Player Special = 61; ///< has a golden sign

    Ref<Sprite> m_BG, m_sprite_BG_special;
    Ref<World_Text> m_Txt_Name_Player, m_Input_Field;
    Ref<Node> m_Obj_Btn_Edit;
    Color m_Color_Name_Hide, m_Color_Name_Show, m_Color_Name_Special_Show; ///< without and with the pencil
    Vec2 m_Pos_Txt_Hide, m_Pos_Txt_Show, m_Size_Delta_Txt_Hide, m_Size_Delta_Txt_Show;

    /// A new one for that person, at the parent's own place. `order` is that among what the parent shows.
    static Name_Tag_Controller& New(Node& parent, Type_Character type, Type_Skin_Player skin, int order);

    void Create() override;
    void Set_Data(Type_Character type, Type_Skin_Player skin);
    void On_Ready_Update_UI(); ///< the name may have changed
    void Save_Name(const std::string& name);
    void Set_Active_Btn_Edit(bool is_shown, Color background);
    void Set_Active_Input_Name(bool is_writing);
    Text_Field& Get_Input_Field() const { return *m_Input_Field->Get_Component<Text_Field>(); }

    void _Btn_Edit_OnClick();

    CONTENT_FIELDS(Component, m_BG, m_sprite_BG_special, m_Txt_Name_Player, m_Input_Field, m_Obj_Btn_Edit, m_Color_Name_Hide,
                   m_Color_Name_Show, m_Color_Name_Special_Show, m_Pos_Txt_Hide, m_Pos_Txt_Show, m_Size_Delta_Txt_Hide,
                   m_Size_Delta_Txt_Show)
    CONTENT_OPERATIONS(Name_Tag_Controller, Component, _Btn_Edit_OnClick)

private:
    Type_Character m_Type_Character = Type_Character::Default;
    Type_Skin_Player m_Type_Skin_Player = 0;
    bool m_Is_Editable = false;
    Vec2 m_Pos_Line; ///< where the letters stand, without the shifts
};
