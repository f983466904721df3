#include "game/stand_ins/local_consent.h"

#include "game/screens/global_canvas.h"
#include "game/screens/screen_builder.h"

REGISTER_COMPONENT(Pretended_Consent)

void Pretended_Consent::Choose(Consent_Answer answer)
{
    if (m_Is_Lock_Click || !m_Then) return;
    std::exchange(m_Then, {})(answer);
    Leave();
}

void Local_Consent::Set_Status(const std::string& status)
{
    if (Get_Status() == status) return;
    m_Board.m_Memory["consent"] = status;
    m_Board.Remember();
}

void Local_Consent::Reset()
{
    m_Board.Note("consent", "reset");
    Set_Status("required");
}

void Local_Consent::Request_Update(bool is_under_age, Then then)
{
    m_Board.Note("consent", "request_update", is_under_age);
    m_Board.Answer("request_update", [this, then = std::move(then)] {
        if (m_Board.Fails("request_update")) return then("no answer");
        if (!m_Board.m_Knobs.needs_consent) Set_Status("not required");
        then({});
    });
}

void Local_Consent::Load_And_Show_If_Required(Then then)
{
    m_Board.Note("consent", "show_if_required", Get_Status());
    m_Waiting.push_back(std::move(then));
    if (m_Waiting.size() > 1) return;
    m_Board.Answer("show_consent", [this] {
        if (m_Board.Fails("show_consent")) return Answer_All("the form didn't load");
        if (Get_Status() != "required") return Answer_All({});
        if (auto answer = m_Board.m_Knobs.consent_answer; answer != Consent_Answer::Asked) Close(answer);
        else if (!Guarded("consent card", [&] { Show_Card(); })) Answer_All("the form can't be shown");
    });
}

void Local_Consent::Show_Card()
{
    constexpr int in_front_of_all = 2200;
    auto& card = Build_Screen<Pretended_Consent>("ads/consent", Global_Canvas::Instance->Get_Node(), in_front_of_all);
    card.m_Then = [this](Consent_Answer answer) { Close(answer); };
    card.Open_UI([card = Ref<Pretended_Consent>(card)] { card->Get_Node().Destroy(); });
}

void Local_Consent::Close(Consent_Answer answer)
{
    constexpr size_t purposes = 10, companies = 755;
    bool is_given = answer == Consent_Answer::Accept_All, is_interest = is_given || answer == Consent_Answer::Legitimate_Interest;
    Json& preferences = m_Board.m_Memory["preferences"];
    auto write = [&](const char* key, size_t length, bool is_on) { preferences[key] = std::string(length, is_on ? '1' : '0'); };
    write("IABTCF_PurposeConsents", purposes, is_given);
    write("IABTCF_VendorConsents", companies, is_given);
    write("IABTCF_PurposeLegitimateInterests", purposes, is_interest);
    write("IABTCF_VendorLegitimateInterests", companies, is_interest);
    m_Board.Note("consent", "answer", Name_Of(answer));
    Set_Status("obtained");
    m_Board.Remember();
    Answer_All({});
}

void Local_Consent::Answer_All(const std::optional<std::string>& error)
{
    for (auto& then : std::exchange(m_Waiting, {})) m_Board.Answer_After(1, [then, error] { then(error); });
}

bool Local_Consent::Can_Request_Ads() const { return m_Board.m_Knobs.may_request_ads && Get_Status() != "required"; }
