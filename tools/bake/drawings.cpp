#include "tools/bake/drawings.h"

#include "engine/content/archive.h"
#include "tools/bake/atlas.h"
#include "tools/bake/drawing_reader.h"
#include "tools/bake/parallel.h"
#include "tools/bake/rigs/characters.h"

namespace fs = std::filesystem;

/// To be raised when equal drawings are packed or described in another way.
static constexpr uint64_t Set_Version = 4;

Drawing_Sets Read_Drawings(const fs::path& content, Problems& problems)
{
    struct Found
    {
        fs::path path;
        std::string set, name;
        bool is_screen;
        Painted_Drawing drawing;
    };
    std::vector<Found> all;
    auto collect = [&](const fs::path& folder, const std::string& prefix, const std::string& set, bool is_screen) {
        if (!fs::exists(folder)) return;
        for (auto& file : fs::directory_iterator(folder))
            if (file.path().extension() == ".svg") all.push_back({file.path(), set, prefix + "/" + file.path().stem().string(), is_screen, {}});
    };
    if (fs::exists(content / "drawings"))
        for (auto& folder : fs::directory_iterator(content / "drawings"))
            if (std::string name = folder.path().filename().string(); folder.is_directory()) collect(folder.path(), name, name == "any" ? "shared" : name, false);
    collect(content / "screens", "screens", "shared", true);
    if (fs::exists(content / "screens"))
        for (auto& folder : fs::directory_iterator(content / "screens"))
            if (std::string name = folder.path().filename().string(); folder.is_directory()) collect(folder.path(), name, name, true);
    std::sort(all.begin(), all.end(), [](auto& a, auto& b) { return a.name < b.name; });

    Svg_Library library(problems);
    In_Parallel(all.size(), [&](size_t i) {
        const Svg_File& file = library.Open(all[i].path);
        all[i].drawing = all[i].is_screen ? Read_Screen(file, all[i].name, library) : Read_Object(file, all[i].name, library);
        if (auto set = file.Root().attribute("set")) all[i].set = set.value();
    });
    Drawing_Sets sets;
    for (auto& found : all) sets[found.set].push_back(std::move(found.drawing));
    for (auto& drawing : Read_Characters(content, problems)) sets["shared"].push_back(std::move(drawing));
    return sets;
}

static std::string Signature_Of(std::vector<Painted_Drawing>& drawings)
{
    uint64_t hash = Set_Version * 1000 + Painter::Version;
    for (auto& [drawing, paintings] : drawings) {
        Archive_Writer record;
        record(drawing);
        for (auto& p : paintings) record(p.svg, p.scale, p.size, p.tile, p.is_sharp, p.is_whole);
        hash = Hash(record.bytes, hash);
    }
    return std::to_string(hash);
}

int Bake_Drawings(Drawing_Sets& sets, const fs::path& out)
{
    int count = 0;
    Archive_Writer index;
    std::map<std::string, std::vector<std::string>, std::less<>> names;
    for (auto& [name, drawings] : sets) {
        for (auto& drawing : drawings) names[name].push_back(drawing.drawing.name);
        fs::path signature_file = out / "sets" / (name + ".signature");
        std::string signature = Signature_Of(drawings);
        if (fs::exists(signature_file) && Read_Content(signature_file) == signature) continue;
        Painter painter(out / "painted" / name);
        Bake_Set(name, drawings, painter, out);
        painter.Clean_Up();
        Write_Baked(signature_file, signature);
        count += int(drawings.size());
    }
    index(names);
    Write_Baked(out / "drawings.index", index.bytes);
    return count;
}
