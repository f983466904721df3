#pragma once
#include "game/props/grandstand/scored_game.h"

class Tile_Character;

/// The court: who plays on which side of the net, where the ball flies to, and whose point it is.
class Volleyball_Game_Controller : public Scored_Game
{
public:
    Mark m_Pos_Top_Right_Court, m_Pos_Bottom_Left_Court;
    Mark m_Court_Line_Point_1;                                 ///< the net
    Mark m_Court_Line_Left_Check, m_Court_Line_Right_Check;    ///< corners of the strip where nobody can stand
    Mark m_Default_Pos_1, m_Default_Pos_2;                     ///< where they go instead

    CONTENT_FIELDS(Scored_Game, m_Pos_Top_Right_Court, m_Pos_Bottom_Left_Court, m_Court_Line_Point_1, m_Court_Line_Left_Check,
                   m_Court_Line_Right_Check, m_Default_Pos_1, m_Default_Pos_2)

    static Volleyball_Game_Controller* Get() { return dynamic_cast<Volleyball_Game_Controller*>(Scored_Game::Instance.Get()); }

    enum class Side { Left, Right };
    Side Get_Court_Side(Vec2 point) const { return point.x < m_Court_Line_Point_1.Position().x ? Side::Left : Side::Right; }
    bool Check_Object_In_Court(Vec2 point) const;
    std::vector<Tile_Character*> Get_Players(Side side) const;
    /// To somebody on the other side of the net, and a little beyond; none when nobody is there.
    std::optional<Vec2> Get_Ball_Destination(Vec2 ball) const;

    bool Get_Is_Playing() const { return m_Ball_In_Play && m_Ball_In_Play->Get_Node().Is_Active(); }
    void Set_Ball_In_Play(Base_Object* ball) { m_Ball_In_Play = ball; }
    void Update_Score(Vec2 ball); ///< it has landed there

    bool Child_Dropped(Base_Object& child) override { return Check_Character_Pos_In_Court(child); }
    void Child_Landed(Base_Object& child) override { Check_Character_Pos_In_Court(child); }

private:
    bool Check_Character_Pos_In_Court(Base_Object& child);
    Ref<Base_Object> m_Ball_In_Play;
};
