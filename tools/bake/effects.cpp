#include "tools/bake/effects.h"

#include "engine/draw/particle_system.h"
#include "engine/json/json.h"

Effect_Table::Effect_Table(const std::filesystem::path& content, Problems& problems)
{
    for (auto& path : Files_In(content / "effects", ".json")) m_Files.emplace_back(path, problems);
}

Json Effect_Table::Merged() const
{
    Json all = Json::object();
    for (auto& file : m_Files) all[file.path.stem().string()] = file.value;
    return all;
}

void Effect_Table::Check() const
{
    for (auto& file : m_Files)
        for (size_t i = 0; i < file.value.size(); ++i) try {
                Read_Particle_Systems(Json::array({file.value[i]}));
            } catch (const std::exception& failure) {
                file.Report("/" + std::to_string(i), failure.what());
            }
}
