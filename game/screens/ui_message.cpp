#include "game/screens/ui_message.h"

#include "game/screens/language.h"

REGISTER_COMPONENT(UI_Message)

void UI_Message::Open_UI(const std::string& word, std::function<void()> on_close)
{
    m_Text->Set_Text(Word(word));
    Open_UI(std::move(on_close));
}
