#include "game/props/grandstand/scored_game.h"

#include "game/objects/objects_in_room.h"
#include "game/props/grandstand/grandstand_character_anime.h"
#include "game/props/shared/small/number_display.h"

REGISTER_COMPONENT(Score_Reset_Button)

void Scored_Game::Add_Points(bool is_left_team, int points)
{
    (is_left_team ? m_Score_Team_Left : m_Score_Team_Right) += points;
    Show_Score();
    for (size_t side = 0; side < m_Grandstand_Character_Anims.size(); ++side)
        for (Base_Object* stand : Objects_In_Room::Find_All(m_Grandstand_Character_Anims[side]))
            if (auto* people = stand->Get_Component<Grandstand_Character_Anime>()) people->Play_Anim(is_left_team == (side == 0));
}

void Scored_Game::Reset_Button()
{
    m_Score_Team_Left = m_Score_Team_Right = 0;
    Show_Score();
}

void Scored_Game::Show_Score() const
{
    Base_Object* board = m_Score_Board ? Objects_In_Room::Find_Kind(*m_Score_Board) : nullptr;
    if (auto* numbers = board ? board->Get_Component<Number_Display>() : nullptr) numbers->Show(m_Score_Team_Left, m_Score_Team_Right);
}

void Score_Reset_Button::On_Item_Click()
{
    if (Scored_Game::Instance) Scored_Game::Instance->Reset_Button();
}
