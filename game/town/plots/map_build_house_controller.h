#pragma once
#include "engine/draw/sprite.h"
#include "game/core/singleton.h"
#include "game/town/plots/house_build_in_map.h"

/// The plots of the town map, and what the player is doing with them.
class Map_Build_House_Controller : public Singleton<Map_Build_House_Controller>
{
public:
    static constexpr int Order_Of_Dusk = 20000; ///< before all that stands on the map

    std::vector<Ref<House_Build_In_Map>> m_All_House_Build_In_Map; ///< by number

    void Create() override;
    /// Makes a plot of a place of the map, whose pictures are its empty ground.
    void Add_Plot(int number, Node& place, Node& ground);

    void Set_On_Click_Btn(House_Build_In_Map& plot, Type_Btn_Map_Build_House button);
    Type_Btn_Map_Build_House Get_Type_Btn_Map_Build_House() const { return m_Curr_Type_Btn_Map_Build_House; }
    House_Build_In_Map* Get_House_Build_In_Map() const { return m_Curr_House_Build_In_Map.Get(); } ///< the chosen one
    House_Build_In_Map* Get_House_Build_In_Map(Type_House_In_Town house) const;
    bool Get_Is_Has_House_In_Map(Type_House_In_Town house) const { return Get_House_Build_In_Map(house); }

    void Swap_House(House_Build_In_Map& from, House_Build_In_Map& to);
    void Close_Mode_Move();
    void Close_Mode_Add_House();
    void Set_Active_Black(bool is_active); ///< the map is dim but for the plots that matter

private:
    void Update_All();

    Type_Btn_Map_Build_House m_Curr_Type_Btn_Map_Build_House = Type_Btn_Map_Build_House::None;
    Ref<House_Build_In_Map> m_Curr_House_Build_In_Map;
    std::vector<Ref<Sprite>> m_BG_Black;
    Ref<Node> m_Dusk;
    float m_Alpha = 0;
    Tween m_Tween_Fade;
};
