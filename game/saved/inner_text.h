#pragma once
#include "game/saved/saved_map.h"

/// A value that is kept as JSON text in a map of texts. It is read again only when the text is another one.
template <class T> class Inner_Text
{
public:
    Inner_Text(Saved_Map<std::string>& texts, std::string key, Field_Names names) : m_Texts(texts), m_Key(std::move(key)), m_Names(names) {}

    /// Say Changed after changing it.
    T& Get()
    {
        std::string text = m_Texts.Get(m_Key, "");
        if (text == m_Text) return m_Value;
        m_Value = {};
        if (!text.empty() && !From_Json(text, m_Value, m_Names)) {
            m_Value = {};
            m_Texts.Set(Name_For_Damaged(m_Key, [this](auto& name) { return m_Texts.Find(name); }), text);
            m_Texts.Remove(m_Key);
            text.clear();
        }
        m_Text = std::move(text);
        return m_Value;
    }
    void Changed() { m_Texts.Set(m_Key, m_Text = To_Json(m_Value, m_Names)); }

private:
    Saved_Map<std::string>& m_Texts;
    std::string m_Key, m_Text;
    T m_Value;
    Field_Names m_Names;
};
