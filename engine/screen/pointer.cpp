#include "engine/screen/pointer.h"

#include "engine/device/touch.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_order.h"
#include "engine/draw/sprite.h"

#include <optional>
#include <utility>

static std::optional<int64_t> s_Finger;
static Ref<Press_Area> s_Pressed;

struct Screen_Hit
{
    bool on_screen = false;
    Press_Area* area = nullptr;
};

/// The frontmost screen picture at that place decides.
static Screen_Hit Find_Hit(Vec2 pixel)
{
    if (!Camera::Main()) return {};
    Vec2 point = Camera::Main()->To_World(pixel);
    Draw_Order::Update();
    auto drawn = Draw_Order::Back_To_Front();
    for (auto renderable = drawn.rbegin(); renderable != drawn.rend(); ++renderable) {
        auto* sprite = dynamic_cast<const Sprite*>(*renderable);
        if (!sprite || !sprite->Get_Picture() || !sprite->World_Bounds().Contains(point)) continue;
        auto* surface = sprite->Get_Node().Get_In_Parents<Screen_Surface>();
        if (!surface) continue;
        auto* area = sprite->Get_Node().Get_In_Parents<Press_Area>();
        if (area || surface->m_Blocks) return {true, area};
    }
    return {};
}

bool Is_Over_Screen(Vec2 pixel) { return Find_Hit(pixel).on_screen; }
Press_Area* Press_Area_At(Vec2 pixel) { return Find_Hit(pixel).area; }

void Send_Touches_To_Screens()
{
    for (const Touch& touch : Touches()) {
        if (touch.phase == Touch_Phase::Began && !s_Finger) {
            s_Finger = touch.finger;
            s_Pressed = Press_Area_At(touch.pixel);
            if (s_Pressed && s_Pressed->m_On_Press) Guarded("press", [&] { s_Pressed->m_On_Press(touch.pixel); });
        } else if (touch.phase == Touch_Phase::Ended && touch.finger == s_Finger) {
            s_Finger.reset();
            Ref<Press_Area> pressed = std::exchange(s_Pressed, {});
            if (pressed && pressed->m_On_Release) Guarded("release", [&] { pressed->m_On_Release(touch.pixel); });
        }
    }
}
