#include "engine/sound/sound_bank.h"

#include "engine/base/log.h"
#include "engine/json/json.h"
#include "engine/sound/sound_file.h"

#include <fstream>

bool Sound_Bank::Load(const std::string& folder)
{
    m_Sounds.clear();
    m_Missing.clear();
    try {
        std::ifstream in(folder + "/sounds.json");
        const Json list = Json::parse(std::string(std::istreambuf_iterator(in), {}));
        for (auto [name, entry] : list.items()) {
            Sound& sound = m_Sounds[name];
            sound.file = folder + "/" + entry.at("file").get<std::string>();
            sound.music = entry.at("music");
            sound.vary = entry.at("vary");
        }
        return true;
    } catch (const std::exception& error) {
        Log_Error("no sounds: ", folder, "/sounds.json: ", error.what());
        return false;
    }
}

const Sound* Sound_Bank::Find(std::string_view name)
{
    auto found = m_Sounds.find(name);
    if (found != m_Sounds.end() && found->second.frames) return &found->second;
    if (m_Missing.contains(name)) return nullptr;

    if (found != m_Sounds.end()) {
        Sound& sound = found->second;
        Sound_File file(sound.file);
        if (file && file.Frames() > 0 && file.Channels() <= 2) {
            sound.channels = file.Channels();
            sound.rate = file.Rate();
            sound.frames = file.Frames();
            if (!sound.music) {
                sound.samples.resize(sound.frames * sound.channels);
                file.Read(sound.samples.data(), sound.frames);
            }
            return &sound;
        }
    }
    Log_Error(found == m_Sounds.end() ? "there is no sound '" : "can't read the sound '", name, "'");
    m_Missing.emplace(name);
    return nullptr;
}
