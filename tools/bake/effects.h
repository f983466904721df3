#pragma once
#include "tools/bake/json_file.h"

/// The effects of content/effects, one file each: a list of particle streams.
class Effect_Table
{
public:
    Effect_Table(const std::filesystem::path& content, Problems& problems);
    Json Merged() const;
    /// Reads them as the game does; Content is open by then.
    void Check() const;

private:
    std::vector<Json_File> m_Files;
};
