#pragma once
#include "engine/scene/node.h"
#include "game/core/place_keys.h"

/// Over a house of the town map: tells that a puzzle waits in it.
class Map_Mission_Bubble : public Component
{
public:
    explicit Map_Mission_Bubble(Type_House_In_Town house) : m_House(house) {}
    void Create() override;

private:
    void Check_Init_Canvas_Mission();
    Type_House_In_Town m_House;
    Ref<Node> m_Bubble;
};
