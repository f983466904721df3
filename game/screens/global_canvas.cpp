#include "game/screens/global_canvas.h"

#include "engine/draw/camera.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite.h"
#include "game/screens/base_ui.h"
#include "game/screens/screen_builder.h"

struct Registered_Screen
{
    const std::type_info& type;
    const char* drawing;
    int order;
};
static auto& Registered_Screens()
{
    static std::map<std::string, Registered_Screen, std::less<>> all;
    return all;
}

bool Register_Screen(const char* name, const std::type_info& type, const char* drawing, int order)
{
    return Registered_Screens().emplace(name, Registered_Screen{type, drawing, order}).second;
}

std::string_view Global_Canvas::Name_Of_Screen(const std::type_info& type)
{
    return std::ranges::find_if(Registered_Screens(), [&](auto& screen) { return screen.second.type == type; })->first;
}

Base_UI& Global_Canvas::Screen(std::string_view name) { return *Find_Screen(name)->Get_Component<Base_UI>(); }

Node* Global_Canvas::Find_Screen(std::string_view name)
{
    for (Node* screen : Get_Node().Children())
        if (screen->m_Name == name) return screen;
    auto found = Registered_Screens().find(name);
    if (found == Registered_Screens().end()) return nullptr;
    // Put together out of sight, so that it doesn't begin before it is opened.
    Node& workshop = Node::New("workshop", &Get_Node());
    workshop.Set_Active(false);
    Node& screen = Build_Screen(found->second.drawing, workshop, found->second.order);
    screen.Set_Active(false);
    screen.Set_Parent(&Get_Node(), Keep::Local);
    workshop.Destroy();
    return &screen;
}

void Global_Canvas::Follow_Camera() { Get_Node().Set_Parent(&Camera::Main()->Get_Node(), Keep::Local); }
void Global_Canvas::Leave_Camera() { Get_Node().Set_Parent(&Node::Persistent_Root(), Keep::Local); }

bool Global_Canvas::Close_Boards()
{
    bool is_any = false;
    for (Node* screen : Get_Node().Children()) {
        auto* board = screen->Get_Component<Base_UI>();
        auto* place = screen->Get_Component<Sorting_Group>();
        if (!board || !board->Is_Open() || !place || place->Order() < Screen_Order::First_Board || place->Order() >= Screen_Order::Loading)
            continue;
        board->Close_UI();
        is_any = true;
    }
    return is_any;
}

void Global_Canvas::Play_Blur_Effect(float time)
{
    constexpr float clears_in = 1;
    float end = time + clears_in;
    m_Blur_Effect->Set_Active(true);
    m_Tween_Blur = Tween_Value(*this, 0, end, end, [=, mist = Ref<Sprite>(m_Blur_Effect->Get_In_Children<Sprite>())](float passed) {
        mist->Set_Alpha(passed < time ? passed / time : end - passed);
    }, {.ease = Ease::Linear, .on_complete = [this] { m_Blur_Effect->Set_Active(false); }});
}
