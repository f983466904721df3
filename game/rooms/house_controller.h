#pragma once
#include "engine/content/fields.h"
#include "engine/shape/outline.h"
#include "engine/time/tween.h"
#include "game/core/place_keys.h"
#include "game/core/singleton.h"
#include "game/objects/base_object.h"

class Camera_Movement;

/// What of a new thing is put at the point: its wrapper, as that of a thing that was there, or its foot.
enum class New_Item_By { Wrapper, Foot };

struct New_Item
{
    Model_Key_Object key;
    Vec2 place;
    New_Item_By by = New_Item_By::Wrapper;
    Type_Create_From_New then = Type_Create_From_New::None;
    std::optional<int> colour = {};
    std::string_view layer = {}; ///< of somebody's hand, or of the hook on which it hangs
};

/// The one controller of a room: which place it is, what its other parts need to know of each other, and the way in which
/// new things come into it.
class House_Controller : public Singleton<House_Controller>
{
public:
    Type_House m_Type_House{};
    Ref<Camera_Movement> m_Camera_Movement;
    std::vector<Polygon> m_Skip_Drag_Colliders;      ///< a press in one of these means nothing
    Mark m_Pos_Spawn_Character_In_Door;              ///< where somebody appears who comes through a door
    Mark m_Pos_Bi_Ngo_Left, m_Pos_Bi_Ngo_Right;      ///< the ends of the pumpkin cart's way
    Mark m_Pos_Camera_With_Elevator;                 ///< where the view begins for those who come by the elevator

    void First_Frame() override;

    bool Check_Is_Skip_On_Mouse_Down(Vec2 point) const;

    /// The view makes room for the character panel, and comes back.
    void Move_Up_Room(std::function<void()> on_move_end = {});
    void Move_Down_Down(std::function<void()> on_move_end = {});

    /// Something new in the room. Its record is written first; it then restores itself from it like any other. Without a
    /// template there is no thing, and nothing is written.
    Base_Object* Add_New_Item(const New_Item& item);
};
