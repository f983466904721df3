#pragma once
#include "engine/time/routine.h"
#include "game/objects/movables/drag_drop_check_object.h"
#include "game/props/salon/head_area.h"

struct Model_Makeup_Character;

NAMED_ENUM(Type_Salon_Make_Up, Shape_Pencil, Coloring_Pen, Cleansing)

/// A tool that makes up the part of a face over which the player holds it for a moment: lenses, lipsticks, pencils, a blush
/// brush, dyes for the hair, and pads that take it off again. What it did stays. Works in the salons only.
class Object_Makeup_Controller : public Drag_Drop_Check_Object
{
public:
    Type_Salon_Make_Up m_Type_Salon_Make_Up = Type_Salon_Make_Up::Shape_Pencil;
    Type_Tab_Make_Up m_Type_Tab_Make_Up = Type_Tab_Make_Up::None;
    std::string m_Type_Shape;    ///< as the wardrobe calls it: "EB2", "lip_4". A brush without one is empty
    int m_Type_Color = 0;        ///< of a lens or a brow; of a dye the first, to which its status is added
    Mark m_Detect_Zone;          ///< its tip
    std::string m_Sound_Name;    ///< when it has done something
    std::string m_Effect;        ///< while it works

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Type_Salon_Make_Up, m_Type_Tab_Make_Up, m_Type_Shape, m_Type_Color, m_Detect_Zone,
                   m_Sound_Name, m_Effect)

    void Set_Type_Cheek(const std::string& shape, int id_blush); ///< the brush takes up a blush, or is empty
    bool Get_Is_Blush_Brush() const { return m_Type_Tab_Make_Up == Type_Tab_Make_Up::Tab_Cheek; }

protected:
    void Play_Moving_Event() override;
    void Play_Drop_Event() override;

private:
    struct Part;
    static const Part Parts[];
    Routine Watch();
    bool Get_Has_Something() const;
    /// Whom and what it would change here.
    std::pair<Tile_Character*, const Part*> Find_Target() const;
    void Shake(bool is_on);
    void Apply(Tile_Character& who, const Part& part);
    void Change(Model_Makeup_Character& salon, const Tile_Character& who) const;

    Routine_Handle m_Watching;
};

/// A pan of blush: while it is open, a brush that stays in it for a moment takes it up.
class Cheek_Makeup_Blush : public Object_Companion
{
public:
    int m_Blush_ID = 0;             ///< the state in which a brush shows it
    std::string m_Type_Shape_Cheek; ///< as the wardrobe calls it: "blush_2"
    Mark m_Area_Left_Corner, m_Area_Right_Corner; ///< the lower left and the upper right one

    CONTENT_FIELDS(Object_Companion, m_Blush_ID, m_Type_Shape_Cheek, m_Area_Left_Corner, m_Area_Right_Corner)

    void First_Frame() override;

private:
    Routine Watch(Ref<Object_Makeup_Controller> brush);
    bool Check_Inside_Area_Make_Up(Vec2 point) const;
    Routine_Handle m_Watching;
};
