#include "game/characters/names/name_tag_controller.h"

#include "engine/content/library.h"
#include "engine/device/keyboard.h"
#include "engine/json/json.h"
#include "engine/screen/pointer.h"
#include "game/characters/names/ui_rename_character.h"
#include "game/saved/data_saved_object.h"
#include "game/screens/global_canvas.h"
#include "game/screens/language.h"
#include "game/screens/screen_builder.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Name_Tag_Controller)

std::string Get_Name_Of_Person(Type_Character type, Type_Skin_Player skin)
{
    auto built_in = Content::Looks().find("people");
    if (type == Type_Character::User) {
        if (std::string own = DataSaved_Object::Get_Name_Character(type, skin); !own.empty()) return own;
    } else if (built_in != Content::Looks().end() && !(*built_in)["people"].empty() && skin >= 0) {
        const Json& people = (*built_in)["people"];
        const Json& person = people[size_t(skin) % people.size()];
        if (person.contains("word")) return Word(person["word"].get<std::string>());
        if (std::string name = person.value("name", ""); !name.empty()) return name;
    }
    return "Marrow " + std::to_string(skin + 1);
}

Name_Tag_Controller& Name_Tag_Controller::New(Node& parent, Type_Character type, Type_Skin_Player skin, int order)
{
    auto& tag = Build_Screen<Name_Tag_Controller>("name_tag", parent, order);
    tag.Set_Data(type, skin);
    return tag;
}

void Name_Tag_Controller::Create()
{
    m_Pos_Line = m_Txt_Name_Player->Get_Node().Local_Position();
    m_Input_Field->Get_Node().Add<Text_Field>().m_Most_Letters = Most_Letters;
    auto& on_press = m_Obj_Btn_Edit->Get_Component<Press_Area>()->m_On_Press;
    on_press = [press = on_press](Vec2 pixel) {
        Expect_Keyboard();
        press(pixel);
    };
}

void Name_Tag_Controller::Set_Data(Type_Character type, Type_Skin_Player skin)
{
    m_Type_Character = type;
    m_Type_Skin_Player = skin;
    On_Ready_Update_UI();
}

void Name_Tag_Controller::On_Ready_Update_UI()
{
    std::string name = Get_Name_Of_Person(m_Type_Character, m_Type_Skin_Player);
    m_Txt_Name_Player->Set_Text(name);
    Get_Input_Field().Set_Text(name);
    bool is_special = m_Type_Skin_Player == Special;
    m_sprite_BG_special->Get_Node().Set_Active(is_special);
    m_BG->Get_Node().Set_Active(!is_special);
    Set_Active_Btn_Edit(m_Is_Editable, m_BG->Get_Color());
}

void Name_Tag_Controller::Save_Name(const std::string& name)
{
    DataSaved_Object::Set_Name_Character(m_Type_Character, m_Type_Skin_Player, name);
    On_Ready_Update_UI();
}

void Name_Tag_Controller::Set_Active_Btn_Edit(bool is_shown, Color background)
{
    m_Is_Editable = is_shown;
    Set_Active_Input_Name(false);
    m_BG->Set_Color(background);
    m_sprite_BG_special->Set_Color(background);
    Text_Look look = m_Txt_Name_Player->Get_Look();
    look.fill = m_Type_Skin_Player == Special ? m_Color_Name_Special_Show : is_shown ? m_Color_Name_Show : m_Color_Name_Hide;
    look.width = (is_shown ? m_Size_Delta_Txt_Show : m_Size_Delta_Txt_Hide).x / 100;
    m_Txt_Name_Player->Set_Look(look);
    m_Txt_Name_Player->Get_Node().Set_Local_Position(m_Pos_Line + (is_shown ? m_Pos_Txt_Show : m_Pos_Txt_Hide) / 100);
}

void Name_Tag_Controller::Set_Active_Input_Name(bool is_writing)
{
    m_Input_Field->Get_Node().Set_Active(is_writing);
    m_Txt_Name_Player->Get_Node().Set_Active(!is_writing);
    m_Obj_Btn_Edit->Set_Active(m_Is_Editable && !is_writing);
}

void Name_Tag_Controller::_Btn_Edit_OnClick()
{
    Play_Click_Sound();
    Global_Canvas::Instance->Screen<UI_Rename_Character>().Open_UI(*this, {});
}
