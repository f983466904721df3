#include "game/props/beach/stalls/coconut_tree.h"

#include "engine/time/clock.h"
#include "game/props/kitchen/food_click.h"

REGISTER_COMPONENT(Coconut_Spawn_Controller)
REGISTER_COMPONENT(Coconut_Tree_Controller)

void Coconut_Spawn_Controller::On_Item_Click()
{
    Base_Object* tree = Get_Base_Object().Get_Obj_Parent();
    auto* palm = tree ? tree->Get_Component<Coconut_Tree_Controller>() : nullptr;
    if (palm && !std::exchange(m_Is_Lock_Click, true)) palm->Let_Fall(*this);
}

void Coconut_Spawn_Controller::Set_Grow()
{
    Node& node = Get_Node();
    node.Set_Local_Scale(0.001f);
    m_Tween_Grow_Up = Call_Later(*this, 5, [this, &node] {
        m_Tween_Grow_Up = Scale_To(node, {0.5f, 0.5f}, 1, {.on_complete = [this, &node] {
            m_Tween_Grow_Up = Scale_To(node, {1, 1}, 1, {.delay = 4, .on_complete = [this] {
                m_Is_Lock_Click = false;
                m_Ripe_Since = Game_Time();
            }});
        }});
    });
}

/// The one that grew last stays, as long as there are others.
void Coconut_Tree_Controller::On_Item_Click()
{
    if (m_Tween_Shake.Is_Running()) return;
    m_Tween_Shake = Call_Later(*this, 1.05f, [] {});
    std::vector<Coconut_Spawn_Controller*> ripe;
    for (Base_Object* child : Get_Base_Object().Get_Children())
        if (auto* coconut = child->Get_Component<Coconut_Spawn_Controller>(); coconut && coconut->Get_Is_Ripe()) ripe.push_back(coconut);
    std::ranges::stable_sort(ripe, {}, &Coconut_Spawn_Controller::Get_Ripe_Since);
    if (!ripe.empty()) ripe[size_t(Random_Int(0, int(ripe.size()) - 1))]->On_Item_Click();
}

void Coconut_Tree_Controller::Let_Fall(Coconut_Spawn_Controller& coconut)
{
    if (Is_Running()) m_Falling->Set_Is_Lock_Click(false);
    m_Falling = coconut;
    Make(coconut.m_Key_Spawner);
}

void Coconut_Tree_Controller::Made(Base_Object* coconut)
{
    if (!coconut) return m_Falling->Set_Is_Lock_Click(false);
    // The finger that still taps the palm doesn't open it.
    if (auto* click = coconut->Get_Component<Food_Click>()) click->Set_Skip_Click(1);
    m_Falling->Set_Grow();
}
