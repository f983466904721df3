#include "engine/content/library.h"

#include "engine/base/text.h"
#include "engine/content/archive.h"

#include <lz4.h>

#include <fstream>
#include <future>
#include <set>
#include <unordered_map>

namespace {

struct Loaded_Set
{
    std::vector<Drawing> drawings;
    std::vector<int> layers; ///< of the texture array
};

struct Library
{
    std::filesystem::path folder;
    std::map<std::string, std::vector<std::string>, std::less<>> names; ///< of each set's drawings
    std::unordered_map<std::string_view, std::string_view> sets;        ///< of each drawing
    std::map<std::string, Loaded_Set, std::less<>> loaded;
    std::unordered_map<std::string_view, const Drawing*> drawings;
    Json kinds, effects, looks;
    std::unordered_map<int, std::string> kind_names;
    std::map<std::string, Json, std::less<>> rooms;
    std::vector<std::string> languages;
    std::unordered_map<std::string, std::vector<std::string>> words;
};

Library library;
int open_count = 0;

std::string Read_File(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file) throw Content_Error("can't read " + path.string());
    std::string bytes(size_t(file.tellg()), 0);
    file.seekg(0);
    file.read(bytes.data(), std::streamsize(bytes.size()));
    return bytes;
}

/// Without the file nothing is in it.
Json Read_Table(const std::filesystem::path& path)
{
    return std::filesystem::exists(path) ? Json::parse(Read_File(path)) : Json::object();
}

template <class Call> void Each_Picture(std::vector<Drawing_Part>& parts, const Call& call)
{
    for (auto& part : parts) {
        call(part.picture);
        Each_Picture(part.parts, call);
    }
}

void Read_Words(const std::string& text)
{
    for (auto line : Split(text, '\n')) {
        auto columns = Split(line, '\t');
        if (Trim(line).empty()) continue;
        std::vector<std::string> texts(columns.begin() + 1, columns.end());
        if (library.languages.empty()) library.languages = texts;
        else library.words[std::string(columns[0])] = texts;
    }
}

} // namespace

const Drawing_Part* Drawing_Part::Find_Part(std::string_view part) const
{
    for (auto& inner : parts) {
        if (inner.name == part) return &inner;
        if (auto* found = inner.Find_Part(part)) return found;
    }
    return nullptr;
}

const Drawing_Part* Drawing::Find_Part(std::string_view part) const
{
    for (auto& inner : parts)
        if (inner.name == part) return &inner;
    for (auto& inner : parts)
        if (auto* found = inner.Find_Part(part)) return found;
    return nullptr;
}

int Content::Open_Count() { return open_count; }

void Content::Open(const std::filesystem::path& folder)
{
    ++open_count;
    library = {};
    library.folder = folder;
    std::string index = Read_File(folder / "drawings.index");
    Archive_Reader reader(index);
    reader(library.names);
    for (auto& [set, names] : library.names)
        for (auto& name : names) library.sets[name] = set;
    library.kinds = Json::parse(Read_File(folder / "kinds.json"));
    library.effects = Read_Table(folder / "effects.json");
    library.looks = Read_Table(folder / "looks.json");
    for (auto& [name, kind] : library.kinds.items()) library.kind_names[kind.at("id").get<int>()] = name;
    Read_Words(Read_File(folder / "words.tsv"));
    for (auto set : {"start", "shared"})
        if (library.names.contains(set)) Load_Set(set);
}

void Content::Load_Set(std::string_view name)
{
    if (library.loaded.contains(name)) return;
    auto known = library.names.find(name);
    if (known == library.names.end()) throw Content_Error("no set of drawings is called \"" + std::string(name) + "\"");

    std::string bytes = Read_File(library.folder / "sets" / (known->first + ".drawings"));
    Loaded_Set set;
    int layer_count = 0;
    Archive_Reader reader(bytes);
    reader(layer_count, set.drawings);

    std::set<int> taken;
    for (auto& [other, loaded] : library.loaded) taken.insert(loaded.layers.begin(), loaded.layers.end());
    for (int layer = Text_Layer + 1; int(set.layers.size()) < layer_count; ++layer)
        if (!taken.contains(layer)) set.layers.push_back(layer);
    for (auto& drawing : set.drawings)
        Each_Picture(drawing.parts, [&](Picture& picture) {
            if (!picture.Is_Empty()) picture.atlas = uint8_t(set.layers[picture.atlas]);
        });

    auto& kept = library.loaded.emplace(known->first, std::move(set)).first->second;
    for (auto& drawing : kept.drawings) library.drawings[drawing.name] = &drawing;
}

void Content::Unload_Set(std::string_view name)
{
    auto loaded = library.loaded.find(name);
    if (loaded == library.loaded.end()) return;
    for (auto& drawing : loaded->second.drawings) library.drawings.erase(drawing.name);
    library.loaded.erase(loaded);
}

std::vector<std::string> Content::Loaded_Sets()
{
    std::vector<std::string> names;
    for (auto& [name, set] : library.loaded) names.push_back(name);
    return names;
}

std::vector<Atlas_Layer> Content::Read_Layers(std::string_view name)
{
    auto loaded = library.loaded.find(name);
    if (loaded == library.loaded.end()) throw Content_Error("the drawings of \"" + std::string(name) + "\" aren't loaded");
    std::string bytes = Read_File(library.folder / "sets" / (loaded->first + ".layers"));
    std::vector<std::string_view> packed;
    Archive_Reader reader(bytes);
    reader(packed);

    auto unpack = [](std::string_view from, int index) {
        Atlas_Layer layer;
        layer.index = index;
        size_t total = 0;
        for (int level = 0; level < Atlas_Levels; ++level) total += size_t(Atlas_Size >> level) * (Atlas_Size >> level) * 4;
        layer.memory = std::make_unique_for_overwrite<std::byte[]>(total);
        if (LZ4_decompress_safe(from.data(), reinterpret_cast<char*>(layer.memory.get()), int(from.size()), int(total)) != int(total))
            throw Content_Error("a layer of drawings is damaged");
        const std::byte* at = layer.memory.get();
        for (int level = 0; level < Atlas_Levels; ++level) {
            size_t size = size_t(Atlas_Size >> level) * (Atlas_Size >> level) * 4;
            layer.levels.push_back({at, size});
            at += size;
        }
        return layer;
    };
    std::vector<std::future<Atlas_Layer>> running;
    for (size_t i = 0; i < packed.size(); ++i) running.push_back(std::async(std::launch::async, unpack, packed[i], loaded->second.layers[i]));
    std::vector<Atlas_Layer> layers;
    for (auto& layer : running) layers.push_back(layer.get());
    return layers;
}

const Drawing* Content::Find_Drawing(std::string_view name)
{
    auto found = library.drawings.find(name);
    return found == library.drawings.end() ? nullptr : found->second;
}

std::string_view Content::Set_Of(std::string_view drawing)
{
    auto found = library.sets.find(drawing);
    return found == library.sets.end() ? std::string_view() : found->second;
}

const Json& Content::Kinds() { return library.kinds; }
const Json& Content::Effects() { return library.effects; }
const Json& Content::Looks() { return library.looks; }

const std::string* Content::Kind_Name(int id)
{
    auto found = library.kind_names.find(id);
    return found == library.kind_names.end() ? nullptr : &found->second;
}

const Json& Content::Room(std::string_view name)
{
    auto known = library.rooms.find(name);
    if (known != library.rooms.end()) return known->second;
    auto path = library.folder / "rooms" / (std::string(name) + ".json");
    if (!std::filesystem::exists(path)) throw Content_Error("no place is called \"" + std::string(name) + "\"");
    return library.rooms[std::string(name)] = Json::parse(Read_File(path));
}

const std::string& Content::Word(const std::string& key, int language)
{
    auto found = library.words.find(key);
    if (found == library.words.end() || found->second.empty()) return key;
    auto& texts = found->second;
    return language >= 0 && language < int(texts.size()) && !texts[language].empty() ? texts[language] : texts[0];
}

const std::vector<std::string>& Content::Languages() { return library.languages; }
