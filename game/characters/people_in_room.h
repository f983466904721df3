#pragma once
#include "game/core/kinds.h"
#include "game/core/singleton.h"

class Tile_Character;

/// Who is in the open room. It lives beside the room's Data_Manager.
class People_In_Room : public Singleton<People_In_Room>
{
public:
    void Add_Character(Tile_Character& character);
    const std::vector<Ref<Tile_Character>>& Get_All_Character() const { return m_All_Character_In_Scene; }
    Tile_Character* Get_Character_Nearest(Type_Object garment, Vec2 point); ///< for whom a garment is that is held there

    // While the player furnishes the house.
    void Hide_All_Character_In_Build_House();
    void Show_All_Character_In_Build_House();

private:
    std::vector<Ref<Tile_Character>> m_All_Character_In_Scene;
};
