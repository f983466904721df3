#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/building/info_build_object.h"

/// Turns the piece round that was tapped. It floats above it until something else is pressed.
class Flip_Button : public Component
{
public:
    Ref<Node> button;

    static void Show_Above(Info_Build_Object& piece);

    void Create() override;
    void _Btn_Flip_OnClick();

    CONTENT_FIELDS(Component, button)
    CONTENT_OPERATIONS(Flip_Button, Component, _Btn_Flip_OnClick)

private:
    void Leave();

    static inline Ref<Flip_Button> s_Newest;
    Ref<Info_Build_Object> m_Piece;
    bool m_Is_Leaving = false;
};
