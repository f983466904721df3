#pragma once
#include "engine/device/web_form.h"
#include "engine/screen/text_field.h"
#include "game/core/people_types.h"
#include "game/screens/base_ui.h"

/// For those who design characters: sends the look of whoever stands before the mirror, with a name, to the form where
/// designs are collected. Players don't see its button.
class UI_Upload_Character : public Base_UI
{
public:
    std::string BASE_URL;               ///< of that form; without one nothing can be sent
    std::vector<std::string> m_Entries; ///< what the form calls its seventeen questions; else they have the names of the fields
    Ref<Node> m_Obj_Btn_Upload, m_Obj_Btn_Close, m_Layout_Name;
    Ref<World_Text> m_Txt_Status_Send, m_Input_Name;

    void Create() override;
    void OnReadyOpenUI() override;
    void _Btn_Save_OnClick();

    /// One answer to each question, in their order.
    static Form_Fields Get_Model_Upload_Character(const std::string& name, Type_Skin_Player skin);

    CONTENT_FIELDS(Base_UI, BASE_URL, m_Entries, m_Obj_Btn_Upload, m_Obj_Btn_Close, m_Layout_Name, m_Txt_Status_Send, m_Input_Name)
    CONTENT_OPERATIONS(UI_Upload_Character, Base_UI, _Btn_Save_OnClick)

private:
    Text_Field& Get_Name() const { return *m_Input_Name->Get_Component<Text_Field>(); }
};
