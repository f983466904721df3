#pragma once
#include "engine/draw/renderable.h"

/// A line of text at its node. What is wider than its look allows shrinks.
class World_Text : public Renderable
{
public:
    World_Text() { m_Look.size = 0.42f; }
    const std::string& Get_Text() const { return m_Look.text; }
    void Set_Text(std::string text); ///< UTF-8
    const Text_Look& Get_Look() const { return m_Look; }
    void Set_Look(Text_Look look); ///< the text with it
    void Set_Color(Color fill);
    void Set_Alpha(float alpha); ///< of the whole text
    float Width() const; ///< in the node's space, as drawn

    void Draw(Quads& quads) const override;

private:
    struct Letter
    {
        char32_t letter;
        float x; ///< in parts of the font's size
    };
    void Lay_Out();
    float Drawn_Size() const;
    void Draw_Letters(Quads& quads, Color color, float outline) const;

    Text_Look m_Look;
    float m_Alpha = 1;
    std::vector<Letter> m_Letters;
    float m_Natural_Width = 0; ///< in parts of the font's size
};
