#pragma once
#include "game/objects/object_companion.h"
#include "game/props/beach/number_on_thing.h"

class Grandstand_Character_Anime;
class Tile_Character;

/// The court: who plays on which side of the net, where the ball flies to, and who is cheered for. The score is forgotten
/// when the beach is left.
class Volleyball_Game_Controller : public Object_Companion
{
public:
    static inline Ref<Volleyball_Game_Controller> Instance;

    Mark m_Pos_Top_Right_Court, m_Pos_Bottom_Left_Court;
    Mark m_Court_Line_Point_1;                                 ///< the net
    Mark m_Court_Line_Left_Check, m_Court_Line_Right_Check;    ///< corners of the strip where nobody can stand
    Mark m_Default_Pos_1, m_Default_Pos_2;                     ///< where they go instead
    std::vector<Kind> m_Grandstands;                           ///< of the left team, of the right one
    std::optional<Kind> m_Score_Board;

    CONTENT_FIELDS(Object_Companion, m_Pos_Top_Right_Court, m_Pos_Bottom_Left_Court, m_Court_Line_Point_1, m_Court_Line_Left_Check,
                   m_Court_Line_Right_Check, m_Default_Pos_1, m_Default_Pos_2, m_Grandstands, m_Score_Board)

    void Create() override { Instance = *this; }

    enum class Side { Left, Right };
    Side Get_Court_Side(Vec2 point) const { return point.x < m_Court_Line_Point_1.Position().x ? Side::Left : Side::Right; }
    bool Check_Object_In_Court(Vec2 point) const;
    std::vector<Tile_Character*> Get_Players(Side side) const;
    /// To somebody on the other side of the net, and a little beyond; none when nobody is there.
    std::optional<Vec2> Get_Ball_Destination(Vec2 ball) const;

    bool Get_Is_Playing() const { return m_Ball_In_Play && m_Ball_In_Play->Get_Node().Is_Active(); }
    void Set_Ball_In_Play(Base_Object* ball) { m_Ball_In_Play = ball; }
    void Update_Score(Vec2 ball); ///< it has landed there
    void Reset_Score();

    bool Child_Dropped(Base_Object& child) override { return Check_Character_Pos_In_Court(child); }
    void Child_Landed(Base_Object& child) override { Check_Character_Pos_In_Court(child); }

private:
    bool Check_Character_Pos_In_Court(Base_Object& child);
    void Show_Score() const;

    Ref<Base_Object> m_Ball_In_Play;
    int m_Score_Team_Left = 0, m_Score_Team_Right = 0;
};

/// The board with both scores.
class Volleyball_Score_Board : public Object_Companion
{
public:
    Mark m_Text_Score_Team_Left, m_Text_Score_Team_Right;

    CONTENT_FIELDS(Object_Companion, m_Text_Score_Team_Left, m_Text_Score_Team_Right)

    void First_Frame() override;
    void Show(int left, int right);

private:
    Number_On_Thing m_Left, m_Right;
};

/// A tap begins a new game.
class Volleyball_Reset_Button : public Object_Companion
{
public:
    void On_Item_Click() override;
};
