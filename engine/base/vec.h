#pragma once
#include <algorithm>
#include <cmath>

/// Plane geometry: y points up, angles are degrees counter-clockwise.

struct Vec2
{
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(float s) const { return {x * s, y * s}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator/(float s) const { return {x / s, y / s}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    Vec2& operator*=(float s) { return *this = *this * s; }
    bool operator==(const Vec2&) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
};

inline float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }

/// A saved position: z is depth, smaller in front.
struct Vec3
{
    float x = 0, y = 0, z = 0;

    Vec2 Plane() const { return {x, y}; }
    bool operator==(const Vec3&) const = default;
};

struct Color
{
    float r = 1, g = 1, b = 1, a = 1;

    Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;
};

inline Color Lerp(Color a, Color b, float t) { return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)}; }

struct Rect
{
    Vec2 min, max;

    Vec2 Size() const { return max - min; }
    Vec2 Centre() const { return (min + max) / 2; }
    Rect Moved(Vec2 way) const { return {min + way, max + way}; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    bool Touches(const Rect& o) const { return min.x <= o.max.x && o.min.x <= max.x && min.y <= o.max.y && o.min.y <= max.y; }
    void Add(Vec2 p)
    {
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    bool operator==(const Rect&) const = default;
};

/// An angle brought into -180..180.
inline float Signed_Angle(float degrees)
{
    float a = std::fmod(degrees + 180.f, 360.f);
    return a < 0 ? a + 180.f : a - 180.f;
}

inline constexpr float Degrees = 3.14159265358979f / 180.f;

inline Vec2 Turned(Vec2 v, float degrees)
{
    const float sine = std::sin(degrees * Degrees), cosine = std::cos(degrees * Degrees);
    return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

/// Plane transform: columns (a b) and (c d), then a shift.
struct Affine
{
    float a = 1, b = 0, c = 0, d = 1, x = 0, y = 0;

    Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + x, b * p.x + d * p.y + y}; }
    Affine operator*(const Affine& o) const
    {
        return {a * o.a + c * o.b, b * o.a + d * o.b, a * o.c + c * o.d, b * o.c + d * o.d, a * o.x + c * o.y + x, b * o.x + d * o.y + y};
    }
    float Determinant() const { return a * d - b * c; }
    Affine Inverse() const
    {
        float det = Determinant();
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        float i = 1 / det;
        return {d * i, -b * i, -c * i, a * i, (c * y - d * x) * i, (b * x - a * y) * i};
    }
};
