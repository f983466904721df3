#pragma once
#include "game/objects/taps/base_click.h"

/// A camera: every tap clicks, and flashes unless the last flash is still fading.
class CameraObjectController : public Base_Click
{
public:
    Mark m_Flare_FX; ///< where it flashes

    CONTENT_FIELDS(Base_Click, m_Flare_FX)

    void On_Item_Click() override;

private:
    double m_Last_Click_Time = -1;
};
