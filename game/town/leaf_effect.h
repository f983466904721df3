#pragma once
#include "engine/content/fields.h"

/// Leaves that begin to fall one after the other.
class LeafEffect : public Component
{
public:
    std::vector<Ref<Node>> effects;

    void Create() override;
    void First_Frame() override { ShowNextEffect(); }
    void ShowNextEffect();

    CONTENT_FIELDS(Component, effects)

private:
    size_t m_Shown = 0;
};
