#include "engine/store/store_file.h"

#include "engine/base/text.h"
#include "engine/json/json.h"

#include <emscripten.h>

// The page's world.js has read everything before the game begins, and writes behind its back.
EM_JS_DEPS(store_file, "$stringToNewUTF8,$UTF8ToString")

/// A letter for the kind comes first.
static std::string To_Stored(const Store_Value& value)
{
    if (auto* text = std::get_if<std::string>(&value)) return 't' + *text;
    if (auto* number = std::get_if<int>(&value)) return 'i' + To_Text(*number);
    return 'f' + To_Text(std::get<float>(value));
}

static Store_Value From_Stored(const std::string& stored)
{
    const std::string value = stored.substr(1);
    if (stored[0] == 'i') return To_Int(value).value_or(0);
    if (stored[0] == 'f') return To_Float(value).value_or(0);
    return value;
}

Store_File::Store_File(const std::filesystem::path&, Use use) : m_State(State::New)
{
    if (use == Use::Read) return; // a copy: browsers look after what they keep
    const std::unique_ptr<char, void (*)(void*)> all(static_cast<char*>(EM_ASM_PTR(return stringToNewUTF8(Module.world.read()))),
                                                     std::free);
    const Json read = Json::parse(all.get());
    for (auto [key, stored] : read.items()) m_Read.emplace(key, From_Stored(stored.text()));
    if (!m_Read.empty()) m_State = State::Good;
}

Store_File::~Store_File() = default;

bool Store_File::Write(const std::unordered_set<std::string>& keys, const Store_Entries& entries)
{
    for (const std::string& key : keys) {
        auto entry = entries.find(key);
        const bool is_there = entry != entries.end();
        const std::string stored = is_there ? To_Stored(entry->second) : "";
        EM_ASM(Module.world.set(UTF8ToString($0), $1 ? UTF8ToString($1) : undefined), key.c_str(), is_there ? stored.c_str() : nullptr);
    }
    EM_ASM(Module.world.write());
    return true;
}

/// The browser does, as soon as it can: nobody waits for it, and there is nothing to copy.
bool Store_File::Sync() { return false; }

bool Store_File::Is_Refused() const { return EM_ASM_INT(return Module.world.isRefused()); }
