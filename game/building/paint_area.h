#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/core/place_keys.h"

/// A wall or a floor of a built house. It shows a wallpaper, tiles or a plain colour, and remembers which; a new look
/// spreads over it from the finger.
class Paint_Area : public Component
{
public:
    enum class Kind { Wall, Floor };
    static constexpr int Plain = 10000; ///< instead of the number of a design: the colour counts

    Paint_Area(Kind kind, Type_House house, Type_Area_Paint area, int tile_default)
        : m_Kind(kind),
          m_House(house),
          m_Area(area),
          m_Type_Tile_Default(tile_default)
    {}
    /// A picture of the scenery that is a part of it: "loop", "center" ... as the drawings of all designs call it.
    void Add_Piece(Sprite& drawn, const std::string& part);
    void First_Frame() override { Show_Remembered(); }

    bool Check_Is_Can_Paint(Vec2 point) const;
    void Start_Change(int tile, int id_color, Vec2 from); ///< remembered at once

private:
    struct Piece
    {
        Ref<Sprite> sprite;
        std::string part;
        const Picture* plain; ///< as the scenery has it
        Vec2 place;           ///< its node's for that picture
    };
    const char* Get_Drawing(int tile) const;
    void Dress(Sprite& sprite, const Piece& piece, int tile, int id_color) const;
    void Show_Remembered();
    void Remember(int tile, int id_color) const;

    Kind m_Kind;
    Type_House m_House;
    Type_Area_Paint m_Area;
    int m_Type_Tile_Default; ///< as the house was built
    std::vector<Piece> m_Pieces;
    std::vector<Ref<Node>> m_Spreading; ///< the new look, seen through a growing disc
    Tween m_Tween_Anim;
};
