#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"
#include "game/sound/sound_manager.h"

/// The show on the beach: light, song, picture and volume, as its console chose them last. Whoever stands on the stage sings
/// or dances to it.
class Beach_Stage_Controller : public Object_Companion
{
public:
    static inline Ref<Beach_Stage_Controller> Instance;

    std::vector<std::string> m_Sound_Names;      ///< the songs
    Mark m_Light_Focus_Pos;                      ///< what the lights aim at
    std::vector<Color> m_Light_Colors;           ///< the first is plain
    std::optional<Kind> m_Stage_Lights, m_Screen;
    std::optional<Kind> m_Machine_Display_Image, m_Machine_Music_Image; ///< parts of the console that show what was chosen
    std::optional<Kind> m_Speakers;              ///< show how loud it is, and move with the music

    CONTENT_FIELDS(Object_Companion, m_Sound_Names, m_Light_Focus_Pos, m_Light_Colors, m_Stage_Lights, m_Screen, m_Machine_Display_Image,
                   m_Machine_Music_Image, m_Speakers)

    void Create() override { Instance = *this; }
    void First_Frame() override;
    void Disable() override;
    void Each_Remembered(Thing_Memory& memory) override;

    void Change_Light_Mode(bool is_next);
    void Change_Sound_Mode_Next_Prev(bool is_next);
    void Change_Display_Image(bool is_next);
    void Change_Volumn_Music_Up_Down(bool is_up);

    int Get_Music_Mode() const { return m_Music_Mode; }
    int Get_Music_Volumn() const { return m_Volume; } ///< in tenths

private:
    void On_Data_Load_Done();
    void Show_Light();
    void Show_Screen();
    void Play_Song();
    void Set_Volume();

    int m_Light_Mode = 0, m_Music_Mode = 0, m_Screen_Mode = 0, m_Volume = 5;
    Sound_Source m_AudioSource{Sound_Group::Music};
    Other_Music m_Other_Music;
    Tween m_Tween_Loop_Check_Dance;
};

/// The big screen. On one of its pictures a disc jockey dances.
class Screen_Controller : public Object_Companion
{
public:
    Ref<Node> m_DJ_Anim;
    int m_DJ_Anim_Index = 0;

    CONTENT_FIELDS(Object_Companion, m_DJ_Anim, m_DJ_Anim_Index)

    void Change_Image(int screen_mode);
};

/// What a tap on a button of the console changes.
NAMED_ENUM(Stage_Setting, Light, Song, Picture, Volume)

class Beach_Stage_Buttons : public Object_Companion
{
public:
    Stage_Setting m_Setting = Stage_Setting::Light;
    bool m_Is_Next = true; ///< or up

    CONTENT_FIELDS(Object_Companion, m_Setting, m_Is_Next)

    void On_Item_Click() override;
};
