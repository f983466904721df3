#include "engine/device/text_input.h"

#include "engine/device/keyboard.h"

#include <optional>

static std::optional<Typing> s_Typing;

void Start_Typing(Typing typing)
{
    s_Typing = std::move(typing);
    Show_Keyboard();
}

void Stop_Typing()
{
    s_Typing.reset();
    Hide_Keyboard();
}

bool Is_Typing() { return s_Typing.has_value(); }
Written_Text Get_Written() { return s_Typing && s_Typing->written ? s_Typing->written() : Written_Text{}; }

/// A copy is called: the field may stop typing in the middle of its own call.
template <class... Said> static void Tell(std::function<void(Said...)> Typing::* what, const std::type_identity_t<Said>&... said)
{
    auto call = s_Typing ? (*s_Typing).*what : nullptr;
    if (call) call(said...);
}

void Report_Text(const std::string& text) { Tell(&Typing::on_text, text); }
void Report_Erase() { Tell(&Typing::on_erase); }
void Report_Select_All() { Tell(&Typing::on_select_all); }
void Report_Composed(const std::string& text) { Tell(&Typing::on_compose, text); }
void Report_Typing_Done() { Tell(&Typing::on_done); }
