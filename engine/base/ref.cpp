#include "engine/base/ref.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <set>
#include <string>

static std::vector<uint32_t> s_Free_Slots;
static uint32_t s_Last_Id = 0;

Referable::Referable() : m_Id(++s_Last_Id)
{
    if (s_Free_Slots.empty()) {
        m_Slot = uint32_t(s_Generations.size());
        s_Generations.push_back(1);
    } else {
        m_Slot = s_Free_Slots.back();
        s_Free_Slots.pop_back();
    }
}

Referable::~Referable()
{
    End_References();
    s_Free_Slots.push_back(m_Slot);
}

void Referable::End_References()
{
    if (m_Gone) return;
    m_Gone = true;
    ++s_Generations[m_Slot];
}

void Throw_Missing(const char* type_name)
{
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type_name, nullptr, nullptr, nullptr), std::free);
    throw Missing_Reference(std::string("missing ") + (name ? name.get() : type_name));
}

void Log_First_Failure(const char* what, const char* reason)
{
    static std::set<std::string> seen;
    std::string line = std::string(what) + ": " + reason;
    if (seen.insert(line).second) Log_Error(line);
}
