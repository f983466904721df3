#pragma once
#include "game/core/place_types.h"
#include "game/objects/taps/base_click.h"

/// Stairs or a door to another floor or room of the place. A door that is drawn open, too, opens first.
class Door_Change_Scene_OnClick : public Base_Click
{
public:
    Type_House m_Type_House = Type_House::Total; ///< where it leads
    std::optional<Vec2> m_Pos_Camera;            ///< where the view begins there; else where it was left
    std::string m_Sound;
    std::string m_Event;                         ///< what the statistics call it, see analytics/events.h

    CONTENT_FIELDS(Base_Click, m_Type_House, m_Pos_Camera, m_Sound, m_Event)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool) override {}
    bool Get_Leads_Somewhere() const; ///< the place is there
    void Open_And_Go(Base_Object* person = nullptr); ///< somebody goes through with the player

protected:
    virtual void Stay(); ///< the other place can't be reached now: it is as before they set out
    void Go(float seconds_before = 0, Base_Object* person = nullptr);
};
