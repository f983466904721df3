#include "game/building/shelf/catalogue.h"

#include "engine/content/library.h"
#include "engine/json/json.h"
#include "game/core/colour_text.h"

#include <set>

namespace {

constexpr std::string_view Of_Built_Houses = "Build_House_1_";

struct Table
{
    std::map<Type_Tab_Build_Main, std::vector<Type_Tab_Build_Sub>> tabs;
    std::map<Type_Tab_Build_Sub, std::vector<Model_Item_Build>> items;
    std::unordered_map<Type_Object, Type_Tab_Build_Sub> tab_of_kind;
    std::vector<Color> paints;
    Color allowed, refused;
};

Color Read_Color(const Json& text)
{
    auto color = hexToColor(text.get<std::string>());
    if (!color) throw Content_Error("not a colour: " + text.dump());
    return *color;
}

template <class Enum> Enum Read_Name(const std::string& name)
{
    Enum value;
    if (!Enum_From_Text(name, value)) throw Content_Error("no tab is called \"" + name + "\"");
    return value;
}

/// "LS001" is the first of the sofas.
Type_Tab_Build_Sub Tab_Of_Name(std::string_view name)
{
    bool is_numbered = name.size() > 2 && std::ranges::all_of(name.substr(2), [](char letter) { return letter >= '0' && letter <= '9'; });
    if (is_numbered)
        for (auto& entry : Names_Of(Type_Tab_Build_Sub()))
            if (entry.name.substr(0, 2) == name.substr(0, 2) && entry.name[2] == '_') return Type_Tab_Build_Sub(entry.value);
    return Type_Tab_Build_Sub::Other;
}

Table Read(const Json& file)
{
    Table table;
    for (auto [main, subs] : file.at("tabs").items())
        for (auto& sub : subs) table.tabs[Read_Name<Type_Tab_Build_Main>(main)].push_back(Read_Name<Type_Tab_Build_Sub>(sub));
    const Json& films = file.at("after_a_film");
    for (auto& name : films)
        if (!Content::Kinds().contains(name.get<std::string>())) throw Content_Error("no kind is called " + name.dump());

    for (auto [name, kind] : Content::Kinds().items()) {
        if (!name.starts_with(Of_Built_Houses)) continue;
        Type_Object number = kind.at("id");
        Type_Tab_Build_Sub tab = Tab_Of_Name(std::string_view(name).substr(Of_Built_Houses.size()));
        bool needs_film = std::find(films.begin(), films.end(), name) != films.end();
        table.tab_of_kind[number] = tab;
        table.items[tab].push_back({number, needs_film ? Type_Unlock::Ads : Type_Unlock::Free});
    }
    for (auto& [tab, items] : table.items) std::ranges::sort(items, {}, &Model_Item_Build::m_Type_Object);

    for (auto& color : file.at("paint")) {
        table.items[Type_Tab_Build_Sub::PP_Color_Of_Paint].push_back({Catalogue::Paint_Color, Type_Unlock::Free, int(table.paints.size())});
        table.paints.push_back(Read_Color(color));
    }
    table.allowed = Read_Color(file.at("outline").at("allowed"));
    table.refused = Read_Color(file.at("outline").at("refused"));
    return table;
}

const Table& Get_Table()
{
    static Table table;
    static int opened = -1;
    if (std::exchange(opened, Content::Open_Count()) != Content::Open_Count()) {
        auto file = Content::Looks().find("catalogue");
        table = file == Content::Looks().end() || file->empty() ? Table{} : Read(*file);
    }
    return table;
}

template <class Map, class Key> const auto& Find_List(const Map& lists, Key key)
{
    static const typename Map::mapped_type nothing;
    auto found = lists.find(key);
    return found == lists.end() ? nothing : found->second;
}

int Get_Number_In_Tab(Type_Object kind, Type_Tab_Build_Sub tab)
{
    auto& items = Catalogue::Get_All_Items(tab);
    auto found = std::ranges::find(items, kind, &Model_Item_Build::m_Type_Object);
    return found == items.end() ? -1 : int(found - items.begin());
}

} // namespace

const std::vector<Type_Tab_Build_Sub>& Catalogue::Get_Data_Type_Tab_Build_Sub(Type_Tab_Build_Main tab)
{
    return Find_List(Get_Table().tabs, tab == Type_Tab_Build_Main::Total ? Type_Tab_Build_Main::Guestroom : tab);
}

const std::vector<Model_Item_Build>& Catalogue::Get_All_Items(Type_Tab_Build_Sub tab) { return Find_List(Get_Table().items, tab); }

Type_Tab_Build_Sub Catalogue::Get_Type_Tab_Build_Sub(Type_Object kind)
{
    auto& tabs = Get_Table().tab_of_kind;
    auto found = tabs.find(kind);
    return found == tabs.end() ? Type_Tab_Build_Sub::None : found->second;
}

int Catalogue::Get_Type_Tile_Wall(Type_Object kind) { return Get_Number_In_Tab(kind, Type_Tab_Build_Sub::PW_Wallpaper); }
int Catalogue::Get_Type_Tile_Floor(Type_Object kind) { return Get_Number_In_Tab(kind, Type_Tab_Build_Sub::PF_Floor); }
bool Catalogue::Check_Is_Obj_Painting(Type_Object kind)
{
    return kind == Paint_Color || Get_Type_Tile_Wall(kind) >= 0 || Get_Type_Tile_Floor(kind) >= 0;
}

/// Worlds may remember a colour that is gone.
Color Catalogue::Get_Color_Paint_Wall(int id_color)
{
    auto& paints = Get_Table().paints;
    return paints.empty() || id_color < 0 ? Color{1, 1, 1, 1} : paints[size_t(id_color) % paints.size()];
}

Color Catalogue::Get_Color_Valid_Outline(bool is_valid_move) { return is_valid_move ? Get_Table().allowed : Get_Table().refused; }

void Catalogue::Check(const Json& catalogue)
{
    constexpr size_t places = 6;
    if (catalogue.empty()) return;
    Table table = Read(catalogue);
    std::set<Type_Tab_Build_Sub> shown;
    for (auto& [main, subs] : table.tabs) {
        if (subs.size() > places)
            throw Content_Error("the tab \"" + Name_Of(main) + "\" has more than " + std::to_string(places) + " in it");
        for (auto sub : subs)
            if (!shown.insert(sub).second) throw Content_Error("\"" + Name_Of(sub) + "\" stands in two tabs");
    }
    for (auto& [sub, items] : table.items)
        if (sub != Type_Tab_Build_Sub::Other && !shown.contains(sub))
            throw Content_Error("\"" + Name_Of(sub) + "\" is in no tab, and has things");
}
