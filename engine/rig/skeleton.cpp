#include "engine/rig/skeleton.h"

static_assert(sizeof(Body_Pose) == Body_Pose::Count * sizeof(float));

/// Where a hand needs its arm to be drawn: before the face, before the body, behind it.
static float Front_Of_Hand(float x, float y) { return y < -216 ? 2 : std::abs(x) < 62 && y < -100 ? 1 : 0; }
static float Front_Of_Foot(float, float) { return 0; }

std::vector<Channel> Body_Channels()
{
    return {
        {"at", {0, 0}, 0, 0b1},
        {"turn", {0}, 0, 0b1},
        {"swing", {0}, 0, 0b1},
        {"squash", {0}},
        {"hips", {0, 0}, 0, 0b1},
        {"body", {0, 0}, 0.02f, 0b1},
        {"head", {0}, 0.05f, 0b1},
        {"hair", {0}, 0, 0b1},
        {"face", {0, 0}, -0.02f, 0b1},
        {"look", {0, 0}, -0.06f, 0b1},
        {"brows", {0, 0}, -0.04f},
        {"hand_l", {-89, -127, 0, 0, 0}, 0.05f, 0b101, Front_Of_Hand},
        {"hand_r", {89, -127, 0, 0, 0}, 0.05f, 0b101, Front_Of_Hand},
        {"foot_l", {-25, 0, 0, 0, 0}, 0, 0b101, Front_Of_Foot},
        {"foot_r", {25, 0, 0, 0, 0}, 0, 0b101, Front_Of_Foot},
        {"eyes", {}},
        {"mouth", {}},
        {"cheeks", {}},
        {"palm_l", {}},
        {"palm_r", {}},
    };
}

static Affine Shift(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
static Affine Stretch(float x, float y) { return {x, 0, 0, y, 0, 0}; }
static Affine Turn(Vec2 unit) { return {unit.x, unit.y, -unit.y, unit.x, 0, 0}; }
static Vec2 Direction(float degrees) { return degrees == 0 ? Vec2{1, 0} : Vec2{std::cos(degrees * Degrees), std::sin(degrees * Degrees)}; }
static Affine Turn(float degrees) { return Turn(Direction(degrees)); }
static Affine Turn_About(float degrees, Vec2 point) { return Shift(point) * Turn(degrees) * Shift(-point); }
static Vec2 Unit(Vec2 v)
{
    float length = v.Length();
    return length > 0 ? v / length : Vec2{1, 0};
}
/// The turn that leads from one direction to the other.
static Vec2 Between(Vec2 from, Vec2 to) { return {Dot(from, to), Cross(from, to)}; }

/// A drawing that reaches from rest_a to rest_b now reaches from a to b; only its length changes.
static Affine Reach(Vec2 a, Vec2 b, Vec2 rest_a, Vec2 rest_b)
{
    Vec2 v = b - a, w = rest_b - rest_a;
    float length = 1 / Dot(w, w), width = 1 / std::sqrt(std::max(Dot(v, v), 1e-12f) * Dot(w, w));
    Affine turned{v.x * w.x * length + v.y * w.y * width,
                  v.y * w.x * length - v.x * w.y * width,
                  v.x * w.y * length - v.y * w.x * width,
                  v.y * w.y * length + v.x * w.x * width,
                  0,
                  0};
    return Shift(a) * turned * Shift(-rest_a);
}

struct Proportions
{
    float legs, body, head, arms;
};
static constexpr Proportions Builds[] = {{1, 1, 1, 1}, {1.16f, 1.03f, 0.92f, 1.06f}, {1.36f, 1.07f, 0.8f, 1.16f}};

Bones Place_Bones(const Body_Pose& p, const Joints& joints, Build build)
{
    const Proportions& size = Builds[int(build)];
    Bones bones;

    Affine& figure = bones[Bone::Figure];
    figure = Shift(p.at) * Turn(p.turn) * Turn_About(p.swing, {0, -430}) * Stretch(1 + 0.7f * p.squash, 1 - p.squash);

    float hip_height = joints.left.hip.y;
    Affine body = Shift(Vec2{0, hip_height * size.legs} + p.hips) * Turn(p.tilt) *
                  Stretch(1 - 0.6f * p.stretch, (1 + p.stretch) * size.body) * Shift({0, -hip_height});
    float head_angle = p.tilt + p.head;
    Affine head = Shift(body * joints.neck) * Turn(head_angle) * Stretch(size.head, size.head) * Shift(-joints.neck);
    Affine face = head * Shift(p.face);
    Affine brow = Shift({0, p.brows_down}) * Turn_About(p.frown, {-52, -350});

    bones[Bone::Body] = body;
    bones[Bone::Head] = head;
    bones[Bone::Face] = face;
    bones[Bone::Iris] = face * Shift(p.look);
    bones[Bone::Brow_L] = face * brow;
    bones[Bone::Brow_R] = face * Stretch(-1, 1) * brow;
    bones[Bone::Hair_Front] = head * Shift(p.face * Vec2{0.3f, 0.2f});
    bones[Bone::Hair_Back] = head * Shift(p.face * -0.3f) * Turn_About(p.hair, {0, -400});

    auto place_arm = [&](const Limb_Pose& hand, const Joints::Side& rest, float side, Bone first) {
        // The hand leads, the elbow finds its place on the outer side. Near the face the hand keeps to the head.
        float near = std::clamp((-205 - hand.place.y) / 40, 0.f, 1.f);
        Vec2 a = body * (rest.shoulder + Vec2{12 * side, 8} * near), b = Lerp(body * hand.place, head * hand.place, near);
        b = a + (b - a) * (1 + (size.arms - 1) * (1 - near));

        Vec2 way = b - a;
        float distance = way.Length(), length = (Distance(rest.elbow, rest.shoulder) + Distance(rest.hand, rest.elbow)) * size.arms;
        // An arm too long for its way folds outwards, `push` bends it further.
        Vec2 across = Vec2{-way.y, way.x} * (-side / std::max(distance, 1e-6f));
        float bend = std::min(40.f, 0.45f * std::sqrt(std::max(0.f, length * length - distance * distance)));
        Vec2 outwards{0.94f * side, 0.33f};
        Vec2 elbow = a + way * 0.46f + outwards * bend + across * (hand.push * std::clamp(2 * Dot(across, outwards), -1.f, 1.f));

        bones.all[size_t(first)] = Reach(a, elbow, rest.shoulder, rest.elbow);
        bones.all[size_t(first) + 1] = Reach(elbow, b, rest.elbow, rest.hand);
        bones.all[size_t(first) + 2] = Shift(b) * Turn(Between(Unit(rest.hand - rest.elbow), Unit(b - elbow))) * Turn(hand.turn) *
                                       Shift(-rest.hand);
    };
    place_arm(p.hand_l, joints.left, -1, Bone::Arm_L);
    place_arm(p.hand_r, joints.right, 1, Bone::Arm_R);

    auto place_leg = [&](const Limb_Pose& foot, const Joints::Side& rest, float side, Bone first) {
        // The shin keeps its length, the thigh gives way: a knee seen from the front comes towards us.
        // Whoever sits has the feet before the body: what is longer of the thighs points at us.
        float foot_y = foot.front > 0 ? foot.place.y + hip_height * (size.legs - 1) : foot.place.y * size.legs;
        Vec2 hip = body * rest.hip, ankle{foot.place.x, foot_y + rest.ankle.y};
        Vec2 way = ankle - hip;
        float distance = way.Length(), whole = Distance(rest.hip, rest.ankle), shin = Distance(rest.knee, rest.ankle);
        float share = distance < whole * size.legs ? std::min(0.84f, shin * size.legs / std::max(distance, 1e-6f)) : shin / whole;
        Vec2 knee = ankle - way * share + Vec2{side * foot.push, 0};

        bones.all[size_t(first)] = Reach(hip, knee, rest.hip, rest.knee);
        bones.all[size_t(first) + 1] = Reach(knee, ankle, rest.knee, rest.ankle);
        bones.all[size_t(first) + 2] = Shift(ankle) * Turn(foot.turn) * Shift(-rest.ankle);
    };
    place_leg(p.foot_l, joints.left, -1, Bone::Thigh_L);
    place_leg(p.foot_r, joints.right, 1, Bone::Thigh_R);

    for (size_t i = 1; i < bones.all.size(); ++i) bones.all[i] = figure * bones.all[i];
    return bones;
}
