#include "engine/base/text.h"
#include "engine/content/library.h"
#include "engine/device/files.h"
#include "engine/device/screen_shape.h"
#include "engine/device/text_input.h"
#include "engine/draw/camera.h"
#include "engine/draw/world_text.h"
#include "engine/time/clock.h"
#include "game/building/build_house_manager.h"
#include "game/characters/people_in_room.h"
#include "game/characters/tile_character.h"
#include "game/core/my_utils.h"
#include "game/objects/base_object.h"
#include "game/rooms/house_controller.h"
#include "game/rooms/room_camera.h"
#include "game/saved/data_manager.h"
#include "game/saved/data_saved.h"
#include "game/saved/data_saved_object.h"
#include "game/saved/data_saved_skin_character.h"
#include "game/saved/house_maps.h"
#include "game/saved/layout_writer.h"
#include "game/saved/record_line.h"
#include "game/saved/saved_world.h"
#include "game/saved/util_game.h"
#include "game/stand_ins/local_services.h"
#include "tools/stage/daily.h"
#include "tools/stage/player.h"
#include "tools/stage/room_check.h"
#include "tools/stage/room_look.h"

#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>
#include <sys/wait.h>
#include <unistd.h>

/// A line that isn't understood.
struct Bad_Line : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

static const char* const Help =
    R"(stage [--save FOLDER] [--pictures FOLDER] [--log] [--ads all] SCRIPT     ("-" reads the script from standard input)

--log also prints what the game decides and why. --ads all shows every kind of ad, as `service profile all` does.

clock 2026-03-01 09:30        wall clock at the start; it runs with game time
seed 7                        random numbers
open                          show the first screen only; a tap on Play shows the first visit
start                         from the first screen until the town map can be used
enter House_Normal_Floor_1    go to a place as a player does
wait 1.5                      let game time pass; `wait 20 until ...` no longer than until an expectation is met, see `expect`
tap WHAT                      a thing's key text (80_0_0), a node's name, or x,y in the world
drag WHAT to WHAT in 0.4      press, move, release
press WHAT / move WHAT in 0.4 / release
touch 2 WHAT / lift 2         finger 2 comes down there, or moves there, without waiting: only `wait` lets time pass
picture room.png
view -12.5                    the middle of what is seen of a room
size 2400x1080 [90]           the screen, the first pixels of it taken by a camera hole
saves                         from here on print "saved HOUSE" after each commit of a room
where 80_0_0                  print in what it is, where its foot is, and how much of it a finger reaches
record 80_0_0                 print a thing's record as one line of JSON
look 900000001_4_0 [1#0#20..] print how somebody looks, the parts in the order of the saved record; with a text dress them so
layout                        print the room as it stands now, in the form of its file in content/rooms
stored Current_Language       print a stored value
type Lan Anh                  on the keyboard, in the place of all that is in the field; without a word the field is empty
expect record 80_0_0 s 1      also: expect stored KEY TEXT, expect alive WHAT, expect gone WHAT, expect sum WHAT 3: the
                              numbers written on it make 3, expect does WHAT Sit Dance1: somebody on it does one of these,
                              expect shown WHAT glow: that group of its drawing is to be seen, or hidden
bring KIND to 2,-3.5          a new thing of that kind, let go there
offer KIND                    one right onto each free hand that is seen, of everybody here: they take it
collect 3                     touch so many things here that hide a coin
fulfil                        give somebody here what they wish for
coins                         print those in the purse, all with those to be found here, and today's fulfilled wishes. Also:
                              expect coins +20, so many more in the purse since then, also after a kill; expect coins kept:
                              all are as many, found or not, and no wish came back
set 80_0_0 2,-3               move a record and its thing directly
service revenue 6             how the stand-ins for ads, settings and analytics behave: game/stand_ins/knobs.h. Ads that
                              fill the screen go by themselves after a second, unless `service ends_after -1`; consent is given, unless
                              `service consent_answer Asked`
journal                       what these services were asked and told since the last time
expect told mediation load    one of these lines begins so; the next such expectation looks further down. expect untold
                              mediation: none does, from there on
random 1000 seed 7            taps and drags of a small child
fingers 300 seed 7            three fingers at once on whatever there is, so many touches
go_to_town                    closes whatever is open, as a player would
tap_quickly 5 seed 7          everything in the room gets up to so many taps, one soon after the other
take 7                        something in the room, another for each number, is taken and carried about, but not let go
tap_everything                each thing of the room once; prints what no finger reaches and which furniture is silent
check                         once nothing falls any more: everything lies in one place, inside, as it is remembered; no
                              failure was logged; and what was in this room when the game ended last is there
restart                       quit, start and come back here: everything is seen as it was left
pause / resume / quit / kill
)";

/// Runs a script line by line.
class Script
{
public:
    Script(std::filesystem::path save, std::filesystem::path pictures) : m_Save(std::move(save)), m_Pictures(std::move(pictures))
    {
        Set_Wall_Seconds(Wall_From_Date(2026, 3, 1, 9, 30));
        Seed_Random(1);
    }

    void Run(const std::string& line)
    {
        std::istringstream words(line);
        std::vector<std::string> w;
        for (std::string word; words >> word;) w.push_back(word);
        if (w.empty()) return;
        for (auto& command : Commands)
            if (w[0] == command.name && w.size() > command.words && w.size() <= command.most + 1) return (this->*command.run)(w);
        throw Bad_Line("not understood; `stage --help` lists the commands");
    }

private:
    using Words = std::vector<std::string>;
    struct Command
    {
        std::string_view name;
        size_t words, most; ///< after the name
        void (Script::*run)(const Words&);
    };
    static const std::vector<Command> Commands;

    static float Number(const std::string& word)
    {
        if (auto number = To_Float(word)) return *number;
        throw Bad_Line("not a number: " + word);
    }
    static int Whole_Number(const std::string& word)
    {
        if (auto number = To_Int(word); number && *number >= 0) return *number;
        throw Bad_Line("not a whole number: " + word);
    }
    static Vec2 Place(const std::string& word)
    {
        auto parts = Split(word, ',');
        if (parts.size() != 2) throw Bad_Line("not a place like 2,-3.5: " + word);
        return {Number(std::string(parts[0])), Number(std::string(parts[1]))};
    }
    /// What the line may end with, such as `in 0.4`.
    static std::string Option(const Words& w, size_t from, const std::string& name, const std::string& normal)
    {
        if (w.size() == from) return normal;
        if (w.size() != from + 2 || w[from] != name) throw Bad_Line("it may end with `" + name + " " + normal + "`");
        return w[from + 1];
    }
    static float Seconds(const Words& w, size_t from) { return Number(Option(w, from, "in", "0.4")); }
    static std::string Rest(const Words& w, size_t from)
    {
        std::string text;
        for (size_t i = from; i < w.size(); ++i) text += (i > from ? " " : "") + w[i];
        return text;
    }
    App& Running()
    {
        if (!m_App) throw Script_Failure("the game isn't running: say `start` first");
        return *m_App;
    }
    Player& Hand()
    {
        Running();
        if (m_Is_Paused) throw Script_Failure("the game is paused: say `resume` first");
        return *m_Player;
    }

    void Clock(const Words& w)
    {
        int year, month, day, hour, minute;
        bool is_read = std::sscanf((w[1] + " " + w[2]).c_str(), "%d-%d-%d %d:%d", &year, &month, &day, &hour, &minute) == 5;
        if (!is_read || month < 1 || month > 12 || day < 1 || day > 31 || hour < 0 || hour > 23 || minute < 0 || minute > 59)
            throw Bad_Line("a clock reads 2026-03-01 09:30");
        Set_Wall_Seconds(Wall_From_Date(year, month, day, hour, minute));
    }
    void Seed(const Words& w) { Seed_Random(uint64_t(Whole_Number(w[1]))); }
    void Open(const Words&)
    {
        if (m_App) throw Script_Failure("the game is running already");
        m_App = std::make_unique<App>(
            App::Settings{.baked = App::Default_Baked(), .save = m_Save, .size = m_Size, .is_seen = false, .is_heard = false});
        Local_Services::Instance->m_Board.Change(m_Services);
        m_Told = m_Printed = 0;
        m_Player = std::make_unique<Player>(*m_App);
        DataSaved::Set_Is_Show_Rate_App(false); // a script isn't asked how it likes the game
    }
    void Start(const Words& w)
    {
        if (!m_App) Open(w);
        else if (m_Is_Started) throw Script_Failure("the game is running already");
        DataSaved::Set_Status_Tutorial(Type_Tutorials::Tut_Start_Game, 0); // it knows the town
        Hand().Start();
        m_Is_Started = true;
    }
    void Enter(const Words& w) { Hand().Enter(w[1]); }
    void Wait(const Words& w)
    {
        float seconds = Number(w[1]);
        Running();
        if (w.size() > 2) return Wait_Until(seconds, w);
        if (m_Is_Paused) Set_Wall_Seconds(Wall_Seconds() + std::lround(seconds));
        else m_Player->Wait(seconds);
    }
    void Wait_Until(float seconds, Words w)
    {
        if (w.size() < 5 || w[2] != "until") throw Bad_Line("wait 20 until alive 80_0_0, or another expectation");
        w.erase(w.begin() + 1, w.begin() + 3);
        for (constexpr float step = 0.1f;; seconds -= step) try {
                return Expect(w);
            } catch (const Script_Failure&) {
                if (seconds <= 0) throw;
                Hand().Wait(step);
            }
    }
    void Tap(const Words& w) { Hand().Tap(w[1]); }
    void Drag(const Words& w)
    {
        if (w[2] != "to") throw Bad_Line("drag WHAT to WHAT in SECONDS");
        float seconds = Seconds(w, 4);
        Hand().Press(w[1]);
        Hand().Wait(0.2f); // until it is lifted
        Hand().Move_To(w[3], seconds);
        Hand().Wait(0.3f); // it catches up with the finger
        Hand().Release();
    }
    void Press(const Words& w) { Hand().Press(w[1]); }
    void Move(const Words& w)
    {
        float seconds = Seconds(w, 2);
        Hand().Move_To(w[1], seconds);
    }
    void Release(const Words&) { Hand().Release(); }
    void Touch(const Words& w) { Hand().Put_Finger(Whole_Number(w[1]), w[2]); }
    void Lift(const Words& w) { Hand().Lift_Finger(Whole_Number(w[1])); }
    void Picture(const Words& w)
    {
        Running();
        std::filesystem::create_directories(m_Pictures);
        m_App->Save_Picture((m_Pictures / w[1]).string());
    }
    void View(const Words& w)
    {
        Running();
        if (!House_Controller::Instance) throw Script_Failure("no room is open");
        auto& camera = *House_Controller::Instance->m_Camera_Movement;
        camera.Go_To(camera.Clamp_Camera({Number(w[1]), 0}).x); // no further than a player can look
        m_Player->Wait(0.05f);
    }
    void Size(const Words& w)
    {
        auto parts = Split(w[1], 'x');
        constexpr int largest = 8192;
        if (parts.size() != 2) throw Bad_Line("a size reads 2400x1080");
        int width = Whole_Number(std::string(parts[0])), height = Whole_Number(std::string(parts[1]));
        if (std::min(width, height) < 1 || std::max(width, height) > largest) throw Bad_Line("no screen has that size");
        m_Size = {float(width), float(height)};
        int hole = w.size() > 2 ? Whole_Number(w[2]) : 0;
        Set_Safe_Area(Rect{{float(hole), 0}, m_Size});
        if (!m_App) return;
        m_App->Resize(m_Size);
        if (!m_Is_Paused) m_Player->Wait(0.05f);
    }
    void Saves(const Words&)
    {
        House_Maps::m_On_Saved = [](Type_House house) { std::cout << "saved " << Name_Of(house) << std::endl; };
    }

    static Json Record_Of(const std::string& name)
    {
        auto key = To_Key(name);
        if (!key) throw Bad_Line("not a key text: " + name);
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        const Model_Tile_Object* record = Data_Manager::Instance->Get_Map_Data().Find(name);
        return record ? Json::parse(To_Json(*record)) : Json();
    }
    static std::string Stored_Text(const std::string& key)
    {
        const Store_Value* value = Saved_World::Get_Store().Find(UtilGame::Stored_Key(key));
        if (!value) return "";
        if (auto* text = std::get_if<std::string>(value)) return *text;
        return std::holds_alternative<int>(*value) ? To_Text(std::get<int>(*value)) : To_Text(std::get<float>(*value));
    }
    static Base_Object& Thing(const std::string& what)
    {
        Node* node = Target::Find(what).Get_Node();
        auto* object = node ? node->Get_Component<Base_Object>() : nullptr;
        if (!object) throw Bad_Line("not a thing: " + what);
        return *object;
    }
    void Where(const Words& w)
    {
        Base_Object& object = Thing(w[1]);
        Base_Object* holder = object.Get_Obj_Parent();
        Vec2 foot = object.Get_Pos_Foot(), pixel = Camera::Main()->To_Pixel(foot);
        std::cout << w[1] << " in " << (holder ? To_Text(holder->Get_Key()) : "nothing") << " at " << foot.x << ',' << foot.y << " pixel "
                  << int(pixel.x) << ',' << int(pixel.y) << " reached " << int(100 * Target::Find(w[1]).Reachable_Part()) << '%'
                  << std::endl;
    }
    void Record(const Words& w) { std::cout << Record_Of(w[1]).dump() << std::endl; }
    void Look(const Words& w)
    {
        using Look_Record = Model_Data_Skin_Character;
        auto key = To_Key(w[1]);
        if (!key || !My_Utils::Check_Is_Character(key->m_Type_Object)) throw Bad_Line("nobody is called " + w[1]);
        auto type = My_Utils::Get_Type_Character(key->m_Type_Object);
        if (w.size() > 2) {
            auto look = From_Line<Look_Record>(w[2]);
            if (!look) throw Bad_Line("not a whole look: " + w[2]);
            DataSaved_Skin_Character::Set_Full_Data_Skin_Character(type, key->m_Type_Sub_Object, *look);
            for (auto& person :
                 People_In_Room::Instance ? People_In_Room::Instance->Get_All_Character() : std::vector<Ref<Tile_Character>>())
                if (person) person->Update_Anim_Character();
        }
        std::cout << To_Line(DataSaved_Skin_Character::Get_Full_Data_Skin_Character(type, key->m_Type_Sub_Object)) << std::endl;
    }
    void Layout(const Words&)
    {
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        Type_House house = Data_Manager::Instance->Get_Type_House();
        std::cout << Write_Layout(house, Content::Room(Name_Of(house)), Content::Kinds());
    }
    void Stored(const Words& w) { std::cout << Stored_Text(w[1]) << std::endl; }

    void Expect(const Words& w)
    {
        auto fail = [&](const std::string& found) { throw Script_Failure("expected " + Rest(w, 1) + ", found " + found); };
        if (w[1] == "alive" || w[1] == "gone") {
            bool alive = Target::Is_Alive(w[2]);
            if (alive != (w[1] == "alive")) fail(alive ? "it alive" : "it gone");
        } else if (w[1] == "stored" && w.size() > 3) {
            std::string stored = Stored_Text(w[2]);
            if (stored != Rest(w, 3)) fail(stored);
        } else if (w[1] == "record" && w.size() > 4) {
            Json record = Record_Of(w[2]);
            if (!record.contains(w[3])) return fail("no such field in " + record.dump());
            const Json& value = record[w[3]];
            std::string text = value.is_string() ? value.get<std::string>() : value.dump(), wanted = Rest(w, 4);
            auto number = To_Float(wanted);
            constexpr float close = 0.01f;
            bool same = number && value.is_number() ? std::abs(value.get<float>() - *number) <= close : text == wanted;
            if (!same) fail(text);
        } else if (w[1] == "sum" && w.size() > 3) {
            std::vector<World_Text*> numbers;
            Thing(w[2]).Get_Node().Collect(numbers);
            int sum = 0;
            for (auto* number : numbers) sum += To_Int(number->Get_Text()).value_or(0);
            if (sum != Whole_Number(w[3])) fail(To_Text(sum));
        } else if ((w[1] == "shown" || w[1] == "hidden") && w.size() > 3) {
            auto parts = Thing(w[2]).Get_Node().Children();
            auto part = std::ranges::find(parts, w[3], &Node::m_Name);
            if (part == parts.end()) throw Bad_Line("it has no part " + w[3]);
            if ((*part)->Is_Active() != (w[1] == "shown")) fail((*part)->Is_Active() ? "it shown" : "it hidden");
        } else if (w[1] == "does" && w.size() > 3) {
            auto people = Thing(w[2]).Get_All_Character();
            if (Thing(w[2]).Get_Is_Character()) people = {&Thing(w[2])};
            std::string all;
            for (Base_Object* person : people) {
                std::string does(Name_Of(person->Get_Component<Tile_Character>()->Get_Curr_Anim()));
                if (std::find(w.begin() + 3, w.end(), does) != w.end()) return;
                all += does + ' ';
            }
            fail(all);
        } else if (w[1] == "coins") {
            auto now = Daily::Count_Coins(), before = now; // perhaps in a game that was killed
            std::ifstream(Coins_File()) >> before.purse >> before.all >> before.wishes;
            bool is_right = w[2] == "kept" ? now.all == before.all && now.wishes == before.wishes
                                           : now.purse == before.purse + Whole_Number(w[2].substr(w[2][0] == '+'));
            if (!is_right) fail(To_Text(now) + ", before it was " + To_Text(before));
        } else if (w[1] == "told" || w[1] == "untold") {
            auto& journal = Local_Services::Instance->m_Board.m_Journal;
            size_t at = m_Told;
            while (at < journal.size() && !To_Text(journal[at]).starts_with(Rest(w, 2))) ++at;
            bool is_told = at < journal.size();
            if (is_told != (w[1] == "told")) fail(is_told ? To_Text(journal[at]) : "no such line");
            if (is_told) m_Told = at + 1;
        } else {
            throw Bad_Line("no such expectation; `stage --help` lists them");
        }
    }
    void Set(const Words& w)
    {
        auto key = To_Key(w[1]);
        if (!key) throw Bad_Line("not a key text: " + w[1]);
        Vec2 place = Place(w[2]);
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        if (!Target::Is_Alive(w[1])) throw Script_Failure("nothing here is called " + w[1]);
        std::vector<Base_Object*> all;
        Node::Scene_Root().Collect(all);
        for (Base_Object* object : all)
            if (object->Get_Key() == *key) {
                object->Get_Wrapper()->Set_Local_Position(place);
                object->Save_Data(); // a tap would put it back
            }
        Data_Manager::Instance->Set_Object_Position(*key, place);
    }

    void Bring(const Words& w)
    {
        Kind kind;
        if (!Enum_From_Text(w[1], kind)) throw Script_Failure("no kind of thing is called " + w[1]);
        if (w[2] != "to") throw Bad_Line("bring KIND to 2,-3.5");
        Vec2 place = Place(w[3]);
        auto key = DataSaved_Object::Get_New_Key(Type_Object(kind), 0);
        if (!key || !House_Controller::Instance) throw Script_Failure("there is no room for it");
        House_Controller::Instance->Add_New_Item(*key, place, New_Item_By::Foot, New_Item_Then::Falls);
        Hand().Wait(1);
        std::cout << To_Text(*key) << std::endl;
    }

    void Offer(const Words& w)
    {
        Kind kind;
        if (!Enum_From_Text(w[1], kind)) throw Script_Failure("no kind of thing is called " + w[1]);
        if (!House_Controller::Instance) throw Script_Failure("no room is open");
        auto refused = Hand().Offer(Type_Object(kind));
        for (auto& remark : refused) std::cout << remark << std::endl;
        if (!refused.empty()) throw Script_Failure(To_Text(int(refused.size())) + " hands don't take it");
    }

    // ---- services ----
    void Service(const Words& w)
    {
        const std::string text = Rest(w, 2);
        Json value = Json::parse(text, nullptr, false);
        Json change{{w[1], value.is_discarded() ? Json(text) : value}};
        try {
            Knobs().Change(change);
        } catch (const Content_Error& failure) {
            throw Bad_Line(failure.what());
        }
        m_Services.update(change);
        if (m_App) Local_Services::Instance->m_Board.Change(change);
    }
    static std::string To_Text(const Switchboard::Entry& entry)
    {
        return entry.service + ' ' + entry.operation + (entry.arguments.empty() ? "" : " ") + entry.arguments;
    }
    void Journal(const Words&)
    {
        Running();
        auto& journal = Local_Services::Instance->m_Board.m_Journal;
        for (; m_Printed < journal.size(); ++m_Printed)
            std::cout << journal[m_Printed].frame << ' ' << To_Text(journal[m_Printed]) << std::endl;
    }

    void Collect(const Words& w) { Daily::Collect(Hand(), Whole_Number(w[1])); }
    void Fulfil(const Words&) { std::cout << Daily::Fulfil(Hand()) << std::endl; }
    static std::string To_Text(const Daily::Coins& coins)
    {
        return ::To_Text(coins.purse) + ' ' + ::To_Text(coins.all) + ' ' + ::To_Text(coins.wishes);
    }
    template <class Any> static std::string To_Text(const Any& any) { return ::To_Text(any); }
    std::filesystem::path Coins_File() const { return m_Save / "coins_of_script"; }
    void Type(const Words& w)
    {
        if (!Is_Typing()) throw Script_Failure("no text field is open");
        Report_Select_All();
        Report_Erase();
        for (size_t i = 1; i < w.size(); ++i) Report_Text((i > 1 ? " " : "") + w[i]);
    }
    void Coins(const Words&)
    {
        std::ofstream(Coins_File()) << To_Text(Daily::Count_Coins());
        std::cout << To_Text(Daily::Count_Coins()) << std::endl;
    }

    void Random(const Words& w)
    {
        int count = Whole_Number(w[1]), seed = Whole_Number(Option(w, 2, "seed", "1"));
        Hand().Play_Randomly(count, uint32_t(seed));
    }
    void Fingers(const Words& w)
    {
        int count = Whole_Number(w[1]), seed = Whole_Number(Option(w, 2, "seed", "1"));
        Hand().Play_With_Fingers(count, uint32_t(seed));
    }
    void Go_To_Town(const Words&)
    {
        Hand().Find_Way_To_Town();
        if (int errors = Log_Error_Count()) throw Script_Failure("failures were logged: " + To_Text(errors));
    }
    void Take(const Words& w) { Hand().Take_Something(uint32_t(Whole_Number(w[1]))); }
    void Tap_Quickly(const Words& w)
    {
        int most = Whole_Number(w[1]), seed = Whole_Number(Option(w, 2, "seed", "1"));
        Hand().Tap_Quickly(most, uint32_t(seed));
    }
    void Tap_Everything(const Words&)
    {
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        for (auto& remark : Hand().Tap_Everything()) std::cout << remark << std::endl;
    }
    /// Something may still fall, or the bus be on its way.
    void Wait_Until_All_Has_Arrived()
    {
        constexpr float longest = 15, step = 0.1f;
        for (float waited = 0; !m_Is_Paused && waited < longest && Is_Anything_In_The_Air(); waited += step) Hand().Wait(step);
    }
    void Check(const Words&)
    {
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        Wait_Until_All_Has_Arrived();
        auto problems = Check_Room();
        Compare_With_Last_End(problems);
        for (auto& problem : problems) std::cout << problem << std::endl;
        if (!problems.empty()) throw Script_Failure("the room isn't in order");
        if (int errors = Log_Error_Count()) throw Script_Failure("failures were logged: " + To_Text(errors));
    }

    // ---- what the room held when the game ended, beside the saved world ----
    std::filesystem::path End_File() const { return m_Save / "end_of_game.json"; }
    void Remember_Things() const
    {
        std::filesystem::remove(End_File());
        // While a house is being furnished, what can be carried is another matter.
        if (!Data_Manager::Instance || Build_House_Manager::Get_Is_In_Build_House()) return;
        std::ofstream(End_File()) << Json{{"house", Name_Of(Data_Manager::Instance->Get_Type_House())}, {"things", Count_Things()}};
    }
    void Compare_With_Last_End(std::vector<std::string>& problems) const
    {
        std::ifstream file(End_File());
        if (!file) return;
        const Json end = Json::parse(file);
        if (end.at("house") != Name_Of(Data_Manager::Instance->Get_Type_House())) return;
        std::filesystem::remove(End_File()); // from now on things may be eaten
        auto now = Count_Things();
        for (auto& [thing, count] : end.at("things").items())
            if (now[thing] < count)
                problems.push_back(thing + ": " + To_Text(count.get<int>()) + " were there when the game ended, now " +
                                   To_Text(now[thing]));
    }

    void Pause(const Words&) { Running().Pause(m_Is_Paused = true); }
    void Resume(const Words&) { Running().Pause(m_Is_Paused = false); }
    void Quit(const Words&)
    {
        Running();
        Remember_Things();
        m_Player.reset();
        m_App.reset();
        m_Is_Started = m_Is_Paused = false;
    }
    std::vector<Room_Look> Look_For_A_While()
    {
        std::vector<Room_Look> looks{Get_Room_Look()};
        for (float seconds : {0.2f, 0.5f, 1.4f}) { // coloured lights change every 2 s
            Hand().Wait(seconds);
            looks.push_back(Get_Room_Look());
        }
        return looks;
    }
    void Restart(const Words& w)
    {
        if (!Data_Manager::Instance) throw Script_Failure("no room is open");
        std::string place(Name_Of(Data_Manager::Instance->Get_Type_House()));
        Wait_Until_All_Has_Arrived();
        auto before = Look_For_A_While();
        Quit(w);
        Start(w);
        Hand().Enter(place);
        constexpr float until_all_has_come = 2;
        Hand().Wait(until_all_has_come);
        Wait_Until_All_Has_Arrived();
        auto differences = Get_Differences(before, Look_For_A_While());
        for (auto& difference : differences) std::cout << difference << std::endl;
        if (!differences.empty()) throw Script_Failure("the room isn't as it was left");
    }
    void Kill(const Words&)
    {
        Remember_Things();
        std::cout.flush();
        _exit(0);
    }

    std::filesystem::path m_Save, m_Pictures;
    Vec2 m_Size{1920, 1080};
    std::unique_ptr<App> m_App;
    std::unique_ptr<Player> m_Player;
    bool m_Is_Started = false, m_Is_Paused = false;
    Json m_Services{{"ends_after", 60}, {"consent_answer", "Accept_All"}}; ///< their knobs, also after a restart
    size_t m_Told = 0, m_Printed = 0;    ///< lines of the journal
};

const std::vector<Script::Command> Script::Commands = {
    {"clock", 2, 2, &Script::Clock},     {"seed", 1, 1, &Script::Seed},
    {"open", 0, 0, &Script::Open},       {"start", 0, 0, &Script::Start},
    {"enter", 1, 1, &Script::Enter},     {"wait", 1, 99, &Script::Wait},
    {"tap", 1, 1, &Script::Tap},         {"drag", 3, 5, &Script::Drag},
    {"press", 1, 1, &Script::Press},     {"move", 1, 3, &Script::Move},
    {"release", 0, 0, &Script::Release}, {"picture", 1, 1, &Script::Picture},
    {"view", 1, 1, &Script::View},       {"size", 1, 2, &Script::Size},
    {"saves", 0, 0, &Script::Saves},     {"where", 1, 1, &Script::Where},
    {"record", 1, 1, &Script::Record},   {"stored", 1, 1, &Script::Stored},
    {"expect", 2, 99, &Script::Expect},  {"bring", 3, 4, &Script::Bring},
    {"offer", 1, 1, &Script::Offer},     {"set", 2, 2, &Script::Set},
    {"random", 1, 3, &Script::Random},   {"tap_quickly", 1, 3, &Script::Tap_Quickly},
    {"restart", 0, 0, &Script::Restart}, {"collect", 1, 1, &Script::Collect},
    {"fulfil", 0, 0, &Script::Fulfil},   {"coins", 0, 0, &Script::Coins},
    {"type", 0, 99, &Script::Type},      {"check", 0, 0, &Script::Check},
    {"pause", 0, 0, &Script::Pause},     {"resume", 0, 0, &Script::Resume},
    {"quit", 0, 0, &Script::Quit},       {"kill", 0, 0, &Script::Kill},
    {"look", 1, 99, &Script::Look},      {"layout", 0, 99, &Script::Layout},
    {"take", 1, 1, &Script::Take},       {"service", 2, 99, &Script::Service},
    {"journal", 0, 0, &Script::Journal}, {"tap_everything", 0, 0, &Script::Tap_Everything},
    {"touch", 2, 2, &Script::Touch},     {"lift", 1, 1, &Script::Lift},
    {"fingers", 1, 3, &Script::Fingers}, {"go_to_town", 0, 0, &Script::Go_To_Town},
};

static std::filesystem::path New_Empty_Folder()
{
    std::string name = (std::filesystem::temp_directory_path() / "fern_hollow_XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the saved world can be made");
    return name;
}

int main(int count, char** arguments)
{
    std::filesystem::path save, pictures = ".";
    std::string script, profile = "quiet";
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        if (argument == "--save" && i + 1 < count) save = arguments[++i];
        else if (argument == "--pictures" && i + 1 < count) pictures = arguments[++i];
        else if (argument == "--ads" && i + 1 < count) profile = arguments[++i];
        else if (argument == "--log") g_Log_Level = Log_Level::Debug;
        else if (argument != "--help" && script.empty()) script = argument;
        else return std::cout << Help, argument == "--help" ? 0 : 2;
    }
    if (script.empty() || (profile != "quiet" && profile != "all")) return std::cout << Help, 2;

    std::ifstream file(script);
    std::istream& lines = script == "-" ? std::cin : file;
    if (!lines || (script != "-" && std::filesystem::is_directory(script))) return std::cerr << "can't read " << script << '\n', 2;

    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    std::filesystem::path temporary;
    int result = 0;
    {
        std::error_code refused;
        if (save.empty()) save = temporary = New_Empty_Folder();
        else if (std::filesystem::create_directories(save, refused); refused)
            return std::cerr << "can't save in " << save.string() << '\n', 2;
        std::vector<std::string> all;
        for (std::string line; std::getline(lines, line);) all.push_back((' ' + line).substr(0, (' ' + line).find(" #")));
        auto is = [](const std::string& line, std::string_view command) { return Trim(line).substr(0, command.size()) == command; };

        // What comes after a kill is another game, in the world that the dead one left.
        size_t from = 0;
        auto next_kill = [&] {
            return size_t(std::find_if(all.begin() + long(from), all.end(), [&](auto& line) { return is(line, "kill"); }) - all.begin()) +
                   1;
        };
        for (size_t end = next_kill(); end < all.size(); from = end, end = next_kill()) {
            std::cout.flush();
            pid_t game = fork();
            if (game == 0) {
                all.resize(end);
                temporary.clear();
                break;
            }
            int status = 0;
            waitpid(game, &status, 0);
            if (result = WIFEXITED(status) ? WEXITSTATUS(status) : 1; result != 0) break;
        }

        Script player(save, pictures);
        player.Run("service profile " + profile);
        for (size_t number = 0; result == 0 && number < all.size(); ++number) {
            if (number < from && !is(all[number], "clock") && !is(all[number], "size")) continue;
            auto complain = [&](const char* why) {
                std::cerr << script << ':' << number + 1 << ": " << Trim(all[number]) << "\n    " << why << '\n';
            };
            try {
                player.Run(all[number]);
            } catch (const Bad_Line& failure) {
                complain(failure.what());
                result = 2;
            } catch (const std::exception& failure) {
                complain(failure.what());
                result = 1;
            }
        }
    }
    if (!temporary.empty()) std::filesystem::remove_all(temporary);
    return result;
}
