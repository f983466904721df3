#pragma once
#include "game/core/singleton.h"

class Base_Object;

/// What the things of the open room can land on, and how far it reaches. It lives beside the room's Data_Manager.
class Floors_Of_Room : public Singleton<Floors_Of_Room>
{
public:
    Mark m_Pos_Top_Right_Room, m_Pos_Bottom_Left_Room;
    Ref<Base_Object> m_Floor_Of_Room;
    std::vector<Ref<Base_Object>> m_All_Floor_Of_Room; ///< also furniture that stays; the first fitting one takes a thing

    Base_Object* Get_Floor_Of_Room() const { return m_Floor_Of_Room.Get(); }
    Base_Object* Get_Floor_Of_Room(Vec2 point, Base_Object* normal) const;      ///< whose surface is at the point
    Base_Object* Get_Floor_Of_Room(Vec2 point, const Base_Object& moved) const; ///< where something let go there lands
    void Update_All_Floor(const std::vector<Ref<Base_Object>>& floors);         ///< more floors: a secret room opened

    /// Where feet may be. While the people's panel is open it covers the lowest part, and the view makes room for it.
    Rect Get_Bounds() const { return {m_Pos_Bottom_Left_Room.Position(), m_Pos_Top_Right_Room.Position()}; }
};
