#pragma once
#include <algorithm>
#include <filesystem>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

/// All that is wrong with the content, collected so that an author sees everything at once. Any thread may add.
class Problems
{
public:
    void Add(const std::filesystem::path& file, int line, const std::string& text);
    /// A file that can't be read at all is told alone: whatever names something in it would seem wrong, too.
    void Add_Unreadable(const std::filesystem::path& file, int line, const std::string& text);
    bool Empty() const { return m_All.empty() && m_Unreadable.empty(); }
    /// By file and line, each once: "content/kinds/home1/things.json:12: ..."
    std::vector<std::string> Sorted() const;

private:
    struct Problem
    {
        std::string file;
        int line;
        std::string text;
        auto operator<=>(const Problem&) const = default;
    };
    std::mutex m_Mutex;
    std::vector<Problem> m_All, m_Unreadable;
};

/// `; did you mean "off"?` when one of the names is close to the wrong one, else nothing.
std::string Did_You_Mean(std::string_view wrong, const std::vector<std::string>& names);

int Line_At(std::string_view text, size_t position);
/// All files below a folder with that extension, in order; none when there is no such folder.
std::vector<std::filesystem::path> Files_In(const std::filesystem::path& folder, const char* extension);
std::string Read_Content(const std::filesystem::path& path);
/// Leaves a file alone that already says so, so that nothing looks newer than it is.
void Write_Baked(const std::filesystem::path& path, std::string_view text);
