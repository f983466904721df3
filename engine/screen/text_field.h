#pragma once
#include "engine/draw/world_text.h"
#include "engine/time/tween.h"

/// A line of text that can be written on, beside the World_Text that shows it.
class Text_Field : public Component
{
public:
    size_t m_Most_Letters = 16;
    std::function<void()> m_On_Change;
    std::function<void()> m_On_Done; ///< only Enter or Done, never because the field closes

    /// With what is still being put together: whoever leaves the field has typed it.
    std::string Get_Text() const;
    void Set_Text(const std::string& text); ///< UTF-8; what the font lacks goes, and what is too long
    void Select();                   ///< the device's keyboard types here from now on
    void Select_All(bool is_all = true); ///< the next letter takes the place of all
    void Deselect();

    void Disable() override { Deselect(); }

private:
    void Write(const std::string& text);
    void Erase();
    void Compose(const std::string& text);
    void Show();
    void Blink();
    std::string m_Text, m_Composed;
    bool m_Is_Selected = false, m_Has_Cursor = false;
    bool m_Is_All_Selected = false;
    Tween m_Tween_Blink;
};
