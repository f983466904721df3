#pragma once
#include "game/props/shared/machines/btn_maker.h"

/// A machine that runs for a moment and then gives one thing, which lands on its tray. What differs between them is what
/// they give.
class Maker_Machine : public Button_Machine
{
public:
    Ref<Base_Object> m_Target_Drop; ///< the tray; else itself if it holds things, or what it stands on
    Mark m_Pos_Drop;                ///< where things come out
    Mark m_Pos_Target_Drop;         ///< and how high they land; else at the front edge of the tray
    float m_Spread = 0.3f;          ///< that much to the left or right, so that several don't cover each other
    float m_Time_Running = 1;
    std::string m_Sound_Name_Running, m_Sound_Name_Done;

    CONTENT_FIELDS(Button_Machine, m_Target_Drop, m_Pos_Drop, m_Pos_Target_Drop, m_Spread, m_Time_Running, m_Sound_Name_Running,
                   m_Sound_Name_Done)

    void On_Button_OnClick(Type_Button_Maker) override {}
    bool Is_Running() const override { return m_Tween_Running.Is_Running(); }

    /// One of these, when it has run. Of two calls in one run the last counts.
    void Make(std::optional<Kind> kind, int variant = 0);

protected:
    virtual Vec2 Get_Pos_Drop() const { return m_Pos_Drop.Position(); }
    virtual void Made(Base_Object* /*thing*/) {} ///< null: it couldn't, and has said so

private:
    void Give(std::optional<Kind> kind, int variant);
    Tween m_Tween_Running;
};
