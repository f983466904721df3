#include "engine/screen/text_field.h"

#include "engine/device/text_input.h"
#include "engine/draw/glyphs.h"

static bool Is_Inside_Letter(char byte) { return (byte & 0xC0) == 0x80; }

static void Erase_Last_Letter(std::string& text)
{
    while (!text.empty() && Is_Inside_Letter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

void Text_Field::Set_Text(const std::string& text)
{
    std::string known;
    size_t letters = 0;
    for (std::string_view rest = text; !rest.empty() && letters < m_Most_Letters;) {
        const std::string_view from = rest;
        const char32_t letter = Take_Letter(rest);
        if (letter < 32 || letter == 127 || !Has_Glyph(letter)) continue;
        known += from.substr(0, from.size() - rest.size());
        ++letters;
    }
    m_Text = std::move(known);
    Show();
}

void Text_Field::Show() { Get_Component<World_Text>()->Set_Text(m_Text + (m_Has_Cursor ? "|" : "")); }

void Text_Field::Blink()
{
    m_Has_Cursor = !m_Has_Cursor;
    Show();
}

void Text_Field::Select()
{
    if (std::exchange(m_Is_Selected, true)) return;
    auto write = [this](std::string text) {
        Set_Text(std::move(text));
        if (m_On_Change) m_On_Change();
    };
    Start_Typing({
        .on_text = [=, this](const std::string& more) { write(m_Text + more); },
        .on_erase = [=, this] {
            std::string shorter = m_Text;
            Erase_Last_Letter(shorter);
            write(shorter);
        },
        .on_done = [this] {
            if (m_On_Done) m_On_Done();
        },
    });
    Blink();
    m_Tween_Blink = Call_Every(*this, 0.5f, [this] { Blink(); }, Follows::Real_Time);
}

void Text_Field::Deselect()
{
    if (!std::exchange(m_Is_Selected, false)) return;
    m_Tween_Blink.Kill();
    m_Has_Cursor = false;
    Stop_Typing();
    Show();
}
