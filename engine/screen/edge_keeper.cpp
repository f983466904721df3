#include "engine/screen/edge_keeper.h"

#include "engine/device/screen_shape.h"

static constexpr Vec2 Drawn_View{19.2f, 10.8f};

Edge_Keeper::Edge_Keeper(std::string_view edges)
{
    auto has = [&](std::string_view edge) { return edges.find(edge) != edges.npos; };
    m_Edges = {has("left") ? -1.f : has("right") ? 1.f : 0.f, has("bottom") ? -1.f : has("top") ? 1.f : 0.f};
}

void Edge_Keeper::Create() { Keep_To_Edges(); }
void Edge_Keeper::Enable() { Keep_To_Edges(); }

void Edge_Keeper::Keep_To_Edges()
{
    Rect safe = Safe_View();
    Vec2 shift{m_Edges.x < 0   ? safe.min.x + Drawn_View.x / 2
               : m_Edges.x > 0 ? safe.max.x - Drawn_View.x / 2
                               : 0,
               m_Edges.y < 0   ? safe.min.y + Drawn_View.y / 2
               : m_Edges.y > 0 ? safe.max.y - Drawn_View.y / 2
                               : 0};
    Get_Node().Set_Local_Position(Get_Node().Local_Position() + shift - m_Shift);
    m_Shift = shift;
}

void Edge_Keeper::Keep_All()
{
    for (Node* root : {&Node::Persistent_Root(), &Node::Scene_Root()}) {
        std::vector<Edge_Keeper*> all;
        root->Collect(all);
        for (Edge_Keeper* keeper : all) keeper->Keep_To_Edges();
    }
}
