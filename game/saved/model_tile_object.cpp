#include "game/saved/model_tile_object.h"

#include <algorithm>

Model_Tile_Object Model_Tile_Object::Copy() const
{
    Model_Tile_Object copy = *this;
    copy.m_All_Children = std::make_shared<Children>(*m_All_Children);
    return copy;
}

bool Model_Tile_Object::Has_Child(const std::string& child) const
{
    return std::ranges::find(*m_All_Children, child) != m_All_Children->end();
}

void Model_Tile_Object::Add_Children(const std::string& child)
{
    Remove_Children(child);
    m_All_Children->push_back(child);
}

void Model_Tile_Object::Remove_Children(const std::string& child)
{
    auto found = std::ranges::find(*m_All_Children, child);
    if (found != m_All_Children->end()) m_All_Children->erase(found);
}

bool Model_Tile_Object::operator==(const Model_Tile_Object& other) const
{
    // The stored text says all that counts.
    return To_Json(*this) == To_Json(other);
}
