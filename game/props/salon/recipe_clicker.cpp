#include "game/props/salon/recipe_clicker.h"

#include "game/core/root_global.h"
#include "game/screens/global_canvas.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Recipe_Clicker)
REGISTER_COMPONENT(UI_Recipe)
REGISTER_SCREEN(UI_Recipe, "recipe", 70)

void Recipe_Clicker::On_Item_Click()
{
    if (RootGlobal::Instance->m_Live_Data_In_Custom_House.Get() || !Global_Canvas::Instance) return;
    auto& screen = Global_Canvas::Instance->Screen<UI_Recipe>();
    if (screen.Is_Open()) return;
    screen.Open_UI();
    screen.Set_Recipe_Img(m_Sprite, m_Size);
}

void UI_Recipe::Set_Recipe_Img(const Picture* picture, Vec2 size)
{
    Vec2 half = size / 200;
    m_Image->Set_Picture(picture);
    m_Image->Set_Area(Rect{-half, half});
}

void UI_Recipe::OnReadyOpenUI()
{
    m_Bg_Image->Set_Alpha(0);
    m_Image->Get_Node().Set_Local_Scale(0);
    Fade(1, Ease::In_Quad, {});
}

void UI_Recipe::Close_Recipe()
{
    if (!Is_Open()) return;
    Play_Click_Sound();
    Fade(0, Ease::Out_Quad, [this] { Close_UI(); });
}

void UI_Recipe::Fade(float to, Ease ease, std::function<void()> then)
{
    constexpr float seconds = 0.3f;
    m_Tween_Fade = Tween_Value(*this, 1 - to, to, seconds, [this](float alpha) { m_Bg_Image->Set_Alpha(alpha); }, {.ease = Ease::Linear});
    m_Tween_Scale = Scale_To(m_Image->Get_Node(), {to, to}, seconds, {.ease = ease, .on_complete = std::move(then)});
}
