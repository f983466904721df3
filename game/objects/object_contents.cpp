#include "game/objects/object_contents.h"

#include "game/objects/person.h"

std::vector<Base_Object*> Object_Contents::Get_Children(Which which) const
{
    std::vector<Base_Object*> found;
    if (!m_Holder_Children) return found;
    for (int i = 0; i < m_Holder_Children->Child_Count(); ++i) {
        Node* wrapper = m_Holder_Children->Child(i);
        if (which == Which::Active && !wrapper->Is_Active()) continue;
        Node* node = wrapper->Child(0);
        if (Base_Object* object = node ? node->Get_Component<Base_Object>() : nullptr) found.push_back(object);
    }
    return found;
}

std::vector<Base_Object*> Object_Contents::Get_All_Obj_Sub() const
{
    std::vector<Base_Object*> parts;
    for (auto& part : m_All_Obj_Sub)
        if (part && &part->Get_Node() != &Get_Node()) parts.push_back(part.Get());
    return parts;
}

std::vector<Base_Object*> Object_Contents::Get_All_In_It(Which which) const
{
    auto all = Get_Children(which);
    std::ranges::copy(Get_All_Obj_Sub(), std::back_inserter(all));
    if (Person* person = Get_Person()) std::ranges::copy(person->Get_All_In_Hand(), std::back_inserter(all));
    return all;
}

std::vector<Base_Object*> Object_Contents::Get_All_Base_Obj_In_Child() const
{
    auto found = Get_Children();
    for (Base_Object* part : Get_All_Obj_Sub()) std::ranges::copy(part->Get_Children(), std::back_inserter(found));
    return found;
}

std::vector<Base_Object*> Object_Contents::Get_All_Character(Which which) const
{
    auto children = Get_Children(which);
    std::erase_if(children, [](Base_Object* child) { return !child->Get_Is_Character(); });
    return children;
}

int Object_Contents::Get_Child_Count() const { return m_Holder_Children ? m_Holder_Children->Child_Count() : 0; }

int Object_Contents::Get_Child_Count(uint32_t id_exclude) const
{
    auto children = Get_Children(Which::All);
    return int(std::ranges::count_if(children, [=](Base_Object* child) { return child->Get_Id() != id_exclude; }));
}

bool Object_Contents::Is_Has_Child() const
{
    if (Get_Child_Count() > 0) return true;
    return std::ranges::any_of(Get_All_Obj_Sub(), [](Base_Object* part) { return part->Get_Child_Count() > 0; });
}

Base_Object* Object_Contents::Get_Child_ID(Type_Object kind) const
{
    for (Base_Object* child : Get_Children(Which::All))
        if (child->Get_Curr_Type_Object() == kind) return child;
    return nullptr;
}

// ---- at any depth ----

Base_Object* Object_Contents::Get_First_Character_In_Child(int depth) const
{
    constexpr int deepest = 10;
    if (depth > deepest) return nullptr;
    for (Base_Object* object : Get_All_In_It()) {
        if (object->Get_Is_Character()) return object;
        if (Base_Object* character = object->Get_First_Character_In_Child(depth + 1)) return character;
    }
    return nullptr;
}

bool Object_Contents::Get_Is_Has_Object_In_Child(uint32_t id) const
{
    return std::ranges::any_of(Get_All_In_It(),
                               [=](Base_Object* object) { return object->Get_Id() == id || object->Get_Is_Has_Object_In_Child(id); });
}

float Object_Contents::Get_Max_Y_In_Child(float max_y, const Role_List& roles) const
{
    max_y = std::max(max_y, Get_Max_Y(roles));
    for (Base_Object* child : Get_All_Base_Obj_In_Child()) max_y = child->Get_Max_Y_In_Child(max_y, roles);
    return max_y;
}

float Object_Contents::Get_Height_Include_Child(const Role_List& roles) const
{
    return Get_Max_Y_In_Child(Get_Max_Y(roles), roles) - Get_Min_Y(roles);
}
