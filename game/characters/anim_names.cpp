#include "game/characters/anim_names.h"

/// Feelings, in order of their numbers.
static constexpr std::string_view Emotions[] = {
    "happy", "angry", "naughty", "eat_happy", "disappointed", "crying",  "shy",       "suprised", "love",     "cold",  "frighten",
    "smile", "asleep", "sad",    "vomit",     "laugh",        "burp",    "confused",  "dead",     "determined", "excited", "fawning",
    "hooray", "idea",  "just-right", "scared", "shrug",       "sweat",   "thinking",  "tired",    "tongue-out", "heart", "wave"};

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

std::string Get_Name_Anim_Character(Type_Anim_Character anim, bool is_Sitting)
{
    if (anim == Type_Anim_Character::Emote_Eat_Happy) anim = Type_Anim_Character::Appetite;

    int number = int(anim), clip = number - int(Type_Anim_Character::Idle);
    if (number >= 0 && number < int(std::size(Emotions))) {
        bool has_sitting = is_Sitting && anim != Type_Anim_Character::Dead;
        return "emote/" + std::string(Emotions[number]) + (has_sitting ? "-sit" : "");
    }
    if (clip >= 0 && clip < int(std::size(Clips))) return std::string(Clips[clip]);
    return "idle";
}

bool Check_Is_Emotion(Type_Anim_Character anim)
{
    using enum Type_Anim_Character;
    if (anim == Burp || anim == Thinking || anim == Tired) return false;
    return (anim >= Happy && anim <= Wave) || anim == Emote_Eat_Happy;
}

bool Check_Is_Anim_Emotion(Type_Anim_Character anim) { return anim < Type_Anim_Character::Idle; }
