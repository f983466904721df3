#include "engine/device/text_input.h"
#include "game/characters/character_looks.h"
#include "game/characters/people_in_room.h"
#include "game/characters/tile_character.h"
#include "game/core/my_utils.h"
#include "game/dressing/make_up.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/record_line.h"
#include "tools/stage/commands.h"

#include <iostream>

using Skins = DataSaved_Skin_Character;
using Look_Record = Model_Data_Skin_Character;

static std::pair<Type_Character, Type_Skin_Player> To_Person(const std::string& name)
{
    auto key = To_Key(name);
    if (!key || !My_Utils::Check_Is_Character(key->m_Type_Object)) throw Bad_Line("nobody is called " + name);
    return {My_Utils::Get_Type_Character(key->m_Type_Object), key->m_Type_Sub_Object};
}

static void Show_New_Looks()
{
    if (!People_In_Room::Instance) return;
    for (auto& person : People_In_Room::Instance->Get_All_Character())
        if (person) person->Update_Anim_Character();
}

static void Look(Session&, const Words& w)
{
    auto [type, skin] = To_Person(w[1]);
    std::cout << To_Line(Skins::Get_Full_Data_Skin_Character(type, skin)) << std::endl;
}

static void Set_Look(Session&, const Words& w)
{
    auto [type, skin] = To_Person(w[1]);
    auto look = From_Line<Look_Record>(w[2]);
    if (!look) throw Bad_Line("not a whole look: " + w[2]);
    Skins::Set_Full_Data_Skin_Character(type, skin, *look);
    Show_New_Looks();
}

static void Wear(Session&, const Words& w)
{
    auto [type, skin] = To_Person(w[1]);
    for (int tab = int(Type_Tab_Make_Up::Tab_Color_Skin); tab <= int(Type_Tab_Make_Up::Tab_Hair_After); ++tab) {
        auto part = Type_Tab_Make_Up(tab);
        if (part == Type_Tab_Make_Up::Tab_Jacket) continue; // nobody wears one
        for (int number : Character_Looks::Get_All_Numbers(part)) {
            if (Character_Looks::Get_Name_Skin(part, number) != w[2]) continue;
            My_Utils::Set_Is_Selected_Item_Make_Up(type, skin, part, number);
            return Show_New_Looks();
        }
    }
    throw Script_Failure("nothing to wear is called " + w[2]);
}

static void Type(Session&, const Words& w)
{
    if (!Is_Typing()) throw Script_Failure("no text field is open");
    Report_Select_All();
    Report_Erase();
    Report_Text(Join(std::span(w).subspan(1)));
}

static void Expect_Does(Session&, const Words& w)
{
    Base_Object& thing = Target::Find(w[2]).Get_Thing();
    std::string all;
    for (Base_Object* person : thing.Get_Is_Character() ? std::vector{&thing} : thing.Get_All_Character()) {
        std::string does(Name_Of(person->Get_Component<Tile_Character>()->Get_Curr_Anim()));
        if (std::find(w.begin() + 3, w.end(), does) != w.end()) return;
        all += does + ' ';
    }
    Fail(w, all);
}

const std::vector<Command> People_Commands = {
    {"look 900000001_4_0", "print how somebody looks, the parts in the order of the saved record", Look},
    {"look 900000001_4_0 1#0#20..", "dress them so", Set_Look},
    {"wear 900000001_4_0 Hat/H_10", "put that on somebody, by its name in content/rigs/character", Wear},
    {"type ...", "on the keyboard, in the place of all that is in the field; without a word the field is empty", Type},
    {"expect does WHAT ...", "somebody on it, or they themselves, do one of these: expect does 30145_0_1300 Sit Dance1", Expect_Does},
};
