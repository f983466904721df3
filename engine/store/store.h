#pragma once
#include <chrono>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <variant>

/// Values under text keys that stay when the game ends, in one file. All are in memory; a set is in the file when it
/// returns, so that a crash of the game loses nothing. What can't be written (the disk is full) stays in memory and goes
/// with the next write.
class Store
{
public:
    using Value = std::variant<int, float, std::string>;

    /// Opens the file of that folder. A damaged one is kept beside a fresh one that is built from the newest good copy.
    explicit Store(const std::filesystem::path& folder);
    ~Store();

    const Value* Find(const std::string& key) const;
    void Set(const std::string& key, Value value);
    void Delete(const std::string& key);
    void Delete_All();

    /// True when all is in the file.
    bool Is_Written() const { return m_Unwritten.empty(); }
    /// Also safe when the power goes, with a fresh copy to fall back on. For moments when nobody waits: pause, quit,
    /// between rooms.
    bool Sync();

    /// Several changes that reach the file all or not at all, when the outermost of these ends.
    class Together
    {
    public:
        explicit Together(Store& store) : m_Store(store) { ++store.m_Together; }
        ~Together()
        {
            if (--m_Store.m_Together == 0) m_Store.Write();
        }
        Together(const Together&) = delete;

    private:
        Store& m_Store;
    };

private:
    class File;
    using Entries = std::unordered_map<std::string, Value>;

    void Write();
    void Open();

    std::filesystem::path m_Folder;
    std::unique_ptr<File> m_File;
    Entries m_Entries;
    std::unordered_set<std::string> m_Unwritten; ///< keys set or deleted since the last write
    int m_Together = 0;
    bool m_Copy_Is_Old = false;
};
