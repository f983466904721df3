#pragma once

/// How a movement spends its time. Default is Out_Quad.
enum class Ease {
    Default,
    Linear,
    In_Quad,
    Out_Quad,
    In_Out_Quad,
    In_Cubic,
    Out_Cubic,
    In_Out_Cubic,
    In_Sine,
    Out_Sine,
    In_Out_Sine,
    In_Expo,
    Out_Expo,
    In_Out_Circ,
    In_Back,
    Out_Back,
    In_Out_Back,
    Out_Elastic,
    Out_Bounce
};

/// Progress 0..1 turned into distance 0..1 (the back and elastic ones leave that range on the way).
float Apply_Ease(Ease ease, float t);
