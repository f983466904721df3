#include "game/screens/language.h"

#include "engine/content/library.h"
#include "engine/draw/world_text.h"
#include "game/saved/data_saved.h"

static int s_Language = 0;

const std::string& Word(const std::string& key) { return Content::Word(key, s_Language); }

std::string Word_With_Number(const std::string& key, int number)
{
    std::string text = Word(key);
    size_t from = text.find_first_of("0123456789"), to = text.find_last_of("0123456789");
    std::string shown = std::to_string(number);
    return from == text.npos ? text + shown : text.replace(from, to - from + 1, shown);
}

std::string Word_With_Percent(const std::string& key, float part) { return Word_With_Number(key, int(part * 100 + 1e-3f)); }

void Localized_Text::Create() { Show(); }
void Localized_Text::Show() { Get_Component<World_Text>()->Set_Text(Word(m_Key)); }

const std::string& Language_Manager::Current_Language() { return Content::Languages().at(size_t(s_Language)); }

void Language_Manager::Speak(int index)
{
    s_Language = index >= 0 && index < int(Content::Languages().size()) ? index : 0;
    for (Node* root : {&Node::Persistent_Root(), &Node::Scene_Root()}) {
        std::vector<Localized_Text*> texts;
        root->Collect(texts);
        for (Localized_Text* text : texts) text->Show();
    }
}

void Language_Manager::Create()
{
    if (!Become_Instance()) return;
    Get_Node().Set_Parent(&Node::Persistent_Root());
    UseCurrentLanguage();
}

void Language_Manager::UseCurrentLanguage()
{
    auto& languages = Content::Languages();
    Speak(int(std::find(languages.begin(), languages.end(), DataSaved::Get_Current_Language()) - languages.begin()));
}

void Language_Manager::UseLanguage(int index)
{
    Speak(index);
    m_Chosen = Current_Language();
    SaveCurrentLanguage();
}

void Language_Manager::SaveCurrentLanguage()
{
    if (!m_Chosen.empty()) DataSaved::Set_Current_Language(m_Chosen);
}
