#pragma once

/// The device's part of text_input.h: keys, or a keyboard on the screen.
void Show_Keyboard();
void Hide_Keyboard();
/// A button that leads to a text field is pressed: some phones bring up their keyboard only as that finger leaves it.
void Expect_Keyboard();
