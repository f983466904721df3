#include "game/building/paint_area.h"

#include "engine/content/library.h"
#include "engine/draw/mask.h"
#include "engine/draw/sorting_group.h"
#include "game/building/shelf/catalogue.h"
#include "game/saved/data_global_manager.h"
#include "game/sound/sound_manager.h"

static constexpr const char* Walls[] = {"build/wallpaper_cloud", "build/wallpaper_leaf", "build/wallpaper_sweet", "build/wallpaper_sea"};
static constexpr const char* Floors[] = {"build/floor_wood", "build/floor_stone", "build/floor_marble", "build/floor_flowers"};

/// Null for a plain one, and for a design that is gone.
const char* Paint_Area::Get_Drawing(int tile) const
{
    auto& designs = m_Kind == Kind::Wall ? Walls : Floors;
    return tile >= 0 && tile < int(std::size(designs)) ? designs[tile] : nullptr;
}

void Paint_Area::Add_Piece(Sprite& drawn, const std::string& part)
{
    m_Pieces.push_back({drawn, part, drawn.Get_Picture(), drawn.Get_Node().Local_Position()});
}

bool Paint_Area::Check_Is_Can_Paint(Vec2 point) const
{
    return std::ranges::any_of(m_Pieces, [point](auto& piece) { return piece.sprite && piece.sprite->World_Bounds().Contains(point); });
}

/// All designs draw their parts at the same places as the plain one, from which the scenery is made.
void Paint_Area::Dress(Sprite& sprite, const Piece& piece, int tile, int id_color) const
{
    const char* name = Get_Drawing(tile);
    const Drawing* design = name ? Content::Find_Drawing(name) : nullptr;
    const Drawing* plain = Content::Find_Drawing(m_Kind == Kind::Wall ? "build/wall_white" : "build/floor_plain");
    const Drawing_Part* drawn = design ? design->Find_Part(piece.part) : nullptr;
    const Drawing_Part* origin = plain ? plain->Find_Part(piece.part) : nullptr;
    bool is_designed = drawn && origin;
    sprite.Set_Picture(is_designed ? &drawn->picture : piece.plain);
    sprite.Set_Color(is_designed ? Color{} : Catalogue::Get_Color_Paint_Wall(id_color));
    sprite.Get_Node().Set_Local_Position(is_designed ? piece.place + piece.plain->area.Centre() - origin->picture.area.Centre()
                                                     : piece.place);
}

// ---- what is remembered ----

void Paint_Area::Show_Remembered()
{
    auto& data = *Data_Global_Manager::Instance;
    const bool is_wall = m_Kind == Kind::Wall;
    int tile = is_wall ? int(data.Get_Type_Tile_Wall(m_House, m_Area, Type_Tile_Wall(m_Type_Tile_Default)))
                       : int(data.Get_Type_Tile_Floor(m_House, m_Area, Type_Tile_Floor(m_Type_Tile_Default)));
    int id_color = is_wall ? data.Get_Id_Color_Wall(m_House, m_Area, 0) : data.Get_Id_Color_Floor(m_House, m_Area, 0);
    for (Piece& piece : m_Pieces) Dress(*piece.sprite, piece, tile, id_color);
}

void Paint_Area::Remember(int tile, int id_color) const
{
    auto& data = *Data_Global_Manager::Instance;
    if (m_Kind == Kind::Wall) {
        data.Set_Type_Tile_Wall(m_House, m_Area, Type_Tile_Wall(tile));
        data.Set_Id_Color_Wall(m_House, m_Area, id_color);
    } else {
        data.Set_Type_Tile_Floor(m_House, m_Area, Type_Tile_Floor(tile));
        data.Set_Id_Color_Floor(m_House, m_Area, id_color);
    }
}

// ---- a new look ----

void Paint_Area::Start_Change(int tile, int id_color, Vec2 from)
{
    m_Tween_Anim.Finish();
    Remember(tile, id_color);
    const Drawing* disc = Content::Find_Drawing("build/outline_dot");
    if (!disc) return Show_Remembered();
    Play_Sound("Powder_Brush");

    // Each layer of the scenery has its own copy, right in front of what it will replace.
    std::map<int, Node*> layers;
    for (Piece& piece : m_Pieces) {
        Node*& group = layers[piece.sprite->Layer()];
        if (!group) {
            group = &Node::New("Spreading", piece.sprite->Get_Node().Parent());
            group->Add<Sorting_Group>().Set_Layer(piece.sprite->Layer());
        }
        group->Get_Component<Sorting_Group>()->Set_Order(piece.sprite->Order());
        auto& copy = Node::New(piece.part, group).Add<Sprite>();
        copy.Set_Order(piece.sprite->Order());
        copy.Set_Masking(Masking::Inside);
        Dress(copy, piece, tile, id_color);
    }
    constexpr float seconds = 0.5f, size = 400; // so that it covers the widest wall
    for (auto& [layer, group] : layers) {
        m_Spreading.emplace_back(*group);
        Node& mask = Node::New("Mask", group);
        mask.Set_Position(from);
        mask.Set_Local_Scale(0);
        mask.Add<Mask>().Set_Picture(&disc->parts.at(0).picture);
    }
    m_Tween_Anim = Tween_Value(*this, 0, size, seconds, [this](float scale) {
        for (auto& group : m_Spreading) group->Find("Mask")->Set_Local_Scale(scale);
    }, {.ease = Ease::Linear, .on_complete = [this] {
        for (auto& group : m_Spreading) group->Destroy();
        m_Spreading.clear();
        Show_Remembered();
    }});
}
