#pragma once
#include "engine/scene/node.h"

/// A button that closes something or leads back.
class Back_Button : public Component
{};

/// Escape, and the back button of a phone: taps the frontmost one of these. False when none is seen.
bool Press_Back_Button();
