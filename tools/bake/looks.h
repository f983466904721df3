#pragma once
#include "engine/json/json.h"
#include "tools/bake/json_file.h"

/// The files of content/looks: how people look at first, what goes together, colours to choose from, and what
/// built houses are furnished with.
class Look_Table
{
public:
    Look_Table(const std::filesystem::path& content, Problems& problems);
    Json Merged() const
    {
        return {{"default", m_People.value},  {"crowd", m_Crowd.value},  {"colors", m_Colors.value},      {"outfits", m_Outfits.value},
                {"actions", m_Actions.value}, {"people", m_Names.value}, {"catalogue", m_Catalogue.value}};
    }
    /// Reads them as the game does; Content is open by then.
    void Check() const;

private:
    void Check_Clips() const;
    Json_File m_People, m_Crowd, m_Colors, m_Outfits, m_Actions, m_Names, m_Catalogue;
};
