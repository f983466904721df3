#pragma once
#include "engine/content/fields.h"

/// A screen or popup: shown by activating its node, hidden by deactivating it. Screens open each other directly and
/// pass what is to happen when the other one closes.
class Base_UI : public Component
{
public:
    /// Shows the screen and runs its ready hook: now, or in its first frame when it never was open before.
    void Open_UI();
    void Close_UI();
    bool Is_Open() const { return Get_Node().Is_Active_Self(); }

    virtual bool Get_Takes_Taps() const; ///< its buttons act
    virtual void OnReadyOpenUI() {}
    virtual void Perpare_Before_Close_UI() {}
    virtual void On_New_View() {}            ///< it is open while the screen takes another shape
    virtual void _Btn_Close_OnClick(); ///< click sound, then closes

    static void Tell_New_View();

    void First_Frame() override;

    CONTENT_FIELDS(Component)
    CONTENT_OPERATIONS(Base_UI, Component, Open_UI, Close_UI, _Btn_Close_OnClick)

private:
    void Run_Ready_Hook();
    bool m_Is_Ready = false; ///< the hook has run for this opening
};
