#pragma once
#include "game/objects/doors/door_anim_click.h"

/// A wardrobe with a piece that slides aside for a second, also when the room is entered.
class Door_Anim_Closet_Click : public Door_Anim_Click
{
public:
    Ref<Node> m_Closet_Transform;
    Vec2 m_Close_Position, m_Open_Position; ///< where the piece is while the wardrobe is open, and while it is shut

    CONTENT_FIELDS(Door_Anim_Click, m_Closet_Transform, m_Close_Position, m_Open_Position)

    void On_Ready_Update_UI(bool is_From_Click) override;

private:
    Tween m_Tween_Move;
};

/// A gate of bars: open and shut it is in another layer, before or behind those who stand there.
class Door_Prison_Anim_Click : public Door_Anim_Click
{
public:
    std::string openLayerName, closeLayerName;

    CONTENT_FIELDS(Door_Anim_Click, openLayerName, closeLayerName)

    void On_Ready_Update_UI(bool is_From_Click) override;
};
