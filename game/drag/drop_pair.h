#pragma once
#include "engine/shape/polygon.h"

#include <cstdint>
#include <optional>

/// A released thing and one target, as the rules see them: plain values in world units. What a thing shows of itself can
/// depend on its partner (a book turns its back to a bookshelf), so much stands here twice: plain, and for the partner.

struct Drop_Corners
{
    Vec2 top_left, top_right, bottom_left, bottom_right;

    static Drop_Corners Of(const Rect& r) { return {{r.min.x, r.max.y}, r.max, r.min, {r.max.x, r.min.y}}; }
};

struct Drop_Shape
{
    Vec2 foot;                         ///< the point that stands on a surface
    Rect bounds, partner_bounds;
    Drop_Corners area, partner_area;   ///< of a holder: of the surface that it offers
    Vec2 bottom, partner_bottom;       ///< the middle of its lower edge
};

struct Released : Drop_Shape
{
    Vec2 position;                     ///< of its own node
    std::vector<Vec2> reach;           ///< the points that look for a place on this target
    Rect outer;                        ///< bounds, the widest ones where the target asks for them
    float left = 0, right = 0;         ///< its edges when it stands in a holder
    float partner_left = 0, partner_right = 0;
    float to_left = 0, to_right = 0;   ///< how far it reaches from its foot
    float height_with_children = 0;
    bool is_character = false, carries_character = false, is_in_bin = false;
};

struct Drop_Target : Drop_Shape
{
    uint32_t id = 0, build_parent = 0; ///< the second only for a part of built furniture
    std::optional<Polygon> can_move, auto_move, front; ///< where things stand, what draws them in, what counts as before it
    float line_left = 0, line_right = 0; ///< ends of the line onto which things fall
    float top = 0;                     ///< its highest point, seen by the released thing
    float sorting_y = 0;
    std::vector<Vec2> rest_points;     ///< things come to rest along these; empty: on the lower edge of its surface

    // what it is
    bool is_door = false, has_leaf = false, is_open = false;
    bool takes_things = true;          ///< not while a door before it is closed
    bool is_holder = false, is_floor = false, has_top = false; ///< neither floor nor with a top: an ordinary surface
    bool is_floor_of_room = false;     ///< a floor with floor settings, see the next two
    bool arrives_from_below = false, only_characters = false;
    bool is_open_bin = false, is_water_surface = false;

    // how it takes things
    bool takes_characters = false, refuses_carried_characters = false;
    bool measures_small = false;       ///< compares only the standing edges with its width
    bool is_sideways = false;          ///< things go along its points up and down too
    bool takes_falling = false, slides_left = false, slides_right = false, skips_right = false, keeps_overhang = false;
    bool can_be_dragged = false, is_full_stack = false, is_special = false, has_front = false;

    // how it takes this thing
    bool refuses = false, is_closed_by_water = false, is_refused_by_editor = false, lacks_key = false;
    bool slot_knows_kind = true, slot_is_free = false, is_in_released = false;
    bool takes_in_front = false, has_seat = false, has_stack_spot = false, is_stackable = false, can_merge = false;
    bool is_above_front = false;       ///< it hides what is put before it, except kinds that it knows
    bool skips_inner_holders = false;
};

struct Drop_Pair
{
    Released start;
    Drop_Target cand;
};
