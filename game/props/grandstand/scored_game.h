#pragma once
#include "game/core/kinds.h"
#include "game/objects/object_companion.h"

/// Two teams with a board for the score, and stands whose people cheer for them. The score is forgotten when the place is
/// left.
class Scored_Game : public Object_Companion
{
public:
    static inline Ref<Scored_Game> Instance; ///< of the room that is open

    std::optional<Kind> m_Score_Board;
    std::vector<Kind> m_Grandstand_Character_Anims; ///< where the left team's supporters sit, and the right one's

    CONTENT_FIELDS(Object_Companion, m_Score_Board, m_Grandstand_Character_Anims)

    void Create() override { Instance = *this; }
    void Reset_Button();
    int Get_Score_Team_Left() const { return m_Score_Team_Left; }
    int Get_Score_Team_Right() const { return m_Score_Team_Right; }

protected:
    void Add_Points(bool is_left_team, int points);

private:
    void Show_Score() const;
    int m_Score_Team_Left = 0, m_Score_Team_Right = 0;
};

/// A tap begins a new game.
class Score_Reset_Button : public Object_Companion
{
public:
    void On_Item_Click() override;
};
