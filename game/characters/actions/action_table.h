#pragma once
#include "engine/content/fields.h"
#include "game/characters/anim_names.h"

/// What people can be asked to do; every hundred or half of it is one group.
NAMED_ENUM(Type_Anim_World, None = -1, Character_Default_Wave = 0, Character_Default_Nod = 1, Character_Default_Shake_Head = 2,
           Character_Default_Dancing_1 = 3, Character_Default_Dancing_2 = 4, Character_Default_2_Dancing_3 = 50,
           Character_Default_2_Sing = 51, Character_Default_2_Pose_1 = 52, Character_Default_2_Pose_2 = 53, Character_Default_2_Talk = 54,
           Character_Default_2_Back = 55, Character_With_Ball_Shoot_Left = 101, Character_With_Ball_Juggling = 102,
           Character_With_Ball_Juggling_2 = 103, Character_With_Ball_Dribble = 104, Character_With_Ball_Shoot_Right = 105,
           Character_Goal_Keeper_Idle = 200, Character_Goal_Keeper_Push = 201, Character_Default_Sit_0_Wave = 250,
           Character_Default_Sit_0_Nod = 251, Character_Default_Sit_0_Shake_Head = 252, Character_Default_Sit_0_Sing = 253,
           Character_Default_Sit_1_Pose_1 = 300, Character_Default_Sit_1_Pose_2 = 301, Character_Default_Sit_1_Talk = 302,
           Character_Default_Sit_1_Back = 303, Character_Basketball_Shoot_Left = 350, Character_Basketball_Dunk_Left = 351,
           Character_Basketball_Dribble = 352, Character_Basketball_Dunk_Right = 353, Character_Basketball_Shoot_Right = 354,
           Cheerleader_Dance_1 = 400, Cheerleader_Dance_2 = 401, Cheerleader_Dance_Sit_1 = 402, Cheerleader_Dance_Sit_2 = 403,
           Play_Guitar_1 = 450, Play_Guitar_2 = 451, Play_Guitar_3 = 452, Play_Guitar_1_Sit = 453, Play_Guitar_2_Sit = 454,
           Play_Guitar_3_Sit = 455, Play_Trumpet = 500, Play_Trumpet_Sit = 501, Play_Violin = 550, Play_Violin_Sit = 551,
           Play_Triangle = 600, Play_Triangle_Sit = 601)

/// How an action is shown and heard.
struct Model_Name_Anim_World
{
    Type_Anim_World m_Type_Anim_World = Type_Anim_World::None;
    std::string m_Name_Anim, m_Sound_Name;
    bool m_Is_Loop_Sound = true;
};

/// The actions of one group, and which of them are offered when.
struct Data_Name_Anim_World
{
    std::vector<Type_Anim_World> m_Type_Anim_World_In_Group, m_Type_Anim_World_In_Group_Sub, m_Type_Anim_World_In_Group_Sit;
    std::vector<Model_Name_Anim_World> m_Data_Name_Anims;

    /// `is_sub`: on the pitch or court.
    const std::vector<Type_Anim_World>& Get_All_Type_Anim_World(bool is_sub, bool is_sitting) const;
    /// The action that shows that clip.
    Type_Anim_World Get_Curr_Anim(std::string_view clip) const;
};

/// The table of content/looks/actions.json.
class Data_Name_Anim_World_Manager
{
public:
    /// Throws Content_Error unless every action has its row, where its number looks for it, and a name that says
    /// truly whether it is done sitting.
    explicit Data_Name_Anim_World_Manager(const Json& table);
    static const Data_Name_Anim_World_Manager& Get();

    const Data_Name_Anim_World& Get_Data_Name_Anim_World(Type_Group_Anim_World group) const;
    const Model_Name_Anim_World& Get_Model_Name_Anim_World(Type_Anim_World action) const;
    bool Check_Playing_Music(std::string_view clip) const { return Is_One_Of(m_Music, clip); }
    bool Check_Playing_Ball(std::string_view clip) const { return Is_One_Of(m_Ball, clip); }

private:
    bool Is_One_Of(const std::vector<Type_Anim_World>& actions, std::string_view clip) const;
    void Check() const;

    std::vector<Data_Name_Anim_World> m_Data_Name_Anim_World; ///< by group
    std::vector<Type_Anim_World> m_Music, m_Ball;
};
