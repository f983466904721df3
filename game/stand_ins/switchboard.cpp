#include "game/stand_ins/switchboard.h"

#include "engine/device/files.h"
#include "engine/device/surroundings.h"
#include "engine/time/clock.h"
#include "engine/time/routine.h"

static constexpr const char* Settings_File = "services.json"; ///< written by who works on the game
static constexpr const char* Memory_File = "phone.json";

static Json Read_Json(const char* file)
{
    auto text = Read_File(file);
    if (!text) return Json::object();
    Json read = Json::parse_or(*text, {});
    if (read.is_object()) return read;
    Log_Error(file, " can't be read");
    return Json::object();
}

Switchboard::Switchboard() : m_Memory(Read_Json(Memory_File))
{
    Set_Online(m_Knobs.is_online);
    Guarded(Settings_File, [&] { Change(Read_Json(Settings_File)); });
}

Switchboard::~Switchboard() { Write_Memory(); }

void Switchboard::Change(const Json& values)
{
    m_Knobs.Change(values);
    Set_Online(m_Knobs.is_online);
    if (values.contains("active")) m_Memory["active"] = m_Knobs.active;
}

void Switchboard::Write_Down(Entry entry)
{
    constexpr size_t longest = 10000;
    entry.frame = Frame_Count();
    Log_Debug("service ", entry.service, ' ', entry.operation, ' ', entry.arguments);
    m_Journal.push_back(std::move(entry));
    if (m_Journal.size() > longest) m_Journal.pop_front();
}

static Routine Wait(int frames, std::function<void()> call)
{
    for (; frames > 0; --frames) co_await Next_Frame{};
    call();
}

void Switchboard::Answer_After(int frames, std::function<void()> call) { Start_Routine(*this, Wait(std::max(frames, 1), std::move(call))); }

void Switchboard::Answer(const std::string& operation, std::function<void()> call)
{
    int frames = m_Knobs.delay.value(operation, 1);
    if (frames >= 0) Answer_After(frames, std::move(call));
}

bool Switchboard::Fails(const std::string& operation)
{
    int left = m_Knobs.fails.value(operation, 0);
    if (left > 0) m_Knobs.fails[operation] = left - 1;
    return left != 0;
}

bool Switchboard::Fills(Pretended_Ad kind) const
{
    return std::find(m_Knobs.fills.begin(), m_Knobs.fills.end(), kind) != m_Knobs.fills.end();
}

void Switchboard::Remember()
{
    if (std::exchange(m_Is_Writing, true)) return;
    Answer_After(1, [this] { Write_Memory(); });
}

void Switchboard::Write_Memory()
{
    if (std::exchange(m_Is_Writing, false)) Write_File(Memory_File, m_Memory.dump(1));
}
