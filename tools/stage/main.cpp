#include "engine/base/log.h"
#include "engine/base/text.h"
#include "tools/stage/commands.h"

#include <fstream>
#include <iostream>
#include <iterator>
#include <sys/wait.h>
#include <unistd.h>

static const char* const Usage =
    R"(stage [--save FOLDER] [--pictures FOLDER] [--log] [--ads all] SCRIPT     ("-" reads the script from standard input)

--log also prints what the game decides and why. --ads all shows every kind of ad, as `service profile all` does.
A script has one command a line, as they are written below; what stands in brackets may be left out.
)";

struct Options
{
    std::filesystem::path save, pictures = ".";
    std::string script, profile = "quiet";
};

struct Line
{
    std::string text;
    Words words; ///< without a remark
};

static std::vector<Line> Read_Script(std::istream& file)
{
    std::vector<Line> lines;
    for (std::string text; std::getline(file, text);) {
        std::istringstream words((' ' + text).substr(0, (' ' + text).find(" #")));
        lines.push_back({std::string(Trim(text)), Words(std::istream_iterator<std::string>(words), {})});
    }
    return lines;
}

/// Plays the lines from there to there. Of those before, the clock and the screen's size still hold.
static int Play(const Options& options, const std::vector<Line>& lines, size_t from, size_t to)
{
    Session session(options.save, options.pictures);
    session.Change_Service("profile", options.profile);
    for (size_t i = 0; i < to; ++i) {
        auto& [text, words] = lines[i];
        if (words.empty() || (i < from && words[0] != "clock" && words[0] != "size")) continue;
        auto complain = [&](const char* why) { std::cerr << options.script << ':' << i + 1 << ": " << text << "\n    " << why << '\n'; };
        try {
            Run_Line(session, words);
        } catch (const Bad_Line& failure) {
            return complain(failure.what()), 2;
        } catch (const std::exception& failure) {
            return complain(failure.what()), 1;
        }
    }
    return 0;
}

/// What comes after a kill is another game, in the world that the dead one left.
static int Play_All(const Options& options, const std::vector<Line>& lines)
{
    auto is_kill = [](const Line& line) { return !line.words.empty() && line.words[0] == "kill"; };
    for (size_t from = 0;;) {
        auto kill = std::find_if(lines.begin() + long(from), lines.end(), is_kill);
        if (kill == lines.end()) return Play(options, lines, from, lines.size());
        const size_t next = size_t(kill - lines.begin()) + 1;
        std::cout.flush();
        pid_t game = fork();
        if (game == 0) std::exit(Play(options, lines, from, next));
        int status = 0;
        waitpid(game, &status, 0);
        if (int result = WIFEXITED(status) ? WEXITSTATUS(status) : 1; result != 0) return result;
        from = next;
    }
}

static std::filesystem::path New_Empty_Folder()
{
    std::string name = (std::filesystem::temp_directory_path() / "fern_hollow_XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no folder for the saved world can be made");
    return name;
}

static int Print_Help(int result)
{
    std::cout << Usage;
    Print_Commands(std::cout);
    return result;
}

int main(int count, char** arguments)
{
    Options options;
    for (int i = 1; i < count; ++i) {
        std::string argument = arguments[i];
        if (argument == "--save" && i + 1 < count) options.save = arguments[++i];
        else if (argument == "--pictures" && i + 1 < count) options.pictures = arguments[++i];
        else if (argument == "--ads" && i + 1 < count) options.profile = arguments[++i];
        else if (argument == "--log") g_Log_Level = Log_Level::Debug;
        else if (argument != "--help" && options.script.empty()) options.script = argument;
        else return Print_Help(argument == "--help" ? 0 : 2);
    }
    if (options.script.empty() || (options.profile != "quiet" && options.profile != "all")) return Print_Help(2);

    std::ifstream file(options.script);
    const bool is_typed = options.script == "-";
    if (!is_typed && (!file || std::filesystem::is_directory(options.script)))
        return std::cerr << "can't read " << options.script << '\n', 2;
    const auto lines = Read_Script(is_typed ? std::cin : file);

    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    if (!options.save.empty()) {
        std::error_code refused;
        std::filesystem::create_directories(options.save, refused);
        if (refused) return std::cerr << "can't save in " << options.save.string() << '\n', 2;
        return Play_All(options, lines);
    }
    options.save = New_Empty_Folder();
    const int result = Play_All(options, lines);
    std::filesystem::remove_all(options.save);
    return result;
}
