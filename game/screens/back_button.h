#pragma once

/// Escape, and the back button of a phone: taps the frontmost button that closes something or leads back.
void Press_Back_Button();
