/*
 * Declares the services that count and remind, each working on a `Switchboard` that it borrows and
 * that must outlive it. Simple calls are noted right here; those that answer, can fail or keep
 * something are in the source file.
 */
#pragma once
#include "game/services/analytics.h"
#include "game/services/notifications.h"
#include "game/stand_ins/switchboard.h"

/// Events only go into the journal.
class Local_Analytics : public Analytics
{
public:
    explicit Local_Analytics(Switchboard& board) : m_Board(board) {}
    // The status comes from the knob `dependency`, read when the answer is given and not when the
    // question is asked.
    void Check_Dependencies(std::function<void(Dependency_Status)> then) override;
    void Set_Collection_Enabled(bool is_on) override { m_Board.Note("analytics", "set_collection_enabled", is_on); }
    void Set_Sign_Up_Method(const std::string& method) override { m_Board.Note("analytics", "set_sign_up_method", method); }
    void Log_Event(const std::string& name, const Parameters& parameters) override;
    void Dispose() override { m_Board.Note("analytics", "dispose"); }

private:
    Switchboard& m_Board;
};

// Keeps no totals: a purchase or an ad's revenue ends as one journal entry with its amount and
// currency.
class Local_Attribution : public Attribution
{
public:
    explicit Local_Attribution(Switchboard& board) : m_Board(board) {}
    void Track(const std::string& token, const std::optional<Money>& revenue) override;
    void Track_Revenue(const Revenue& revenue) override;

private:
    Switchboard& m_Board;
};

/// Keeps what is pending, with the moment when it is due. Nothing pops up on a desktop.
class Local_Notifications : public Notifications
{
public:
    explicit Local_Notifications(Switchboard& board) : m_Board(board) {}
    void Init() override;
    void Schedule(const Notice& notice) override;

private:
    Switchboard& m_Board;
};
