#pragma once
#include "game/core/kinds.h"
#include "game/objects/object_companion.h"

class World_Text;

/// Two teams and a ball: the football pitch of the school yard, or the basketball court of the gymnasium. The score is
/// forgotten when the place is left.
class School_Ball_Game : public Object_Companion
{
public:
    static inline Ref<School_Ball_Game> Instance; ///< of the room that is open

    Kind m_Kind_Ball{}; ///< what is played with
    std::vector<Kind> m_Grandstand_Character_Anims; ///< where the left team's supporters sit, and the right one's

    CONTENT_FIELDS(Object_Companion, m_Kind_Ball, m_Grandstand_Character_Anims)

    void Create() override { Instance = *this; }
    virtual bool Is_Inside(Vec2 point) const = 0; ///< whoever stands there can shoot
    void Reset_Button();

protected:
    /// Whose goal or hoop is on the right plays for the left score.
    void Update_Score(Type_Direction shot, int points);

private:
    void Show_Score() const;
    int m_Score_Left = 0, m_Score_Right = 0;
};

/// Shows both scores: a digit in each place, the units first, or the whole number in a single one.
class School_Score_Board : public Object_Companion
{
public:
    static inline Ref<School_Score_Board> Instance;

    std::vector<Mark> m_Score_Left_Text, m_Score_Right_Text;
    float m_Size = 0.8f;
    Ref<Node> m_Noughts; ///< drawn for those who look at the room from outside

    CONTENT_FIELDS(Object_Companion, m_Score_Left_Text, m_Score_Right_Text, m_Size, m_Noughts)

    void Create() override;
    void First_Frame() override;
    void Show(int left, int right);
    void Order_Changed(std::string_view layer, int order, Type_Set_Order_In_Layer type) override;

private:
    std::vector<Ref<World_Text>> m_Left, m_Right;
};

/// A tap begins a new game.
class School_Score_Reset_Button : public Object_Companion
{
public:
    void On_Item_Click() override;
};
