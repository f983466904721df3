#pragma once
#include "engine/draw/sprite.h"
#include "game/props/shared/machines/maker_machine.h"

/// Its windows show a toy and a colour, arrows change them, and the start button makes it. The colour is the toy's variant.
class Toy_Machine_Manager : public Maker_Machine
{
public:
    std::vector<Ref<Node>> m_Sprite_Color, m_Sprite_Toy; ///< in the windows, one of each at a time
    std::vector<Kind> m_List_Key_Spawner;                ///< the toys, in that order
    Ref<Base_Click> Door_May_Lam_Do_Choi;                ///< the lid: it shuts before anything runs

    CONTENT_FIELDS(Maker_Machine, m_Sprite_Color, m_Sprite_Toy, m_List_Key_Spawner, Door_May_Lam_Do_Choi)
    REMEMBERED_FIELDS(m_Chosen)

    Role_List Get_Roles_Of_Class() const override { return {Type_Base_Object::Has_Click}; }
    void Set_Data(const Model_Key_Object& key) override;
    void On_Button_OnClick(Type_Button_Maker button) override;
    void On_Item_Click() override;

protected:
    void Made(Base_Object* toy) override;

private:
    void Start_Pick_Toy();
    void Choose(int colour, int toy, const char* clip);
    void Show_Choice();

    int Get_Colour() const { return m_Chosen % int(m_Sprite_Color.size()); }
    int Get_Toy() const { return m_Chosen / int(m_Sprite_Color.size()); }

    int m_Chosen = 0; ///< of all toys in all colours, the first toy's first
    Tween m_Tween_Scale_Y;
};

/// Beside such a toy: paints it in its colour.
class Update_Sprite_Toy_Mall_F2 : public Object_Companion
{
public:
    Ref<Sprite> m_Sprite_Fill_Color;

    CONTENT_FIELDS(Object_Companion, m_Sprite_Fill_Color)

    void Set_Data(const Model_Key_Object& key) override;
};
