#include "game/services/phone_objects.h"

#include "engine/scene/node.h"

void Call_Node(const std::string& name, const std::string& operation, const std::string& text)
{
    Node* node = Node::Persistent_Root().Find(name);
    if (!node || !node->Is_Active()) return;
    for (auto& component : node->Components())
        if (component->Call_Operation(operation, text)) return;
}
