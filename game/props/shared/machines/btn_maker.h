#pragma once
#include "game/objects/taps/base_click.h"

NAMED_ENUM(Type_Button_Maker, Start_Maker, Next_Vo_Banh, Prev_Vo_Banh, Next_Nhan_Banh, Prev_Nhan_Banh)

class Btn_Maker;

/// Something that is driven by buttons: a bathtub, a cake machine.
class Button_Machine : public Object_Companion
{
public:
    virtual void On_Button_OnClick(Type_Button_Maker button) = 0;
    virtual bool Is_Running() const { return false; } ///< its buttons rest meanwhile
    bool Get_Is_Locked_By_Ads() const;                ///< they click, and that is all
    void Add_Button(Btn_Maker& button) { m_Buttons.push_back(button); }
    void Add_Picture_Of_Rest(Base_Object& button); ///< the group "disabled" of its drawing, if it has one

protected:
    void Show_Button(Type_Button_Maker type, Status_Object status); ///< such as lit
    void Show_Rest(bool is_resting);                                ///< of its buttons, while it runs

private:
    std::vector<Ref<Btn_Maker>> m_Buttons;
    std::vector<Ref<Node>> m_Pictures_Of_Rest;
};

/// A button of a machine.
class Btn_Maker : public Base_Click
{
public:
    Ref<Base_Object> m_Machine;
    Type_Button_Maker m_Type_Button_Maker = Type_Button_Maker::Start_Maker;
    std::string m_Sound_Click = "Button_Click";

    CONTENT_FIELDS(Base_Click, m_Machine, m_Type_Button_Maker, m_Sound_Click)

    void First_Frame() override;
    void On_Item_Click() override;
};
