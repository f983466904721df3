#pragma once
#include "game/core/place_keys.h"
#include "game/core/singleton.h"

class UI_Confirm_Reset_World;
class UI_Home;
class UI_Add_House_In_Map;
class UI_Delete_House_In_Map;
class UI_Town;

/// The town map with its places, and which of its screens comes first.
class Canvas_Home : public Singleton<Canvas_Home>
{
public:
    Ref<UI_Home> m_UI_Home;
    Ref<UI_Town> m_UI_Town;
    Ref<UI_Confirm_Reset_World> m_UI_Confirm_Reset_World;
    Ref<UI_Add_House_In_Map> m_UI_Add_House_In_Map;
    Ref<UI_Delete_House_In_Map> m_UI_Delete_House_In_Map;

    void Create() override;
    void First_Frame() override;
    void Destroy() override;

    /// The school stands on the map floor by floor.
    static std::string Place_Name(Type_House_In_Town house, Type_Floor floor);
    /// Who stands lower on the map is in front.
    static int Order_At(Vec2 place);
    /// Where to look when a place is entered.
    Vec2 Position_Of(Type_House_In_Town house, Type_Floor floor) const;

    /// Behind the title nothing moves or is painted.
    void Show_Map(bool is_seen) { m_Map->Set_Active(is_seen); }

    /// The home first, then from the middle of the map outwards.
    std::vector<Node*> Get_All_Houses() const;

    /// A house that the player built, to be entered; the caller takes it away again.
    Node& Put_House(Type_House_In_Town house, Node& holder);
    static Node& Build_House_Picture(Type_House_In_Town house, Node& parent);

private:
    void Build_Map();
    std::vector<Node*> Popups() const;
    void Make_Entrance(Node& place, Node& picture, Rect area);
    Ref<Node> m_Map;
    std::map<std::string, Ref<Node>> m_Places; ///< by their names on the map
};
