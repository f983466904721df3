#include "game/screens/progress_bar.h"

void Progress_Bar::Create() { m_Full = Get_Component<Sprite>()->Area(); }

void Progress_Bar::Set_Progress(float part)
{
    m_Progress = std::clamp(part, 0.f, 1.f);
    auto* sprite = Get_Component<Sprite>();
    const Picture& picture = *sprite->Get_Picture();
    float ends = picture.left + picture.right;
    Rect area = m_Full;
    area.max.x = area.min.x + ends + (m_Full.Size().x - ends) * m_Progress;
    sprite->Set_Area(area);
}
