#pragma once
#include "engine/base/vec.h"
#include "game/core/model_key_object.h"

#include <memory>
#include <vector>

/// What is remembered of a thing.
///
/// The children list is shared: a thing in the room and its record in the room's map hold the same one, so that a
/// holder forgets a child wherever that is decided. Use Copy for a record that goes its own way.
struct Model_Tile_Object : Model_Key_Object
{
    using Children = std::vector<std::string>; ///< key texts, in order

    int m_Index = 0;
    bool m_Is_Flip = false;
    std::optional<std::string> m_Sorting_Layer;
    int m_Order_In_Layer = 0;
    int m_Id_Color = 0; ///< negative: none chosen
    bool m_Is_In_Recycle_Bin = false;
    Vec3 m_Posision; ///< in its holder
    Vec3 m_Scale{1, 1, 1};
    Vec3 m_Rotation;
    Status_Object m_Status_Object = Status_Object::On;
    std::optional<Model_Key_Object> m_Type_Object_Parent; ///< who holds it
    std::shared_ptr<Children> m_All_Children = std::make_shared<Children>();

    SAVED_FIELDS(m_Index, m_Is_Flip, m_Type_Object, m_Type_Sub_Object, m_Type_Sub_Object_2, m_Sorting_Layer, m_Order_In_Layer, m_Id_Color,
                 m_Is_In_Recycle_Bin, m_Posision.x, m_Posision.y, m_Posision.z, m_Scale.x, m_Scale.y, m_Scale.z, m_Rotation.x, m_Rotation.y,
                 m_Rotation.z, m_Status_Object, m_Type_Object_Parent, m_All_Children)

    Model_Tile_Object() = default;
    explicit Model_Tile_Object(const Model_Key_Object& key) : Model_Key_Object(key) {}

    const Model_Key_Object& Get_Key() const { return *this; }
    Model_Tile_Object Copy() const; ///< with a children list of its own

    const Children& Get_Data_Children() const { return *m_All_Children; }
    void Set_Data_Children(Children children) { *m_All_Children = std::move(children); }
    void Add_Children(const std::string& child);    ///< once
    void Remove_Children(const std::string& child); ///< the first of that name
    bool Has_Child(const std::string& child) const;

    bool operator==(const Model_Tile_Object& other) const; ///< compares what the lists hold
};

/// The same as the map of a house keeps it; its stored text names the fields "a" to "u".
using Model_Data_Tile_Object = Model_Tile_Object;
