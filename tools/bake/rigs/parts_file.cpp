#include "tools/bake/rigs/parts_file.h"

#include <cstring>
#include <sstream>

std::string Replaced(std::string text, const Parts_File::Words& words)
{
    for (auto& [from, to] : words)
        for (size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size()) text.replace(at, from.size(), to);
    return text;
}

static std::string Markup(pugi::xml_node node)
{
    std::ostringstream out;
    for (auto child : node)
        if (child.type() == pugi::node_element) child.print(out, "", pugi::format_raw);
    return out.str();
}

Parts_File::Parts_File(const std::filesystem::path& path, const Words& replace, Problems& problems)
{
    std::string text = Replaced(Read_Content(path), replace);
    pugi::xml_document document;
    auto result = document.load_string(text.c_str());
    if (!result) {
        problems.Add(path, Line_At(text, size_t(result.offset)), std::string("not a whole drawing: ") + result.description());
        return;
    }
    for (auto element : document.document_element()) {
        std::string id = element.attribute("id").value();
        if (!std::strcmp(element.name(), "defs")) {
            m_Defs += Markup(element);
        } else if (id == "marks") {
            for (auto mark : element.children("circle"))
                m_Marks[mark.attribute("id").value()] = {mark.attribute("cx").as_float(), mark.attribute("cy").as_float()};
        } else if (!id.empty()) {
            m_Order.push_back(id);
            if (!m_Groups.emplace(id, Markup(element)).second)
                problems.Add(path, Line_At(text, size_t(element.offset_debug())), "\"" + id + "\" stands here twice");
        }
    }
}

const std::string* Parts_File::Inside(const std::string& group) const
{
    auto found = m_Groups.find(group);
    return found == m_Groups.end() ? nullptr : &found->second;
}

std::string Parts_File::Picture(const std::string& group) const
{
    const std::string* inside = Inside(group);
    if (!inside || inside->empty()) return {};
    bool uses_defs = inside->find("url(#") != std::string::npos;
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" overflow=\"visible\">" + (uses_defs ? "<defs>" + m_Defs + "</defs>" : "") + *inside +
           "</svg>";
}
