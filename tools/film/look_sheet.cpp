#include "tools/film/look_sheet.h"

#include "engine/base/text.h"
#include "engine/content/library.h"
#include "engine/device/files.h"
#include "engine/device/window.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/world_text.h"
#include "engine/json/json.h"
#include "engine/loop/frame_loop.h"
#include "engine/time/clock.h"
#include "game/characters/dress_rig.h"
#include "game/characters/wardrobe/random_look.h"
#include "game/start/app.h"

static constexpr int Columns = 8, Rows = 3, Pixels = 320;

/// What is worn, to find it in the tables.
static std::string Names_Of(const Model_Data_Skin_Character& look)
{
    using enum Type_Tab_Make_Up;
    std::string all;
    for (auto tab : {Tab_Hair, Tab_Hair_After, Tab_Hat, Tab_Shirt, Tab_Pant, Tab_Dress, Tab_Shoe}) {
        std::string name = Character_Looks::Get_Name_Skin(look, tab);
        if (!name.ends_with("/empty")) all += name.substr(name.find('/') + 1) + " ";
    }
    return all;
}

void Film_Looks(const std::string& out, const std::string& who, int first)
{
    Set_Data_Folder(std::filesystem::temp_directory_path() / "film"); // nothing has been earned there
    Open_Window("film", Vec2{Columns, Rows} * Pixels);
    Content::Open(App::Default_Baked());
    Start_Drawing();
    Node::New("camera").Add<Camera>();
    if (auto seed = To_Int(who)) Seed_Random(*seed);

    constexpr float cell = Camera::View_Width / Columns;
    for (int i = 0; i < Columns * Rows; ++i) {
        Character_Look look;
        if (To_Int(who)) {
            look.parts = Random_Look::Get_Random_Model_Data_Character();
            look.colors = Random_Look::Get_Random_Color();
        } else {
            auto& people = Content::Looks().at(who);
            if (size_t(first + i) >= people.size()) break;
            look = Character_Looks::Read(people[size_t(first + i)]);
        }
        Vec2 foot{(float(i % Columns) + 0.5f) * cell - Camera::View_Width / 2, (Rows / 2.f - float(i / Columns) - 0.9f) * cell};
        Node& node = Node::New("person", nullptr, foot);
        node.Add<Sorting_Group>();
        Rig& rig = node.Add<Rig>();
        node.Set_Local_Scale(Get_Scale_Of_Body(Dress_Rig(rig, look)) * cell * 0.25f);
        rig.Play("idle", true);

        Text_Look text;
        text.text = std::to_string(first + i) + " " + Names_Of(look.parts);
        text.size = cell * 0.06f;
        text.width = cell;
        text.fill = {0.4f, 0.3f, 0.6f, 1};
        auto& name = Node::New("name", nullptr, foot - Vec2{0, cell * 0.07f}).Add<World_Text>();
        name.Set_Look(text);
        name.Set_Layer(1);
    }
    Frame_Loop::Step(1 / 30.f);
    Save_Picture(out);
    Close_Window();
}
