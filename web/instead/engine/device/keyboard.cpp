#include "engine/device/keyboard.h"

#include "engine/device/screen_shape.h"
#include "engine/device/text_input.h"

#include <emscripten.h>

void Show_Keyboard()
{
    const Written_Text written = Get_Written();
    EM_ASM({ Module.keyboard.show(UTF8ToString($0), $1, $2); }, written.text.c_str(), written.is_all_selected,
           written.pixel.y / Screen_Size().y);
}

void Hide_Keyboard() { EM_ASM(Module.keyboard.hide()); }
void Expect_Keyboard() { EM_ASM(Module.keyboard.expect()); }

/// keyboard.js tells the whole text after each change: phones correct whole words.
extern "C" EMSCRIPTEN_KEEPALIVE void Take_Written(const char* text)
{
    Report_Select_All();
    Report_Erase();
    Report_Text(text);
    if (Get_Written().text != text) Show_Keyboard(); // not all letters are taken
}

extern "C" EMSCRIPTEN_KEEPALIVE void Take_Done() { Report_Typing_Done(); }
