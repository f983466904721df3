#pragma once
#include "game/objects/taps/base_click.h"

/// A tap unpacks food.
class Food_Click : public Base_Click
{
public:
    Status_Food m_Status_After_Click = Status_Food::Not_Cook;

    CONTENT_FIELDS(Base_Click, m_Status_After_Click)

    void On_Item_Click() override;
    void On_Ready_Update_UI(bool) override {} ///< the food shows itself
};
