#pragma once
#include "engine/draw/painted_picture.h"
#include "engine/draw/sprite.h"
#include "game/objects/object_companion.h"

/// A framed painting: shows what was painted. Its file goes with it.
class Painting_Loader : public Object_Companion
{
public:
    Ref<Sprite> m_Painting_Sprite;
    Mark m_Pos_Painting; ///< the middle of its lower edge

    CONTENT_FIELDS(Object_Companion, m_Painting_Sprite, m_Pos_Painting)

    void Set_Data(const Model_Key_Object&) override { Load_Painting(); }
    void Late() override;
    void Object_Deleted() override;
    void Destroy() override;

    void Load_Painting();
    void Update_Painting_Sprite(const Pixels& picture);

private:
    std::unique_ptr<Painted_Picture> m_Picture;
};
