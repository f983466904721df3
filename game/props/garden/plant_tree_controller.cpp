#include "game/props/garden/plant_tree_controller.h"

#include "engine/base/text.h"
#include "engine/content/library.h"
#include "engine/draw/particles.h"
#include "game/core/root_global.h"
#include "game/objects/collider_drag_object.h"
#include "game/objects/object_order.h"
#include "game/objects/object_template.h"
#include "game/props/garden/base_object_plant_tree.h"
#include "game/props/garden/sprinkler_controller.h"
#include "game/saved/data_saved_object.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Plant_Tree_Controller)

static constexpr int Max_Step_To_Full_Grown = 5;

void Plant_Tree_Controller::Create()
{
    if (m_Collider) m_Collider->m_Layers = Outline_Of::Planted;
    if (const Drawing* drawing = Content::Find_Drawing(m_Art))
        for (int step = 0; const Drawing_Part* part = drawing->Find_Part("step_" + To_Text(step)); ++step)
            m_Pictures.push_back(&part->picture);

    Node& plant = Node::New("Plant", &Get_Node(), m_Pos_Plant ? m_Pos_Plant.local : Vec2{});
    m_Sprite_Plant = plant.Add<Sprite>();
    Base_Object& bed = Get_Base_Object();
    if (bed.m_Sprite) m_Sprite_Plant->Set_Order(bed.m_Sprite->Order());
    bed.m_All_Sprite_Same_Order_Sprite.push_back(m_Sprite_Plant);
}

void Plant_Tree_Controller::First_Frame()
{
    RootGlobal::Instance->m_Live_Data_Start_Drag_Drop.Listen(*this, [this](bool is_dragging) {
        if (!is_dragging) m_Tween_Grow_Up.Kill();
    });
    RootGlobal::Instance->m_Live_Data_In_Custom_House.Listen(*this, [this](bool) { On_Ready_Update_UI(); });
}

void Plant_Tree_Controller::Set_Data(const Model_Key_Object&) { On_Ready_Update_UI(); }

void Plant_Tree_Controller::Set_Step(Step_Plant_Tree step)
{
    m_Step = step;
    Remember();
    On_Ready_Update_UI();
}

/// While its house is furnished, a grown plant is only a picture that moves with the bed.
void Plant_Tree_Controller::On_Ready_Update_UI()
{
    const int step = Get_Step();
    const bool is_furnishing = RootGlobal::Instance->m_Live_Data_In_Custom_House.Get();
    const bool is_thing = step >= Max_Step_To_Full_Grown && !is_furnishing;
    const bool is_picture = step >= 0 && !is_thing && !m_Pictures.empty();
    m_Sprite_Plant->Set_Picture(is_picture ? m_Pictures[std::min(size_t(step), m_Pictures.size() - 1)] : nullptr);
    if (is_thing) Create_Tile_Tree();
    else if (m_Grown) m_Grown->On_Destroy();
}

// ---- tools ----

bool Plant_Tree_Controller::Check_Can_Interact(const Base_Object& tool) const
{
    int step = Get_Step();
    if (!tool.Get_Component<Sprinkler_Controller>()) return step < 0; // a bag of seeds
    return step >= 0 && step < Max_Step_To_Full_Grown;
}

void Plant_Tree_Controller::Interact_With_Object(Base_Object& tool)
{
    if (auto* sprinkler = tool.Get_Component<Sprinkler_Controller>())
        return sprinkler->Start_Water(Get_Base_Object().Get_Id(), [this] { Loop_Grow_Up_Tree(); });
    Play_Sound("Seeds");
    Grow_Up_Tree();
}

void Plant_Tree_Controller::Stop_Interact(Base_Object& tool)
{
    if (auto* sprinkler = tool.Get_Component<Sprinkler_Controller>()) sprinkler->Stop_Water(Get_Base_Object().Get_Id());
    m_Tween_Grow_Up.Kill();
}

// ---- growing ----

void Plant_Tree_Controller::Grow_Up_Tree()
{
    if (Get_Step() >= Max_Step_To_Full_Grown) return;
    Set_Step(Step_Plant_Tree(Get_Step() + 1));
    Show_Effect("Bling_Bling_Small", m_Sprite_Plant->Get_Node().Position());
    if (Get_Step() > 0) Play_Sound("Flower_Grow");
}

void Plant_Tree_Controller::Loop_Grow_Up_Tree()
{
    m_Tween_Grow_Up.Kill();
    if (Get_Step() >= Max_Step_To_Full_Grown) return;
    m_Tween_Grow_Up = Call_Later(*this, 1, [this] {
        Grow_Up_Tree();
        Loop_Grow_Up_Tree();
    });
}

/// Until somebody takes it the plant has no record: the bed makes it again at every visit.
void Plant_Tree_Controller::Create_Tile_Tree()
{
    if (m_Grown || !m_Key_Tree_Full_Grown) return;
    auto key = DataSaved_Object::Get_New_Key(Type_Object(*m_Key_Tree_Full_Grown), 0);
    Base_Object* grown = key ? Spawn_Object(*key, nullptr, m_Sprite_Plant->Get_Node().Position()) : nullptr;
    if (!grown) return;
    m_Grown = grown;
    grown->Get_Order().Set_Order_In_Layer_V2(Get_Base_Object().Get_Order().Get_Sorting_Layer_Name(), m_Sprite_Plant->Order() + 1);
    if (auto* plant = dynamic_cast<Base_Object_Plant_Tree*>(grown)) plant->Set_Is_Tmp_Object(*this);
}

void Plant_Tree_Controller::On_Move_Tree_Done()
{
    m_Grown = nullptr;
    Set_Step(Step_Plant_Tree::None);
}
