#pragma once
#include "game/props/shared/machines/maker_machine.h"

/// The burger machine above the grills: what is ordered comes out above the grill on which less lies.
class Mall_Griller_Controller : public Maker_Machine
{
public:
    std::optional<Kind> m_All_Griller;
    std::vector<Mark> m_Pos_Spawn_Obj; ///< its nozzles

    CONTENT_FIELDS(Maker_Machine, m_All_Griller, m_Pos_Spawn_Obj)

    void Make_Food(Kind food);

protected:
    void Made(Base_Object* food) override;

private:
    size_t m_Nozzle = 0;
};

/// Orders one sort of food, and shines until it is there.
class Button_Spawn_Food : public Base_Click
{
public:
    Ref<Mall_Griller_Controller> m_Mall_Griller_Controller;
    std::optional<Kind> m_Key_Spawner;
    Ref<Node> m_Bg_Active, m_Light;

    CONTENT_FIELDS(Base_Click, m_Mall_Griller_Controller, m_Key_Spawner, m_Bg_Active, m_Light)

    void On_Item_Click() override;

private:
    void Shine(bool is_on);
    Tween m_Tween_Shine;
};
