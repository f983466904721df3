#include "tools/bake/effects.h"

#include "engine/draw/particle_system.h"

Effect_Table::Effect_Table(const std::filesystem::path& content, Problems& problems)
{
    std::vector<std::filesystem::path> paths;
    for (auto& file : std::filesystem::directory_iterator(content / "effects"))
        if (file.path().extension() == ".json") paths.push_back(file.path());
    std::sort(paths.begin(), paths.end());
    for (auto& path : paths) m_Files.emplace_back(path, problems);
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
