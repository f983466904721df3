#include "game/characters/anim_names.h"

/// Feelings, in order of their numbers.
static constexpr std::string_view Emotions[] = {
    "happy",  "angry",  "naughty",    "eat_happy", "disappointed", "crying", "shy",      "suprised", "love",       "cold",    "frighten",
    "smile",  "asleep", "sad",        "vomit",     "laugh",        "burp",   "confused", "dead",     "determined", "excited", "fawning",
    "hooray", "idea",   "just-right", "scared",    "shrug",        "sweat",  "thinking", "tired",    "tongue-out", "heart",   "wave"};

/// From Idle on.
static constexpr std::string_view Clips[] = {"idle",
                                             "hold",
                                             "hold-to-left",
                                             "hold-to-left-idle",
                                             "hold-to-left-to-idle",
                                             "hold-to-right",
                                             "hold-to-right-idle",
                                             "hold-to-right-to-idle",
                                             "put-down",
                                             "hand-shake",
                                             "hold-to-sit",
                                             "sit",
                                             "idle-to-lie",
                                             "lie",
                                             "eat",
                                             "eat-sit",
                                             "slide",
                                             "slide-to-idle",
                                             "put-item/put-hand-l",
                                             "put-item/put-hand-r",
                                             "beach/swim",
                                             "beach/swim",
                                             "beach/play-ball",
                                             "beach/piano",
                                             "beach/sing1",
                                             "beach/sing2",
                                             "beach/sing3",
                                             "idle",
                                             "emote/sit_heart",
                                             "emote/laugh-sit",
                                             "emote/dance1",
                                             "emote/dance2",
                                             "emote/dance3",
                                             "beach/guitar1",
                                             "beach/guitar2",
                                             "beach/guitar3",
                                             "Salon/Hair_HairDryer",
                                             "Salon/Hair_HairDryer1",
                                             "Salon/Hair_Scissor",
                                             "Salon/Hair_Scissor1",
                                             "Salon/Hair_Trimmer",
                                             "Salon/Hair_Trimmer1",
                                             "hamieng",
                                             "school/covu",
                                             "school/covu1",
                                             "emote/eat_happy",
                                             "nhaccu/danhac",
                                             "nhaccu/trong-sit"};

std::string Get_Name_Anim_Character(Type_Anim_Character anim, bool is_sitting)
{
    if (anim == Type_Anim_Character::Emote_Eat_Happy) anim = Type_Anim_Character::Appetite;

    int number = int(anim), clip = number - int(Type_Anim_Character::Idle);
    if (number >= 0 && number < int(std::size(Emotions))) {
        bool has_sitting = is_sitting && anim != Type_Anim_Character::Dead;
        return "emote/" + std::string(Emotions[number]) + (has_sitting ? "-sit" : "");
    }
    if (clip >= 0 && clip < int(std::size(Clips))) return std::string(Clips[clip]);
    return "idle";
}

bool Check_Is_Anim_Emotion(Type_Anim_Character anim) { return anim < Type_Anim_Character::Idle; }

Place_Anim_World Get_Place_Anim_World(int action)
{
    using enum Type_Group_Anim_World;
    struct Block
    {
        int first, last;
        Type_Group_Anim_World group;
        int counts_from;
    };
    static constexpr Block blocks[] = {
        {50, 55, Character_Default_2, 50},        {101, 105, Character_With_Ball, 101},     {200, 201, Character_Goal_Keeper, 200},
        {250, 253, Character_Default_Sit_0, 250}, {300, 303, Character_Default_Sit_1, 300}, {350, 354, Character_With_Basketball, 350},
        {400, 403, Character_With_Pom_Pom, 0},    {450, 455, Character_With_Guitar, 450},   {500, 501, Character_With_Trumpet, 0},
        {550, 551, Character_With_Violin, 0},     {600, 601, Character_With_Triangle, 0},
    };
    for (auto& block : blocks)
        if (action >= block.first && action <= block.last) return {block.group, action - block.counts_from};
    return {Character_Default, action};
}
