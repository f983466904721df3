#include "engine/device/keyboard.h"

#include <SDL2/SDL.h>

void Show_Keyboard()
{
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StartTextInput();
}

void Hide_Keyboard()
{
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

void Expect_Keyboard() {}
