#pragma once
#include "engine/base/ref.h"
#include "engine/base/text.h"
#include "game/stand_ins/knobs.h"

#include <deque>
#include <functional>

/// What all stand-ins share: how they behave, the journal of what they were asked and told, answers that come later, and
/// what a phone would remember.
class Switchboard : public Referable
{
public:
    struct Entry
    {
        int64_t frame;
        std::string service, operation, arguments;
    };

    Switchboard();
    ~Switchboard() override;
    Knobs m_Knobs;
    void Change(const Json& values); ///< of the knobs

    // ---- the journal: the newest entries, in the order in which they came ----
    template <class... Arguments> void Note(std::string_view service, std::string_view operation, const Arguments&... arguments)
    {
        std::string text;
        (text.append(text.empty() ? "" : " ").append(Join(arguments)), ...);
        Write_Down({0, std::string(service), std::string(operation), std::move(text)});
    }
    std::deque<Entry> m_Journal;

    // ---- answers ----
    /// Calls when the answer of that operation is due, in a later frame; never when the knob `delay` says so.
    void Answer(const std::string& operation, std::function<void()> call);
    void Answer_After(int frames, std::function<void()> call);
    /// Counts down the knob `fails`.
    bool Fails(const std::string& operation);
    bool Fills(Pretended_Ad kind) const;

    // ---- memory ----
    Json m_Memory = Json::object();
    void Remember(); ///< written once, in the next frame, however much changes in this one

private:
    void Write_Down(Entry entry);
    void Write_Memory();
    bool m_Is_Writing = false;
};
