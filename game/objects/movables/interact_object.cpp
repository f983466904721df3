#include "game/objects/movables/interact_object.h"

#include "game/objects/collider_drag_object.h"
#include "game/objects/drag_service.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Interact_Object)

void Interact_Object::First_Frame()
{
    Base_Object& object = Get_Base_Object();
    if (!m_Collider) { // a trigger of its own: others listen at the shape by which it is touched
        if (!object.m_Collider_Drag_Object) return;
        auto& shape = Node::New("Interact", &Get_Node()).Attach<Outline>();
        shape.m_Polygon = object.m_Collider_Drag_Object->m_Collider->m_Polygon;
        shape.Get_Node().Begin(shape);
        m_Collider = shape;
    }
    m_Collider->m_Layers = Outline_Of::Pair;
    if (m_Key_Object_Interact.empty()) return;
    m_Collider->m_Hears = Outline_Of::Pair;
    m_Collider->m_On_Enter = [this](Outline& other) {
        if (auto* partner = other.Get_Node().Get_In_Parents<Interact_Object>()) Meet(*partner);
    };
}

void Interact_Object::Meet(const Interact_Object& other)
{
    if (!Has_Kind(m_Key_Object_Interact, other.Get_Base_Object().Get_Curr_Type_Object())) return;
    Base_Object* held = Drag_Service::Get().Get_Target_Start_Move();
    bool is_brought_to_it = held && held->Get_Curr_Type_Object() != Get_Base_Object().Get_Curr_Type_Object();
    if (!is_brought_to_it) return;
    Jump();
    Play_Sound();
}

void Interact_Object::Jump()
{
    Sprite* picture = Get_Base_Object().m_Sprite.Get();
    if (!picture) return;
    constexpr float leg = 0.125f, larger = 1.1f;
    Node& node = picture->Get_Node();
    node.Set_Local_Scale(1);
    m_Tween_Scale = Scale_To(node, {larger, larger}, leg, {.on_complete = [this, &node] { m_Tween_Scale = Scale_To(node, {1, 1}, leg); }});
}

void Interact_Object::Play_Sound()
{
    const std::string& name = ++m_Count_Sound % 2 ? m_Sound_Name_2 : m_Sound_Name;
    if (name.empty()) return;
    ::Play_Sound(name);
}
