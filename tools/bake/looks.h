#pragma once
#include "tools/bake/json_file.h"

/// The files of content/looks: how people look at first, what goes together, and colours to choose from.
class Look_Table
{
public:
    Look_Table(const std::filesystem::path& content, Problems& problems);
    Json Merged() const { return {{"default", m_People.value}, {"crowd", m_Crowd.value}, {"colors", m_Colors.value}, {"outfits", m_Outfits.value},
                                  {"people", m_Names.value}}; }
    /// Reads them as the game does; Content is open by then.
    void Check() const;

private:
    Json_File m_People, m_Crowd, m_Colors, m_Outfits, m_Names;
};
