#include "game/props/shared/small/number_display.h"

#include "game/objects/object_order.h"
#include "game/objects/sorting_layer.h"

REGISTER_COMPONENT(Number_Display)

void Number_Display::Create()
{
    if (m_Noughts) m_Noughts->Get_Node().Set_Active(false);
    auto write = [this](std::vector<Ref<World_Text>>& digits, const std::vector<Mark>& places) {
        for (auto& place : places) {
            constexpr float middle_of_digit = 0.36f;
            auto& text = Node::New("digit", &Get_Node(), place.local - Vec2{0, middle_of_digit * m_Size}).Add<World_Text>();
            Text_Look look;
            look.text = '0';
            look.size = m_Size;
            look.width = 3 * m_Size;
            look.fill = m_Color;
            text.Set_Look(look);
            digits.push_back(text);
        }
    };
    write(m_Digits_Left, m_Left);
    write(m_Digits_Right, m_Right);
}

void Number_Display::First_Frame()
{
    Base_Object& thing = Get_Base_Object();
    if (thing.m_Sprite) Order_Changed(thing.Get_Order().Get_Sorting_Layer_Name(), thing.m_Sprite->Order());
}

void Number_Display::Show(int left, int right)
{
    auto show = [](auto& places, int number) {
        std::string digits = std::to_string(number);
        if (places.size() == 1) return places[0]->Set_Text(digits);
        for (size_t i = 0; i < places.size(); ++i)
            places[i]->Set_Text(i < digits.size() ? std::string(1, digits[digits.size() - 1 - i]) : "0");
    };
    show(m_Digits_Left, left);
    show(m_Digits_Right, right);
}

void Number_Display::Show(const std::string& text) { m_Digits_Left.at(0)->Set_Text(text); }

void Number_Display::Order_Changed(std::string_view layer, int order)
{
    if (m_Noughts) order = std::max(order, m_Noughts->Order());
    for (auto* digits : {&m_Digits_Left, &m_Digits_Right})
        for (auto& text : *digits) {
            text->Set_Layer(Get_ID_Sorting_Layer(layer));
            text->Set_Order(order + 1);
        }
}
