#include "tools/film/effect_sheet.h"

#include "engine/content/library.h"
#include "engine/device/window.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/draw/world_text.h"
#include "engine/loop/frame_loop.h"
#include "engine/time/tween.h"
#include "game/start/app.h"

static constexpr int Moments = 6;
static constexpr float Between_Moments = 0.25f, Frame = 1 / 60.f;

void Film_Effects(const std::string& out, std::span<const std::string> names)
{
    int rows = (int(names.size()) + 1) / 2;
    float cell = Camera::View_Width / (2 * Moments), row_height = cell * 1.6f;
    Open_Window("film", Vec2{Camera::View_Width, row_height * float(rows)} * 100);
    Content::Open(App::Default_Baked());
    Start_Drawing();
    Node::New("camera").Add<Camera>();
    // White is to be seen, too: a wall behind all.
    auto& wall = Node::New("wall").Add<Sprite>();
    wall.Set_Picture(&Content::Find_Drawing("any/effects")->Find_Part("paper_1")->picture);
    wall.Set_Area(Rect{{-100, -100}, {100, 100}});
    wall.Set_Color({0.97f, 0.87f, 0.76f, 1});

    for (int i = 0; i < int(names.size()); ++i) {
        Vec2 start{i % 2 ? 0 : -Camera::View_Width / 2, row_height * (float(rows) / 2 - float(i / 2) - 0.6f)};
        Text_Look name;
        name.text = names[size_t(i)];
        name.size = 0.2f;
        name.width = cell * Moments;
        name.align = 0;
        name.fill = {0.39f, 0.31f, 0.61f, 1};
        auto& text = Node::New("name", nullptr, start + Vec2{0.1f, row_height * 0.45f}).Add<World_Text>();
        text.Set_Look(name);
        for (int moment = 0; moment < Moments; ++moment)
            Call_Later(text, Between_Moments * (float(Moments - moment) - 0.5f),
                       [=, name = name.text] { Show_Effect(name, start + Vec2{cell * (float(moment) + 0.5f), 0}, 0.6f); });
    }
    for (float time = 0; time < Between_Moments * Moments; time += Frame) Frame_Loop::Step(Frame);
    Save_Picture(out);
    Close_Window();
}
