#pragma once
#include "game/objects/movables/base_object_move.h"

class Plant_Tree_Controller;

/// A plant that has grown in a bed. It belongs to the bed until it is taken away.
class Base_Object_Plant_Tree : public Base_Object_Move
{
public:
    void Set_Is_Tmp_Object(Plant_Tree_Controller& bed) { m_Plant_Tree_Controller = bed; }
    bool Get_Is_In_Bed() const;
    void Start_Moving() override;

private:
    Ref<Plant_Tree_Controller> m_Plant_Tree_Controller;
};
