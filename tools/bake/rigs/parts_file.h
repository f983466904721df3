#pragma once
#include "tools/bake/problems.h"

#include <map>
#include <pugixml.hpp>

/// A drawing of character parts: its top-level groups as svg texts of their own. Colours and pieces are put in by text,
/// so that one family of garments gives many.
class Parts_File
{
public:
    /// `replace` gives {a} its colour, {pattern} its drawing.
    using Words = std::vector<std::pair<std::string, std::string>>;
    Parts_File(const std::filesystem::path& path, const Words& replace, Problems& problems);

    const std::vector<std::string>& Groups() const { return m_Order; }
    /// What is inside a group; null when there is no such group.
    const std::string* Inside(const std::string& group) const;
    /// As a whole drawing; empty for a group with nothing in it.
    std::string Picture(const std::string& group) const;
    const std::map<std::string, std::pair<float, float>>& Marks() const { return m_Marks; }

private:
    std::string m_Defs;
    std::vector<std::string> m_Order;
    std::map<std::string, std::string> m_Groups;
    std::map<std::string, std::pair<float, float>> m_Marks;
};

std::string Replaced(std::string text, const Parts_File::Words& words);
