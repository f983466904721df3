#pragma once
#include "engine/base/vec.h"
#include "engine/rig/clip.h"

#include <bit>

/// A character's body: what clips say about it, and where its bones come to lie. All in the figure's own drawing:
/// 450 units tall, feet at 0,0, y down, angles clockwise.

enum class Build { Child, Teen, Adult };

struct Limb_Pose
{
    Vec2 place;      ///< of the hand, or of the sole
    float turn = 0;  ///< of the hand or foot
    float push = 0;  ///< how far elbow or knee stick out
    float front = 0; ///< drawn 0 behind the body, 1 before it, 2 before the face
};

/// The channels of a character's clips, in their order.
struct Body_Pose
{
    Vec2 at;                  ///< the whole figure
    float turn = 0;           ///< about the feet
    float swing = 0;          ///< about the crown
    float squash = 0;         ///< flatter (+) or longer (-)
    Vec2 hips;                ///< the feet stay
    float tilt = 0, stretch = 0;
    float head = 0, hair = 0;
    Vec2 face, look;          ///< features slide over the head, irises over the eyes
    float brows_down = 0, frown = 0;
    Limb_Pose hand_l, hand_r, foot_l, foot_r;

    static constexpr size_t Count = 37;
    using Numbers = std::array<float, Count>;
    static Body_Pose From(const std::vector<float>& numbers)
    {
        Numbers all;
        std::copy_n(numbers.begin(), Count, all.begin());
        return std::bit_cast<Body_Pose>(all);
    }
};
/// The same by number, then the pictures of face and hands.
namespace Body_Channel {
enum { At, Turn, Swing, Squash, Hips, Body, Head, Hair, Face, Look, Brows, Hand_L, Hand_R, Foot_L, Foot_R };
enum { Eyes, Mouth, Cheeks, Palm_L, Palm_R };
} // namespace Body_Channel
std::vector<Channel> Body_Channels();

enum class Bone : uint8_t {
    Figure,
    Body,
    Head,
    Face,
    Iris,
    Brow_L,
    Brow_R,
    Hair_Front,
    Hair_Back,
    Arm_L,
    Fore_L,
    Hand_L,
    Thigh_L,
    Shin_L,
    Foot_L,
    Arm_R,
    Fore_R,
    Hand_R,
    Thigh_R,
    Shin_R,
    Foot_R,
    Count
};

struct Joints
{
    struct Side
    {
        Vec2 shoulder, elbow, hand, hip, knee, ankle;
    };
    Vec2 neck;
    Side left, right;
    Vec2 head, mouth, seat, sole_l, sole_r; ///< what other things keep to
};

/// From the resting drawing to where each bone is.
struct Bones
{
    std::array<Affine, size_t(Bone::Count)> all;
    Affine& operator[](Bone bone) { return all[size_t(bone)]; }
    const Affine& operator[](Bone bone) const { return all[size_t(bone)]; }
};
Bones Place_Bones(const Body_Pose& pose, const Joints& joints, Build build);
