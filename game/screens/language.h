#pragma once
#include "engine/content/drawing.h"
#include "game/core/singleton.h"

/// The text of a key in the language that is spoken now.
const std::string& Word(const std::string& key);
/// "Day 3": the text has an example number in the place of ours.
std::string Word_With_Number(const std::string& key, int number);
/// "Loading..72%": the text has an example number in the place of ours.
std::string Word_With_Percent(const std::string& key, float part);

/// Shows one text of the words and follows a change of language.
class Localized_Text : public Component
{
public:
    explicit Localized_Text(std::string key) : m_Key(std::move(key)) {}
    void Create() override;
    void Enable() override { Show(); }
    void Show();

private:
    std::string m_Key;
};

/// Remembers which language the player chose, and lets all texts follow.
class Language_Manager : public Singleton<Language_Manager>
{
public:
    void Create() override;
    void Disable() override { SaveCurrentLanguage(); }

    void UseCurrentLanguage(); ///< the remembered one
    void UseEnglish() { UseLanguage(0); }
    void UseVietNamese() { UseLanguage(1); }
    void UseLanguage(int index); ///< English for an index that there isn't
    void SaveCurrentLanguage();
    /// What is spoken now, as the list of languages names it.
    static const std::string& Current_Language();

private:
    static void Speak(int index);
    std::string m_Chosen; ///< in this run; empty until the player chooses
};
