#pragma once
#include "game/core/singleton.h"
#include "game/core/types.h"

class Base_UI;
class UI_Game_Play_In_Room;
class UI_Loading;
class UI_Setting;

/// The screens that every scene shares. They go with the camera of the scene.
class Global_Canvas : public Singleton<Global_Canvas>
{
public:
    Ref<UI_Loading> m_UI_Loading;
    Ref<UI_Game_Play_In_Room> m_UI_Game_Play_In_Room;
    Ref<UI_Setting> m_UI_Setting;
    Ref<Base_UI> m_UI_Drag_Drop_Character; ///< people wait in it at the lower edge of the room, once there is one

    void Create() override;

    void Follow_Camera();
    void Leave_Camera(); ///< before it goes with its scene

    /// A change of scene is under way: things that go now are not missed.
    bool Get_Is_Loading_Scene() const { return m_Is_Loading_Scene; }
    void Set_Is_Loading_Scene(bool is_loading);

    /// From a house to the town map, with whatever has to come first; `then` runs when it really goes.
    void Change_Scene_From_House_To_Home(std::function<void()> then);

private:
    void On_Ready_Change_Scene(std::function<void()> then);
    bool m_Is_Loading_Scene = false;
};
