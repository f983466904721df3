#pragma once
#include "game/characters/tile_character.h"
#include "game/missions/info_mission.h"

/// Beside somebody who may have a wish: shows it over their head as a picture of the thing, and lets them be happy when
/// they get it.
class Canvas_World_Character_Mission : public Object_Companion
{
public:
    void Create() override;
    void Late() override;
    void Disable() override;
    void Destroy() override;

    void Check_Init_Canvas_Mission(); ///< their wish may have changed
    void Check_Complete_Mission(Base_Object& object, bool is_eaten);
    void Check_Complete_Mission(Wish wish); ///< the salon made them up

private:
    void Check_Offered();
    void Check_Has_It();
    void Be_Happy(const Data_Info_Mission* fulfilled, bool is_eaten); ///< null changes nothing
    Tile_Character& Get_Character() const { return *Get_Component<Tile_Character>(); }
    Ref<Node> m_Bubble;
};
