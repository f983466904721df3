#include "engine/draw/world_text.h"

#include "engine/draw/glyphs.h"

void World_Text::Set_Text(std::string text)
{
    if (text == m_Look.text) return;
    m_Look.text = std::move(text);
    Lay_Out();
}

void World_Text::Set_Look(Text_Look look)
{
    m_Look = std::move(look);
    Lay_Out();
}

void World_Text::Set_Color(Color fill)
{
    if (fill == m_Look.fill) return;
    m_Look.fill = fill;
    Changed();
}

void World_Text::Set_Alpha(float alpha)
{
    if (alpha == m_Alpha) return;
    m_Alpha = alpha;
    Changed();
}

void World_Text::Lay_Out()
{
    m_Letters.clear();
    float x = 0;
    std::string_view rest = m_Look.text;
    while (!rest.empty()) {
        char32_t letter = Take_Letter(rest);
        if (!m_Letters.empty()) x += Kerning(m_Letters.back().letter, letter);
        m_Letters.push_back({letter, x});
        if (const Glyph* glyph = Find_Glyph(letter)) x += glyph->advance;
    }
    m_Natural_Width = x;
    Changed();
}

float World_Text::Drawn_Size() const
{
    float width = m_Natural_Width * m_Look.size;
    return m_Look.width > 0 && width > m_Look.width ? m_Look.size * m_Look.width / width : m_Look.size;
}

float World_Text::Width() const { return m_Natural_Width * Drawn_Size(); }

void World_Text::Draw(Quads& quads) const
{
    if (m_Look.outline_width > 0) Draw_Letters(quads, m_Look.outline, m_Look.outline_width / 2 / m_Look.size);
    Draw_Letters(quads, m_Look.fill, 0);
}

void World_Text::Draw_Letters(Quads& quads, Color color, float outline) const
{
    color.a *= m_Alpha;
    if (color.a <= 0) return;
    float size = Drawn_Size();
    Affine place = Get_Node().World() * Affine{size, 0, 0, size, -m_Look.align * Width(), 0};
    for (auto [letter, x] : m_Letters) {
        const Glyph* glyph = Find_Glyph(letter, outline);
        if (glyph && !glyph->picture.Is_Empty()) quads.Add(glyph->picture, place * Affine{1, 0, 0, 1, x, 0}, color);
    }
}
