#pragma once
#include "engine/time/tween.h"
#include "game/core/singleton.h"
#include "game/core/types.h"

class Base_UI;
class Rate;
class UI_Game_Play_In_Room;
class UI_Loading;
class UI_Message;
class UI_Phone;
class UI_Setting;

/// A shared screen that is built when it is first opened: in the source file of its class,
///     REGISTER_SCREEN(UI_Phone, "phone", 60)
/// names its drawing and what it is in front of (the room's buttons have 0, settings 100, messages 1100).
#define REGISTER_SCREEN(Type, drawing, order) static const bool Type##_Is_Screen = Register_Screen(#Type, drawing, order);
bool Register_Screen(const char* type, const char* drawing, int order);

/// The screens that every scene shares. They go with the camera of the scene. Those that are there from the start, and the
/// way from a house to the town, stand in game/flow/shared_screens.cpp.
class Global_Canvas : public Singleton<Global_Canvas>
{
public:
    Ref<UI_Loading> m_UI_Loading;
    Ref<UI_Game_Play_In_Room> m_UI_Game_Play_In_Room;
    Ref<UI_Setting> m_UI_Setting;
    Ref<UI_Message> m_UI_Message;
    Ref<Rate> m_UI_Rate_App;
    Ref<UI_Phone> m_UI_Phone;
    Ref<Base_UI> m_UI_Drag_Drop_Character; ///< people wait in it at the lower edge of the room, once there is one

    void Create() override;

    /// The screen of that class, built now if it never was needed; null when there is none of that name.
    Node* Find_Screen(std::string_view type);
    template <class T> T& Screen(std::string_view type) { return *Find_Screen(type)->Get_Component<T>(); }

    void Follow_Camera();
    void Leave_Camera(); ///< before it goes with its scene

    /// A change of scene is under way: things that go now are not missed.
    bool Get_Is_Loading_Scene() const { return m_Is_Loading_Scene; }
    void Set_Is_Loading_Scene(bool is_loading);

    /// Somebody is on the way to another place: buttons do nothing until they are there (game/flow/travel.h).
    Ref<Component> m_Journey;
    /// What was opened in front of a place doesn't follow into the next. True when there was something.
    bool Close_Boards();

    /// Mist comes up in that time, over everything but messages, and clears again.
    void Play_Blur_Effect(float time);

    /// From a house to the town map, with whatever has to come first; `then` runs when it really goes.
    void Change_Scene_From_House_To_Home(std::function<void()> then);

private:
    Ref<Node> m_Blur_Effect;
    Tween m_Tween_Blur;
    bool m_Is_Loading_Scene = false;
};
