#include "game/props/school/art/painting_loader.h"

#include "game/props/school/art/painting_files.h"

REGISTER_COMPONENT(Painting_Loader)

void Painting_Loader::Load_Painting()
{
    if (m_Picture) return; // it has just been printed
    if (auto picture = Painting_Files::Load(Painting_Files::Get_Name(Get_Base_Object().Get_Key()))) Update_Painting_Sprite(*picture);
}

void Painting_Loader::Update_Painting_Sprite(const Pixels& picture)
{
    constexpr float pixels_a_Unit = 100;
    const Vec2 foot = m_Pos_Painting.local, size = Vec2{float(picture.width), float(picture.height)} / pixels_a_Unit;
    auto shown = std::make_unique<Painted_Picture>(picture, Rect{foot - Vec2{size.x / 2, 0}, foot + Vec2{size.x / 2, size.y}});
    m_Painting_Sprite->Set_Picture(&shown->Get_Picture());
    m_Picture = std::move(shown);
}

void Painting_Loader::Object_Deleted() { Painting_Files::Remove(Painting_Files::Get_Name(Get_Base_Object().Get_Key())); }

void Painting_Loader::Destroy()
{
    if (m_Picture && m_Painting_Sprite) m_Painting_Sprite->Set_Picture(nullptr);
}
