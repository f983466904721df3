#pragma once
#include "game/objects/object_outline.h"

/// What a thing holds: its children, which lie on it or in it, and its parts, such as shelves, which hold things themselves.
class Object_Contents : public Object_Outline
{
public:
    enum class Which { Active, All };
    std::vector<Base_Object*> Get_Children(Which which = Which::Active) const; ///< directly in it
    std::vector<Base_Object*> Get_All_Obj_Sub() const;                         ///< its parts
    std::vector<Base_Object*> Get_All_In_It(Which which = Which::Active) const; ///< both, and what somebody has in the hands
    std::vector<Base_Object*> Get_All_Base_Obj_In_Child() const;               ///< children, also of its parts
    std::vector<Base_Object*> Get_All_Character(Which which = Which::Active) const;

    int Get_Child_Count() const;
    int Get_Child_Count(uint32_t id_exclude) const;
    bool Is_Has_Child() const; ///< also in its parts
    Base_Object* Get_Child_ID(Type_Object kind) const;

    // At any depth.
    Base_Object* Get_First_Character_In_Child(int depth = 0) const;
    bool Get_Has_Character_In_Child_2() const { return Get_First_Character_In_Child(); }
    bool Get_Is_Has_Object_In_Child(uint32_t id) const;
    float Get_Max_Y_In_Child(float max_y, const Role_List& roles = {}) const;
    float Get_Height_Include_Child(const Role_List& roles = {}) const;
};
