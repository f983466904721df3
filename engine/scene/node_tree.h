#pragma once
#include "engine/scene/node.h"

/// What happens in the tree of nodes: the steps of active components, and the end of what was destroyed. The frame loop
/// says when.
class Node_Tree
{
public:
    static bool Run_First_Frames(); ///< false when some are left for the next frame, see slice.h
    static void Run_Frames();
    static void Run_Animations();
    static void Run_Late();
    static void Delete_Destroyed();
    static void Reset();

private:
    friend class Node;

    static void Add(Component& component);
    static void Remove(Component& component);
    static void Delete_Later(Node& node);
    static void Delete_Later(std::unique_ptr<Component> component);
};
