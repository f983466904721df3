#include "game/dressing/own_people/ui_upload_character.h"

#include "game/dressing/room/ui_room_makeup.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(UI_Upload_Character)
REGISTER_SCREEN(UI_Upload_Character, "upload_person", 90)

void UI_Upload_Character::Create() { m_Input_Name->Get_Node().Add<Text_Field>(); }

void UI_Upload_Character::OnReadyOpenUI()
{
    m_Txt_Status_Send->Get_Node().Set_Active(false);
    m_Obj_Btn_Upload->Set_Active(true);
    m_Obj_Btn_Close->Set_Active(true);
    Get_Name().Select();
}

Form_Fields UI_Upload_Character::Get_Model_Upload_Character(const std::string& name, Type_Skin_Player skin)
{
    using Look = Model_Data_Skin_Character;
    static constexpr std::pair<const char*, int Look::*> parts[] = {{"Type_Body", &Look::m_Type_Body},
                                                                    {"Id_Color_Skin", &Look::m_Color_Skin},
                                                                    {"Type_Eye", &Look::m_Type_Eye},
                                                                    {"Type_Mouth", &Look::m_Type_Mouth},
                                                                    {"Type_Eyebrow", &Look::m_Type_Eyebrow},
                                                                    {"Type_Cheek", &Look::m_Type_Cheek},
                                                                    {"Type_Hair", &Look::m_Type_Hair},
                                                                    {"Type_Hair_After", &Look::m_Type_Hair_After},
                                                                    {"Type_Hat", &Look::m_Type_Hat},
                                                                    {"Type_Shirt", &Look::m_Type_Shirt},
                                                                    {"Type_Pant", &Look::m_Type_Pant},
                                                                    {"Type_Jacket", &Look::m_Type_Jacket},
                                                                    {"Type_Dress", &Look::m_Type_Dress},
                                                                    {"Type_Shoe", &Look::m_Type_Shoe},
                                                                    {"Type_Accessory", &Look::m_Type_Accessory}};
    const Look look = DataSaved_Skin_Character::Get_Full_Data_Skin_Character(Type_Character::User, skin);
    Form_Fields fields{{"Name_Character", name}, {"Is_Main_Character", "0"}};
    for (auto [question, part] : parts) fields.emplace_back(question, std::to_string(look.*part));
    return fields;
}

void UI_Upload_Character::_Btn_Save_OnClick()
{
    Play_Click_Sound();
    const std::string name = Get_Name().Get_Text();
    if (name.empty()) {
        Shake(*m_Layout_Name, {0.15f, 0.15f}, 1);
        return;
    }
    auto show = [this](const std::string& text, bool is_done) {
        m_Txt_Status_Send->Get_Node().Set_Active(true);
        m_Txt_Status_Send->Set_Text(text);
        m_Obj_Btn_Close->Set_Active(is_done);
    };
    show("Uploading...", false);
    m_Obj_Btn_Upload->Set_Active(false);
    auto& room = Global_Canvas::Instance->Screen<UI_Room_Makeup>();
    Form_Fields fields = Get_Model_Upload_Character(name, room.Get_Curr_Type_Skin_Player());
    for (size_t i = 0; i < fields.size(); ++i) fields[i].first = "entry." + (i < m_Entries.size() ? m_Entries[i] : fields[i].first);
    Send_Web_Form(BASE_URL, fields, [self = Ref<UI_Upload_Character>(this), show](bool success) {
        if (self) show(success ? "Upload Success" : "Upload Fail", true);
    });
}
