#include "game/screens/people/ui_drag_drop_character.h"

#include "engine/content/library.h"
#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/draw/world_text.h"
#include "game/characters/dress_rig.h"
#include "game/characters/tile_character.h"
#include "game/drag/base_drag_and_drop.h"
#include "game/flow/sound_manager.h"
#include "game/rooms/house_controller.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/saved_world.h"
#include "game/screens/global_canvas.h"
#include "game/screens/screen_builder.h"

REGISTER_COMPONENT(UI_Drag_Drop_Character)
REGISTER_SCREEN(UI_Drag_Drop_Character, "character_panel", -10)

using Skins = DataSaved_Skin_Character;
using Tab = Type_Tab_Group_Character;

static constexpr Rect Shelf{{-9.6f, -5.4f}, {9.6f, -0.96f}};
static constexpr float Width_Slot = 2.5f, Hidden = -6.4f, Slide_Seconds = 0.5f;
static constexpr Type_Skin_Player Robinson = 25; ///< once he has left the shelf he stays where he is

void UI_Drag_Drop_Character::Create()
{
    Global_Canvas::Instance->m_UI_Drag_Drop_Character = this;
    m_Tabs_Area = m_Rect_Layout->Area();
    m_List = m_Layout_Character->Add<Scroll_List>();
    m_List->m_Make = [this](int, Node& list) -> Node& { return Make_Cell(list); };
    m_List->m_Show = [this](Node& cell, int row) { Show_Person(cell, m_People[size_t(row)]); };
    m_List->m_On_Pull = [this](int row, Vec2 down, Vec2 now) { return Remove_Out_UI(row, down, now); };
    m_List->Start(Shelf, Scroll_List::Way::Right);
}

// ---- opening and closing ----

void UI_Drag_Drop_Character::OnReadyOpenUI()
{
    m_Is_Closing = false;
    m_Curr_Tab = Tab::Default_Body_Medium;
    Update_Data_Group();
    m_List->Jump_To(0);
    if (auto* drag = Base_Drag_And_Drop::Instance.Get())
        drag->Set_Screen_Below([self = Ref<UI_Drag_Drop_Character>(this)](Base_Object& object, Vec2 finger) {
            return self && self->Take_Back(object, finger);
        });
    Get_Node().Set_Local_Position({0, Hidden});
    Slide(0, {});
}

void UI_Drag_Drop_Character::Play_Anim_Hide(std::function<void()> then)
{
    if (!Is_Open()) return then ? then() : void();
    m_Is_Closing = true;
    Slide(Hidden, [this, then = std::move(then)] {
        Close_UI();
        if (then) then();
    });
}

void UI_Drag_Drop_Character::Disable()
{
    if (auto* drag = Base_Drag_And_Drop::Instance.Get()) drag->Set_Screen_Below({});
}

void UI_Drag_Drop_Character::Slide(float to, std::function<void()> then)
{
    m_Tween_Slide.Kill();
    m_Tween_Slide = Move_Local_Y(Get_Node(), to, Slide_Seconds, {.ease = Ease::Linear, .on_complete = std::move(then)});
}

// ---- who is offered ----

void UI_Drag_Drop_Character::Update_Data_Group()
{
    m_Offered = Get_Offered_People();
    m_Curr_Tab = Check_Type_Tab_Group_Character(m_Offered, m_Curr_Tab);
    m_People = Get_People_Of_Tab(m_Offered, m_Curr_Tab);
    Show_Tabs();
    // A few stand in the middle of the shelf.
    float width = std::max(Width_Slot, (Shelf.max.x - Shelf.min.x) / float(std::max<size_t>(m_People.size(), 1)));
    m_List->Set_Rows(std::vector<Scroll_List::Row>(m_People.size(), {.length = width}));
}

/// Only tabs with somebody in them are there, side by side.
void UI_Drag_Drop_Character::Show_Tabs()
{
    int shown = 0;
    float step = m_All_Item_UI.size() > 1 ? 1.5f : 0, first = 0.75f;
    for (size_t i = 0; i < m_All_Item_UI.size(); ++i) {
        bool has_people = !Get_People_Of_Tab(m_Offered, Tab(i)).empty();
        m_All_Item_UI[i]->Set_Active(has_people);
        m_Obj_Highlight[i]->Set_Active(Tab(i) == m_Curr_Tab);
        if (has_people) m_All_Item_UI[i]->Set_Local_Position({first + step * float(shown++), m_All_Item_UI[i]->Local_Position().y});
    }
    Rect area = *m_Tabs_Area;
    area.max.x -= step * float(int(m_All_Item_UI.size()) - shown);
    m_Rect_Layout->Set_Area(area);
    m_UI_Group_Character->Set_Active(shown > 0);
}

void UI_Drag_Drop_Character::_Btn_Tab_OnClick(int tab)
{
    if (m_Is_Closing || Tab(tab) == m_Curr_Tab) return;
    Play_Click_Sound();
    m_Curr_Tab = Tab(tab);
    Update_Data_Group();
    m_List->Jump_To(0);
}

// ---- a place on the shelf ----

Node& UI_Drag_Drop_Character::Make_Cell(Node& list)
{
    static constexpr int before_Shelf = 1000;
    const Drawing_Part* slot = nullptr;
    for (auto& part : Content::Find_Drawing("screens/character_panel")->parts)
        if (!slot) slot = part.Find_Part("slot");
    Node& cell = Node::New("cell", &list);
    Node& place = Build_Pictures(*slot, cell);
    place.Set_Local_Position({0, slot->position.y - (Shelf.min.y + Shelf.max.y) / 2});
    Node& figure = Node::New("figure", &place);
    figure.Add<Rig>().Set_Order(10);
    const Drawing_Part& tag = *slot->Find_Part("m_Pos_Name_Tag");
    Node& name = Node::New("name", &place, tag.position);
    for (auto& part : tag.parts)
        if (part.text) {
            name.Set_Local_Position(tag.position + part.position);
            name.Add<World_Text>().Set_Look(*part.text);
        }
    name.Get_Component<World_Text>()->Set_Order(20);
    std::vector<Renderable*> drawn;
    cell.Collect(drawn);
    for (Renderable* picture : drawn) picture->Set_Order(picture->Order() + before_Shelf);
    return cell;
}

void UI_Drag_Drop_Character::Show_Person(Node& cell, const Offered_Person& person)
{
    Rig& rig = *cell.Get_In_Children<Rig>();
    rig.Get_Node().Set_Local_Scale(Get_Scale_Of_Body(Dress_Rig(rig, person.type, person.skin)));
    rig.Play("idle", true);
    cell.m_Name = "offered_" + To_Text(person.Get_Key());
    cell.Get_In_Children<World_Text>()->Set_Text(Get_Name_Of_Person(person.type, person.skin));
}

// ---- into the room and back ----

bool UI_Drag_Drop_Character::Remove_Out_UI(int row, Vec2 down, Vec2 now)
{
    auto* drag = Base_Drag_And_Drop::Instance.Get();
    Node* cell = m_List->Cell_Of(row);
    bool is_Upwards = now.y < down.y;
    if (!is_Upwards || m_Is_Closing || !cell || !drag || !drag->Get_Is_On_Mouse_Down() || !House_Controller::Instance) return false;
    const Offered_Person person = m_People[size_t(row)];
    Vec2 feet = cell->Get_In_Children<Rig>()->Get_Node().Position();

    Saved_World::Together together; // in both, or in neither
    Base_Object* object = House_Controller::Instance->Add_New_Item(person.Get_Key(), feet, true, false);
    if (!object) return false;
    Skins::Add_Skin_Character_To_House(DataSaved::Get_Curr_House(), person.type, person.skin);
    drag->Take_From_Screen(*object, feet - Camera::Main()->To_World(down));
    Update_Data_Group();
    return true;
}

/// What they hold stays in the room.
bool UI_Drag_Drop_Character::Take_Back(Base_Object& object, Vec2 finger)
{
    auto* person = object.Get_Node().Get_Component<Tile_Character>();
    if (!person || m_Is_Closing || finger.y > m_Pos_Top.Position().y) return false;
    Type_Character type = person->Get_Type_Character();
    Type_Skin_Player skin = person->Get_Type_Skin_Player();
    if (type == Type_Character::NPC || (type == Type_Character::Default && skin == Robinson)) return false;

    Saved_World::Together together;
    if (!person->Get_All_In_Hand().empty()) {
        constexpr float above_Edge = 0.5f;
        object.Get_Wrapper()->Set_Position({finger.x, Data_Manager::Instance->Get_Min_Y_Room() + above_Edge});
        person->Check_Remove_Object_Out_Hand();
    }
    object.On_Destroy_Object();
    Skins::Remove_Skin_Character_Out_House(DataSaved::Get_Curr_House(), type, skin);
    Update_Data_Group();
    auto back = std::ranges::find_if(m_People, [&](auto& other) { return other.type == type && other.skin == skin; });
    if (back != m_People.end()) m_List->Jump_To(int(back - m_People.begin()), 0.3f);
    Show_Effect("Smoke_Clothes", finger, 1);
    return true;
}
