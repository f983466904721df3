#include "engine/device/text_input.h"

#include <SDL2/SDL.h>

#include <optional>

static std::optional<Typing> s_Typing;

void Start_Typing(Typing typing)
{
    s_Typing = std::move(typing);
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StartTextInput();
}

void Stop_Typing()
{
    s_Typing.reset();
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StopTextInput();
}

bool Is_Typing() { return s_Typing.has_value(); }

// Copies: the field may stop typing in the middle of its own call.
void Report_Text(const std::string& text)
{
    if (auto typing = s_Typing; typing && typing->on_text) typing->on_text(text);
}
void Report_Erase()
{
    if (auto typing = s_Typing; typing && typing->on_erase) typing->on_erase();
}
void Report_Typing_Done()
{
    if (auto typing = s_Typing; typing && typing->on_done) typing->on_done();
}
