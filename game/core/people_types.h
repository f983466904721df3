#pragma once
#include "engine/base/named_enum.h"

/// Who people are, what they do and what they wear. Names and numbers stand in players' saved worlds: once shipped they never
/// change, odd spellings included.

/// Which look of its kind a character has: 0 upwards, -1 none.
using Type_Skin_Player = int;

NAMED_ENUM(Type_Character, User, Default, NPC)
NAMED_ENUM(Type_Body, Small, Medium, High)
NAMED_ENUM(Type_Hand, None = -1, Left, Right, Foot_Left, Foot_Right)

/// What a character does: emotions below 1000, then the movements of its body.
NAMED_ENUM(Type_Anim_Character, None = -1, Happy, Angry, Naughty, Appetite, Disappointed, Crying, Shy, Surprised, Love, Cold, Frighten,
           Smile, Asleep, Sad, Nausea, Laugh_dung, Burp, Confused, Dead, Determined, Excited, Fawning, Hooray, Idea, Just_right, Scared,
           Shrug, Sweat, Thinking, Tired, Tongue_out, Heart, Wave, Idle = 1000, Hold, Hold_To_Left, Hold_To_Left_Idle, Hold_To_Left_To_Idle,
           Hold_To_Right, Hold_To_Right_Idle, Hold_To_Right_To_Idle, Put_Down, Hand_Shake, Idle_To_Sit, Sit, Idle_To_Lie, Lie, Eat, Eat_Sit,
           Slide, Slide_To_Idle, Idle_To_Put_Hand_Left, Idle_To_Put_Hand_Right, Swim_Idle, Swim, Play_Ball, Piano, Sing1, Sing2, Sing3,
           Emote_Sit_Eat_Happy, Emote_Sit_Heart, Emote_Sit_Laugh, Dance1, Dance2, Dance3, Guitar1, Guitar2, Guitar3, Hair_HairDryer,
           Hair_HairDryer1, Hair_Scissor, Hair_Scissor1, Hair_Trimmer, Hair_Trimmer1, hamieng, Cheer_1, Cheer_2, Emote_Eat_Happy, Play_Harp,
           Play_Drum, Playing_Musical)

NAMED_ENUM(Type_Tab_Make_Up, None = -1, Tab_Body, Tab_Color_Skin, Tab_Eye, Tab_Mouth, Tab_Eyebrow, Tab_Cheek, Tab_Hair, Tab_Hat, Tab_Shirt,
           Tab_Pant, Tab_Jacket, Tab_Dress, Tab_Shoe, Tab_Accessory, Tab_Hair_After, Glass_Check_Unlock = 1000)

NAMED_ENUM(Type_Tab_Group_Character, All, Default_Body_Small, Default_Body_Medium, Default_Body_Huge, Player_Creater, Total)
