#include "game/props/school/games/school_ball_game.h"

#include "engine/draw/world_text.h"
#include "game/flow/sound_manager.h"
#include "game/objects/objects_in_room.h"
#include "game/objects/sorting_layer.h"
#include "game/props/grandstand/grandstand_character_anime.h"
#include "game/saved/data_saved.h"
#include "game/saved/default_layouts.h"

REGISTER_COMPONENT(School_Score_Board)
REGISTER_COMPONENT(School_Score_Reset_Button)

void School_Ball_Game::Reset_Button()
{
    m_Score_Left = m_Score_Right = 0;
    Show_Score();
}

void School_Ball_Game::Show_Score() const
{
    if (School_Score_Board::Instance) School_Score_Board::Instance->Show(m_Score_Left, m_Score_Right);
}

/// Each side has up to two stands of its kind.
static void Cheer(Kind stand, bool is_Happy)
{
    int first = Get_First_Copy(DataSaved::Get_Curr_Type_House());
    for (int copy : {first, first + 1})
        if (Base_Object* seats = Objects_In_Room::Find({Type_Object(stand), 0, copy}))
            if (auto* people = seats->Get_Component<Grandstand_Character_Anime>()) people->Play_Anim(is_Happy);
}

void School_Ball_Game::Update_Score(Type_Direction shot, int points)
{
    bool is_Left_Team = shot == Type_Direction::Right;
    (is_Left_Team ? m_Score_Left : m_Score_Right) += points;
    Show_Score();
    for (size_t side = 0; side < m_Grandstand_Character_Anims.size(); ++side) Cheer(m_Grandstand_Character_Anims[side], is_Left_Team == (side == 0));
    Play_Sound("School_Scored");
}

// ---- the board ----

void School_Score_Board::Create()
{
    Instance = *this;
    if (m_Noughts) m_Noughts->Set_Active(false);
    auto add = [this](std::vector<Ref<World_Text>>& texts, const std::vector<Mark>& places) {
        for (auto& place : places) {
            constexpr float above_Line = 0.45f; // the middle of a digit
            auto& text = Node::New("digit", &Get_Node(), place.local - Vec2{0, above_Line * m_Size}).Add<World_Text>();
            Text_Look look;
            look.text = "0";
            look.size = m_Size;
            look.width = 1.2f;
            look.fill = {1, 0.85f, 0.4f};
            text.Set_Look(look);
            texts.push_back(text);
        }
    };
    add(m_Left, m_Score_Left_Text);
    add(m_Right, m_Score_Right_Text);
}

void School_Score_Board::First_Frame()
{
    Base_Object& board = Get_Base_Object();
    Order_Changed(board.Get_Sorting_Layer_Name(), board.m_Sprite->Order(), {});
}

void School_Score_Board::Show(int left, int right)
{
    auto show = [](auto& texts, int score) {
        std::string digits = std::to_string(score);
        if (texts.size() == 1) return texts[0]->Set_Text(digits);
        for (size_t i = 0; i < texts.size(); ++i) texts[i]->Set_Text(i < digits.size() ? std::string(1, digits[digits.size() - 1 - i]) : "0");
    };
    show(m_Left, left);
    show(m_Right, right);
}

void School_Score_Board::Order_Changed(std::string_view layer, int order, Type_Set_Order_In_Layer)
{
    for (auto* texts : {&m_Left, &m_Right})
        for (auto& text : *texts) {
            text->Set_Layer(Get_ID_Sorting_Layer(layer));
            text->Set_Order(order + 1);
        }
}

void School_Score_Reset_Button::On_Item_Click()
{
    if (School_Ball_Game::Instance) School_Ball_Game::Instance->Reset_Button();
}
