#include "game/props/beach/stalls/coconut_tree.h"

#include "engine/time/clock.h"
#include "game/objects/objects_in_room.h"
#include "game/props/household/spawning/spawn_piece.h"
#include "game/props/kitchen/food_click.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Coconut_Spawn_Controller)
REGISTER_COMPONENT(Coconut_Tree_Controller)

void Coconut_Spawn_Controller::On_Item_Click()
{
    if (std::exchange(m_Is_Lock_Click, true)) return;
    Play_Sound("Fast_Food_Pick");
    Base_Object* tree = Get_Base_Object().Get_Obj_Parent();
    if (auto* palm = tree ? tree->Get_Component<Coconut_Tree_Controller>() : nullptr) palm->Let_Fall(*this);
    else Fall();
}

void Coconut_Spawn_Controller::Fall()
{
    Base_Object* table = m_Table ? Objects_In_Room::Find_Kind(*m_Table) : nullptr;
    Vec2 place = Get_Base_Object().Get_Pos_Cent();
    Vec2 end = table ? table->Get_Nearest_Point_Move({place.x + Random_Float(-0.1f, 0.1f), table->Get_Min_Y()}) : place;
    Base_Object* coconut = m_Key_Spawner ? Spawn_Piece(*m_Key_Spawner, 0, place, table, end) : nullptr;
    if (!coconut) {
        m_Is_Lock_Click = false;
        return;
    }
    Play_Sound("Coconut_Fall");
    // The finger that still taps the palm doesn't open it.
    if (auto* click = coconut->Get_Component<Food_Click>()) click->Set_Skip_Click(1);
    Set_Grow();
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
    if (m_Falling) m_Falling->Set_Is_Lock_Click(false);
    m_Falling = coconut;
    m_Tween_Delay_Click = Call_Later(*this, 0.5f, [this] {
        Ref<Coconut_Spawn_Controller> falling = std::exchange(m_Falling, nullptr);
        if (falling) falling->Fall();
    });
}
