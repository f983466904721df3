#pragma once
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "game/objects/object_companion.h"

/// Numbers written on a thing: both scores of a game, how loud the music is, a price. Each stands in a single place, or has
/// a place for every digit, the units first.
class Number_Display : public Object_Companion
{
public:
    std::vector<Mark> m_Left, m_Right; ///< of the first number, and of the second if there is one
    float m_Size = 0.8f;
    Color m_Color{1, 0.94f, 0.69f};
    Ref<Sprite> m_Noughts; ///< drawn for those who look at the room from outside; the numbers stand as far in front

    CONTENT_FIELDS(Object_Companion, m_Left, m_Right, m_Size, m_Color, m_Noughts)

    void Create() override;
    void First_Frame() override;
    void Show(int left, int right = 0);
    void Show(const std::string& text); ///< as it is, in the first place
    void Order_Changed(std::string_view layer, int order) override;

private:
    std::vector<Ref<World_Text>> m_Digits_Left, m_Digits_Right;
};
