#pragma once
#include "engine/store/json_text.h"

/// What a text means, read again only when it is another one than last time. Damaged text means nothing.
template <class T> class Parsed_Text
{
public:
    explicit Parsed_Text(Field_Names names = Field_Names::Letters) : m_Names(names) {}

    T& Get(const std::string& text)
    {
        if (text != m_Text && !From_Json(text, m_Value, m_Names)) m_Value = {};
        m_Text = text;
        return m_Value;
    }
    /// The text after the value has been changed.
    const std::string& Write() { return m_Text = To_Json(m_Value, m_Names); }

private:
    std::string m_Text;
    T m_Value;
    Field_Names m_Names;
};
