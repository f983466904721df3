#pragma once
#include "game/screens/ui_board.h"
#include "game/services/consent_form.h"
#include "game/stand_ins/switchboard.h"

/// The card for grown-ups. All three answers let the child play.
class Pretended_Consent : public UI_Board
{
public:
    std::function<void(Consent_Answer)> m_Then;

    void _Btn_Accept_All() { Choose(Consent_Answer::Accept_All); }
    void _Btn_Refuse() { Choose(Consent_Answer::Refuse); }
    void _Btn_Legitimate_Interest() { Choose(Consent_Answer::Legitimate_Interest); }

    CONTENT_FIELDS(UI_Board)
    CONTENT_OPERATIONS(Pretended_Consent, UI_Board, _Btn_Accept_All, _Btn_Refuse, _Btn_Legitimate_Interest)

private:
    void Choose(Consent_Answer answer);
};

/// Writes the answer into the phone's preferences as ad networks read it: one letter for each purpose and each company.
class Local_Consent : public Consent_Form
{
public:
    explicit Local_Consent(Switchboard& board) : m_Board(board) {}
    void Reset() override;
    void Request_Update(bool is_under_age, Then then) override;
    void Load_And_Show_If_Required(Then then) override;
    bool Can_Request_Ads() const override;

private:
    std::string Get_Status() const { return m_Board.m_Memory.value("consent", "required"); }
    void Set_Status(const std::string& status);
    void Show_Card();
    void Close(Consent_Answer answer);
    void Answer_All(const std::optional<std::string>& error);

    Switchboard& m_Board;
    std::vector<Then> m_Waiting; ///< for the one form that is open
};
