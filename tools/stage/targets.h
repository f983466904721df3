#pragma once
#include "engine/scene/node.h"

#include <optional>
#include <string>

class Base_Object;

/// What a script names: a thing's key text (80_0_0), a node's name, or a place "x,y" in the world. Of several nodes with
/// one name, the one on top counts.
class Target
{
public:
    /// Throws Script_Failure when nothing is called that.
    static Target Find(const std::string& name);
    Node* Get_Node() const { return m_Node.Get(); }
    Base_Object& Get_Thing() const; ///< throws when it isn't one
    static bool Is_Alive(const std::string& name);

    /// Where a finger that comes down gets it, inside the view: by a drag or tap, or only by a tap.
    std::optional<Vec2> Touchable_Point(bool is_for_tap = false) const;
    std::string What_Covers_It() const;
    float Reachable_Part() const; ///< of a thing's touch outline, whether in view or not
    Vec2 Centre() const { return Bounds().Centre(); }
    /// Where something let go over it stands on it: just above the middle of its surface.
    Vec2 Drop_Point() const;
    bool Is_Button() const; ///< it is meant for the finger itself

private:
    Rect Bounds() const;
    bool Is_Touched_At(Vec2 point, bool is_for_tap) const;

    std::string m_Name;
    Ref<Node> m_Node; ///< none for a place
    Vec2 m_Place;
};

/// A spot of the room or map where a finger takes nothing, but moves the view; none when all is full.
std::optional<Vec2> Find_Empty_Spot();

/// A command or expectation that didn't hold.
struct Script_Failure : std::runtime_error
{
    using std::runtime_error::runtime_error;
};
