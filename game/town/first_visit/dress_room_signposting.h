#pragma once
#include "engine/content/fields.h"

/// A sign beside the town's button to the dress-up room, until somebody has been there.
class Dress_Room_Signposting : public Component
{
public:
    void On_Click();

    CONTENT_OPERATIONS(Dress_Room_Signposting, Component, On_Click)
};
