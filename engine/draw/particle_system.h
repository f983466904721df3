#pragma once
#include "engine/content/fields.h"

/// One stream of small pictures, as content/effects/*.json describes it. Pairs are the least and the most, chosen at
/// random for each particle; lists are gone through during its life, evenly spaced.
struct Particle_System
{
    std::vector<const Picture*> pictures{}; ///< one at random
    float rate = 0;     ///< new ones a second
    int burst = 0;      ///< new ones at the start of each round
    float delay = 0;    ///< before the first round
    float duration = 1; ///< of a round
    bool loop = false;
    Vec2 life{1, 1};
    Vec2 area{};         ///< width and height of where they begin, around the node
    float direction = 90; ///< degrees, 90 is up
    float spread = 0;     ///< degrees to both sides together
    Vec2 speed{};
    float gravity = 0;     ///< speed gained downwards each second
    float drag = 0;        ///< part of the speed lost in a second
    Vec2 sway{};           ///< how far it swings to the sides, and how often a second
    Vec2 size{1, 1};
    std::vector<float> grow{1};
    Vec2 angle{};
    Vec2 spin{}; ///< degrees a second
    bool mirror = false; ///< half of them are seen from the other side
    std::vector<Color> start_colors{Color{}}; ///< one at random
    std::vector<Color> colors{Color{}};       ///< times the start colour
    bool light = false;                       ///< adds its colours to what lies behind
};

/// Throws Content_Error for what it doesn't know. A picture reads "any/effects_water drop": a drawing and its group.
std::vector<Particle_System> Read_Particle_Systems(const Json& effect);
