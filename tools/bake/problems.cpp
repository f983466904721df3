#include "tools/bake/problems.h"

#include <atomic>
#include <fstream>
#include <numeric>
#include <stdexcept>

void Problems::Add(const std::filesystem::path& file, int line, const std::string& text)
{
    std::lock_guard lock(m_Mutex);
    m_All.push_back({file.generic_string(), line, text});
}

void Problems::Add_Unreadable(const std::filesystem::path& file, int line, const std::string& text)
{
    std::lock_guard lock(m_Mutex);
    m_Unreadable.push_back({file.generic_string(), line, text});
}

std::vector<std::string> Problems::Sorted() const
{
    auto all = m_Unreadable.empty() ? m_All : m_Unreadable;
    std::sort(all.begin(), all.end());
    all.erase(std::unique(all.begin(), all.end()), all.end());
    std::vector<std::string> lines;
    for (auto& [file, line, text] : all) lines.push_back(file + ":" + (line ? std::to_string(line) + ":" : "") + " " + text);
    return lines;
}

/// How many letters must be added, dropped, replaced or swapped with their neighbour; capitals count half.
static float Edit_Distance(std::string_view a, std::string_view b)
{
    std::vector<std::vector<float>> cost(a.size() + 1, std::vector<float>(b.size() + 1));
    for (size_t i = 0; i <= a.size(); ++i)
        for (size_t j = 0; j <= b.size(); ++j) {
            if (!i || !j) {
                cost[i][j] = float(i + j);
                continue;
            }
            float change = a[i - 1] == b[j - 1] ? 0 : std::tolower(a[i - 1]) == std::tolower(b[j - 1]) ? 0.5f : 1;
            cost[i][j] = std::min({cost[i - 1][j] + 1, cost[i][j - 1] + 1, cost[i - 1][j - 1] + change});
            if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1]) cost[i][j] = std::min(cost[i][j], cost[i - 2][j - 2] + 1);
        }
    return cost[a.size()][b.size()];
}

std::string Did_You_Mean(std::string_view wrong, const std::vector<std::string>& names)
{
    const std::string* best = nullptr;
    float least = std::max(1.5f, float(wrong.size()) / 3);
    for (auto& name : names) {
        if (name == wrong) return ""; // that isn't what is wrong
        if (name.empty() || std::abs(float(name.size()) - float(wrong.size())) > least) continue;
        if (float distance = Edit_Distance(wrong, name); distance < least || (distance == least && !best)) least = distance, best = &name;
    }
    return best ? "; did you mean \"" + *best + "\"?" : "";
}

int Line_At(std::string_view text, size_t position)
{
    return 1 + int(std::count(text.begin(), text.begin() + std::min(position, text.size()), '\n'));
}

std::vector<std::filesystem::path> Files_In(const std::filesystem::path& folder, const char* extension)
{
    std::vector<std::filesystem::path> files;
    if (std::filesystem::exists(folder))
        for (auto& file : std::filesystem::recursive_directory_iterator(folder))
            if (file.path().extension() == extension) files.push_back(file.path());
    std::sort(files.begin(), files.end());
    return files;
}

std::string Read_Content(const std::filesystem::path& path)
{
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("can't read " + path.string());
    return {std::istreambuf_iterator<char>(file), {}};
}

void Write_Baked(const std::filesystem::path& path, std::string_view text)
{
    std::filesystem::create_directories(path.parent_path());
    if (std::filesystem::exists(path) && Read_Content(path) == text) return;
    static std::atomic<int> writes = 0; // two threads may paint the same picture: each writes a file of its own
    auto part = path;
    part += std::to_string(++writes) + ".part";
    std::ofstream file(part, std::ios::binary);
    file.write(text.data(), std::streamsize(text.size()));
    file.close();
    if (!file) throw std::runtime_error("can't write " + path.string());
    std::filesystem::rename(part, path);
}
