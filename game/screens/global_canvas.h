#pragma once
#include "engine/time/tween.h"
#include "game/core/singleton.h"

#include <typeinfo>

class Base_UI;
class Rate;
class UI_Loading;
class UI_Message;
class UI_Phone;
class UI_Setting;

/// What of the shared screens is in front of what. Boards, from the first on, don't follow into another place.
namespace Screen_Order {
enum {
    In_Room = 0,
    First_Board = 60,
    Phone = 80,
    Reward = 85,
    Coins = 90,
    Setting = 100,
    Languages = 110,
    Rating = 120,
    Loading = 1000,
    Mist = 1050,
    Notice = 1080,
    Message = 1100
};
}

/// A shared screen that is built when it is first opened: in the source file of its class,
///     REGISTER_SCREEN(UI_Rename_Character, "rename", 90)
/// names its drawing and what it is in front of, see Screen_Order.
#define REGISTER_SCREEN(Type, drawing, order) static const bool Type##_Is_Screen = Register_Screen(#Type, typeid(Type), drawing, order);
bool Register_Screen(const char* name, const std::type_info& type, const char* drawing, int order);

/// The screens that every scene shares. They go with the camera of the scene. Those named here are there from the start:
/// game/start/shared_screens.cpp builds them.
class Global_Canvas : public Singleton<Global_Canvas>
{
public:
    Ref<UI_Loading> m_UI_Loading;
    Ref<Base_UI> m_UI_Game_Play_In_Room; ///< the room's buttons
    Ref<UI_Setting> m_UI_Setting;
    Ref<UI_Message> m_UI_Message;
    Ref<Rate> m_UI_Rate_App;
    Ref<UI_Phone> m_UI_Phone;
    Ref<Node> m_Blur_Effect;
    Ref<Base_UI> m_UI_Drag_Drop_Character; ///< people wait in it at the lower edge of the room, once there is one

    /// The screen of that class, built now if it never was needed; null when there is none of that name.
    Node* Find_Screen(std::string_view name);
    template <class T> T& Screen()
    {
        for (Node* screen : Get_Node().Children())
            if (T* found = screen->Get_Component<T>()) return *found;
        return *Find_Screen(Name_Of_Screen(typeid(T)))->Get_Component<T>();
    }
    Base_UI& Screen(std::string_view name); ///< for folders that may not know the class

    void Follow_Camera();
    void Leave_Camera(); ///< before it goes with its scene

    /// A change of scene is under way: things that go now are not missed.
    bool Get_Is_Loading_Scene() const { return m_Is_Loading_Scene; }
    void Set_Is_Loading_Scene(bool is_loading) { m_Is_Loading_Scene = is_loading; }

    /// Somebody is on the way to another place: buttons do nothing until they are there (game/flow/travel.h).
    Ref<Component> m_Journey;
    /// What was opened in front of a place doesn't follow into the next. True when there was something.
    bool Close_Boards();

    /// Mist comes up in that time, over everything but messages, and clears again.
    void Play_Blur_Effect(float time);

private:
    static std::string_view Name_Of_Screen(const std::type_info& type);

    Tween m_Tween_Blur;
    bool m_Is_Loading_Scene = false;
};
