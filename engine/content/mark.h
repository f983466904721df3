#pragma once
#include "engine/scene/node.h"

/// A point that goes with a node, such as where a hand holds a cup.
struct Mark
{
    Ref<Node> node;
    Vec2 local;

    explicit operator bool() const { return bool(node); }
    Vec2 Position() const { return node->To_World(local); }
};
