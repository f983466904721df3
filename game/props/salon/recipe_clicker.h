#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"
#include "game/screens/base_ui.h"

/// A card on the wall: a tap shows it large.
class Recipe_Clicker : public Object_Companion
{
public:
    const Picture* m_Sprite = nullptr;
    Vec2 m_Size{640, 400}; ///< on the screen

    CONTENT_FIELDS(Object_Companion, m_Sprite, m_Size)

    void On_Item_Click() override;
};

/// One picture over a darkened room.
class UI_Recipe : public Base_UI
{
public:
    Ref<Sprite> m_Image, m_Bg_Image; ///< the second is drawn as dark as it shall become

    CONTENT_FIELDS(Base_UI, m_Image, m_Bg_Image)
    CONTENT_OPERATIONS(UI_Recipe, Base_UI, Close_Recipe)

    void Set_Recipe_Img(const Picture* picture, Vec2 size);
    void OnReadyOpenUI() override;
    void Close_Recipe();

private:
    void Fade(float to, Ease ease, std::function<void()> then);
    Tween m_Tween_Fade, m_Tween_Scale;
};
