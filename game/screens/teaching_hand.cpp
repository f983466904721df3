#include "game/screens/teaching_hand.h"

#include "engine/content/library.h"
#include "engine/device/touch.h"
#include "engine/draw/sorting_group.h"
#include "engine/time/clock.h"
#include "game/objects/sorting_layer.h"
#include "game/screens/screen_builder.h"

void Teaching_Hand::Frame()
{
    constexpr float patience = 5;
    m_Since_Touch = Touches().empty() ? m_Since_Touch + Delta_Time() : 0;
    if (m_Since_Touch < patience) return Hide();
    auto place = m_Place();
    const Drawing* drawing = Content::Find_Drawing("screens/" + m_Drawing);
    if (!place || !drawing) return Hide();
    if (!m_Hand) { // not on a screen: taps go through it
        m_Hand = Node::New("teaching_hand");
        m_Hand->Add<Sorting_Group>().Set_Layer(Get_ID_Sorting_Layer("UI_2"));
        int order = 0;
        for (auto& part : drawing->parts) {
            Node& layer = Node::New(part.name, m_Hand.Get(), part.position);
            layer.Add<Sorting_Group>().Set_Order(order++);
            Build_Pictures(part, layer);
        }
    }
    m_Hand->Set_Position(*place);
}

void Teaching_Hand::Hide()
{
    if (m_Hand) m_Hand->Destroy();
}
