#include "game/props/school/bulletin_board.h"

#include "game/objects/collider_drag_object.h"

REGISTER_COMPONENT(Bulletin_Board)

bool Bulletin_Board::Check_Bound(const Base_Object& note) const
{
    // In the player's hand it is larger than on the board.
    const Vec2 foot = note.Get_Pos_Foot();
    const float grown = note.Get_Wrapper()->Local_Scale().y / note.Get_Scale_World();
    const Rect area{foot + (note.Get_Pos_Bottom_Left() - foot) / grown, foot + (note.Get_Pos_Top_Right() - foot) / grown};
    const Rect inside{m_Bottom_Left_Pos.Position(), m_Top_Right_Pos.Position()};
    if (!inside.Contains(area.min) || !inside.Contains(area.max)) return false;

    auto covers = [&](const Base_Object* pinned) {
        if (pinned == &note || !pinned->m_Collider_Drag_Object) return false;
        for (float x : {0.f, 0.5f, 1.f})
            for (float y : {0.f, 1 / 3.f, 2 / 3.f, 1.f})
                if (pinned->m_Collider_Drag_Object->m_Collider->Contains(area.min + area.Size() * Vec2{x, y})) return true;
        return false;
    };
    return std::ranges::none_of(Get_Base_Object().Get_Children(), covers);
}
