#include "game/props/school/art/painting_tool.h"

#include "game/objects/collider_drag_object.h"
#include "game/props/school/art/drawing_board.h"
#include "game/props/shared/liquids/bottle_controller.h"
#include "game/props/shared/liquids/collider_detect_watering.h"

REGISTER_COMPONENT(Fill_Water_Shape_Paint)
REGISTER_COMPONENT(Painting_Object)
REGISTER_COMPONENT(Painting_Tool)

static constexpr float Shake_Angle = 12;
static constexpr float Paint_Time = 0.15f;
static constexpr float Tip_Reach = 0.6f;
static constexpr Color White;

// ---- shapes ----

void Fill_Water_Shape_Paint::Fade_Water()
{
    Set_Status_Food(Status_Food::Not_Cook);
    m_Tween_Fill_Water = Tween_Value(*this, 1, 0, m_Height / m_Speed_Fill, [this](float alpha) { m_Sprite_Water->Set_Alpha(alpha); },
                                     {.ease = Ease::Linear, .on_complete = [this] {
        Set_Height(0);
        m_Sprite_Water->Set_Color(White);
    }});
}

void Painting_Object::Paint(Color color)
{
    auto& paint = *Get_Component<Collider_Detect_Watering>();
    paint.Set_Color(color);
    paint.Apply_Change_Color();
    Get_Component<Fill_Water>()->Start_Fill_Water(Type_Water_Color::None);
}

// ---- brushes ----

/// The tap of the art room washes it, too, wherever its water runs over it.
void Painting_Tool::Create()
{
    constexpr float half_width = 0.15f;
    Node& node = Node::New("Washed", &Get_Node());
    auto& shape = node.Attach<Outline>();
    shape.m_Polygon = Polygon::Box({-half_width, 0}, {half_width, m_Pain_Anchor.local.y});
    shape.m_Layers = 0;
    shape.m_Hears = Outline_Of::Water;
    shape.m_On_Enter = [this](Outline& other) {
        auto* water = other.Get_Component<WaterInfo>();
        if (water && water->m_Type_Interact == Type_Interact::Clear_Paint) Set_Color(White);
    };
    node.Begin(shape);
}

void Painting_Tool::Set_Color(Color color)
{
    m_Color = color;
    Remember();
    Show_Color();
}

void Painting_Tool::Play_Holding_Event()
{
    std::vector<Painting_Object*> shapes;
    Node::Scene_Root().Collect(shapes);
    m_Painting_Objects.assign(shapes.begin(), shapes.end());
    constexpr float pause = 0.2f;
    m_Tween_Loop_Check_Scan = Call_Every(*this, pause, [this] { Loop_Check_Scan(); });
}

void Painting_Tool::Play_Drop_Event()
{
    m_Tween_Loop_Check_Scan.Kill();
    Kill_Shake();
}

/// Of all that is in reach the last counts, and before all shapes the colour at the board.
void Painting_Tool::Loop_Check_Scan()
{
    const Vec2 tip = m_Pain_Anchor.Position();
    auto is_near = [&](Vec2 point) { return Distance(point, tip) < Tip_Reach; };
    auto* board = Drawing_Board::Instance.Get();
    const auto colour = board ? board->Get_Current_Button_Color_Pos() : std::nullopt;
    if (colour && is_near(*colour)) {
        Play_Panting_Anim();
        m_Tween_Paint = Call_Later(*this, Paint_Time, [this] { Take_Color(); });
        return;
    }
    auto last = std::find_if(m_Painting_Objects.rbegin(), m_Painting_Objects.rend(),
                             [&](auto& shape) { return shape && is_near(shape->Get_Base_Object().Get_Pos_Cent()); });
    if (last == m_Painting_Objects.rend()) return Kill_Shake();
    Play_Panting_Anim();
    m_Tween_Paint = Call_Later(*this, Paint_Time, [this, shape = *last] {
        if (shape) Give_Color(*shape);
    });
}

void Painting_Tool::Take_Color()
{
    if (!Drawing_Board::Instance) return;
    const Color chosen = Drawing_Board::Instance->Get_Current_Color();
    if (Is_Same_Color(m_Color, chosen)) return;
    const bool mixes = !Is_Same_Color(m_Color, White) && !Is_Same_Color(chosen, White);
    Set_Color(mixes ? Blend_Color(m_Color, chosen) : chosen);
    Splash();
}

void Painting_Tool::Give_Color(Painting_Object& shape)
{
    if (Is_Same_Color(shape.Get_Component<Collider_Detect_Watering>()->Get_Color(), m_Color)) return;
    shape.Paint(m_Color);
    Splash();
}

void Painting_Tool::Splash() { Show_Effect("Paint_Splash", m_Pain_Anchor.Position()).Set_Start_Color(m_Color); }

void Painting_Tool::Play_Panting_Anim()
{
    if (m_Tween_Painting.Is_Running()) return;
    m_Tween_Painting = Tween_Value(*this, -Shake_Angle, Shake_Angle, Paint_Time, [this](float angle) {
        Tilt_Pictures(Get_Node(), {}, angle);
    }, {.ease = Ease::In_Out_Quad, .loops = 6, .loop = Loop::Back_And_Forth, .on_complete = [this] { Kill_Shake(); }});
}

void Painting_Tool::Kill_Shake()
{
    if (!m_Tween_Painting.Is_Running()) return;
    m_Tween_Painting.Kill();
    Tilt_Pictures(Get_Node(), {}, 0);
}
