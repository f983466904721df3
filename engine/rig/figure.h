#pragma once
#include "engine/content/drawing.h"
#include "engine/rig/skeleton.h"

#include <functional>
#include <memory>
#include <unordered_map>

/// What all characters share: slots and joints as drawn, their clips, and the skins to dress them in.
class Figure
{
public:
    struct Slot ///< a place in the drawing order
    {
        std::string name;
        Bone bone;
        int left_twin = -1; ///< shows that slot's picture mirrored, when it has none of its own
    };
    /// Arms and shins that come forward whole.
    enum Limb { Leg_L, Leg_R, Arm_L, Arm_R, No_Limb };
    struct Step ///< of the drawing order: a slot, or the place for limbs that come this far forward
    {
        int slot;
        Limb limb;
        int front;
    };
    /// What takes the place of a character's own pictures when clips say a word.
    struct Word
    {
        int eyes = -1, iris = -1, pupil = -1, lids = -1, mouth = -1, cheeks = -1, palm = -1;
    };
    /// Where something is that is played: the foot of its drawing keeps to a place of a bone.
    struct Held_Point
    {
        Bone follows, turns_with;
        bool is_upright = false; ///< turns with nothing
        Vec2 place;              ///< in the resting drawing
        float turn = 0, size = 1;
        bool under_arm_l = false, under_arm_r = false;
        bool Is_Under(Limb limb) const { return (limb == Arm_L && under_arm_l) || (limb == Arm_R && under_arm_r); }
    };
    using Skin = std::vector<std::pair<int, const Picture*>>; ///< part, picture
    using Find_Drawing = std::function<const Drawing*(std::string_view)>;

    /// `find` gives the drawings "figure", "faces" and each skin.
    explicit Figure(Find_Drawing find);
    /// From the content; a new one when that has been opened anew.
    static std::shared_ptr<const Figure> Get();

    const Clip_Set& Clips() const { return m_Clips; }
    const Joints& Get_Joints() const { return m_Joints; }
    const std::vector<Slot>& Slots() const { return m_Slots; }
    const std::vector<Step>& Draw_Order() const { return m_Draw_Order; }
    const std::vector<int>& Slots_Of(Limb limb) const { return m_Limbs[limb]; }
    const Word& Get_Word(int word) const { return m_Words[size_t(word)]; }

    /// Slots, and pictures that can take their place: -1 when there is none of that name. Slots come first.
    int Find_Part(std::string_view name) const;
    /// Null when there is no such skin.
    const Skin* Find_Skin(const std::string& name) const;
    /// All skins of a folder in the order of the content's tables: "Shirt" has "TC_1", "TC_2" ...
    std::vector<std::string> Skin_Names(std::string_view folder) const;
    /// What is shown where no skin says otherwise, by part.
    const std::vector<const Picture*>& Bare() const { return m_Bare; }
    const Held_Point* Find_Held_Point(std::string_view name) const; ///< "Guitar"
    /// Where the ball is while a clip plays: one channel "ball" with place and turn. Null for clips without one.
    const Clip* Find_Ball_Way(std::string_view clip) const;
    const Clip_Set& Ball_Ways() const { return m_Ball_Ways; }
    int Get_Fingers() const { return m_Fingers; } ///< the part that closes around what is held

private:
    void Add_Parts(const Drawing& drawing);
    std::optional<Vec2> Mark(std::string_view name) const;
    void Read_Joints();
    void Read_Held_Points();

    Find_Drawing m_Find;
    const Drawing* m_Drawing;
    Clip_Set m_Clips, m_Ball_Ways;
    Joints m_Joints;
    int m_Fingers = -1;
    std::vector<Slot> m_Slots;
    std::vector<Step> m_Draw_Order;
    std::vector<int> m_Limbs[No_Limb];
    std::vector<Word> m_Words;
    std::map<std::string, Held_Point, std::less<>> m_Held_Points;
    std::map<std::string, int, std::less<>> m_Parts;
    std::vector<const Picture*> m_Bare;
    mutable std::unordered_map<std::string, std::optional<Skin>> m_Skins;
};
