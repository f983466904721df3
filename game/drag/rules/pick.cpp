#include "game/drag/rules/pick.h"

#include <climits>
#include <limits>
#include <map>

namespace {
using List = std::vector<const Pick_Candidate*>;
using Id = Pick_Candidate::Id;

bool Contains(const std::vector<Id>& ids, Id id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

bool Any_Other(const List& list, const Pick_Candidate& self, auto&& is_so)
{
    return std::any_of(list.begin(), list.end(), [&](auto* other) { return other != &self && is_so(*other); });
}

/// Keeps those for whom `is_so` holds. A rule that would leave nobody changes nothing, and says so.
bool Keep_Only(List& list, auto&& is_so)
{
    List kept;
    std::copy_if(list.begin(), list.end(), std::back_inserter(kept), [&](auto* candidate) { return is_so(*candidate); });
    if (kept.empty()) return false;
    list = std::move(kept);
    return true;
}

/// One pick. The steps run in the order in which they stand here; each narrows `left`.
class Race
{
public:
    Race(const std::vector<Pick_Candidate>& found, const Pick_Question& question) : m_Question(question)
    {
        for (auto& candidate : found) left.push_back(&candidate);
    }

    List left;

    /// In a built house furniture may stand in front of a door that belongs to the wall.
    void Things_Before_A_Built_Door()
    {
        for (auto* door : List(left.rbegin(), left.rend())) {
            if (!door->is_door || !Any_Other(left, *door, [&](auto& other) { return other.foot_y < door->foot_y; })) continue;
            std::erase_if(left, [&](auto* c) { return c == door || (door->is_closed && Contains(c->behind_door, door->id)); });
        }
    }

    void Look_For_Doors()
    {
        for (auto* c : left) {
            if (c->is_door) {
                m_Has_Door = true;
                m_Door_Y = c->foot_y;
                if (c->holder) m_Furniture_Order.try_emplace(c->furniture, 0);
            }
            m_Top_Layer = std::max(m_Top_Layer, c->layer);
        }
    }

    void Nothing_Behind_A_Door()
    {
        List doors;
        std::copy_if(left.begin(), left.end(), std::back_inserter(doors), [](auto* c) { return c->is_door; });
        std::erase_if(left, [&](auto* c) {
            return !c->is_door && std::any_of(doors.begin(), doors.end(), [&](auto* door) { return Contains(c->behind_door, door->id); });
        });
    }

    void Front_Layer()
    {
        m_All = left;
        Keep_Only(left, [&](auto& c) { return c.layer >= m_Top_Layer; });
        for (auto* c : left) {
            int nested = Nested_Order(*c, m_All);
            m_Top_Order = std::max(m_Top_Order, Goes_By_Door(*c) ? c->order : nested);
            if (nested <= m_Top_Door_Order) continue;
            m_Top_Door_Order = nested;
            if (auto furniture = m_Furniture_Order.find(c->furniture); c->holder && furniture != m_Furniture_Order.end())
                furniture->second = nested;
        }
    }

    /// Clothes let go where characters stand among furniture are meant for a character.
    void Clothes_To_Characters()
    {
        if (m_Question.press || !m_Question.released_is_clothes) return;
        if (std::all_of(left.begin(), left.end(), [](auto* c) { return c->is_character || c->is_holder; }))
            Keep_Only(left, [](auto& c) { return c.is_character; });
    }

    /// Of two, the one that the other holds; but the box itself where its front hides what is in it.
    void Child_Before_Holder()
    {
        if (left.size() != 2 || !left[0]->holder || !left[1]->holder) return;
        for (int child : {0, 1}) {
            auto *inner = left[size_t(child)], *outer = left[size_t(1 - child)];
            if (inner->holder != outer->id || (m_Question.press && Contains(inner->behind_front, outer->id))) continue;
            left = {inner};
            return;
        }
    }

    /// Of more, the holder that all others (or all but one) stand in leaves the race.
    void Common_Holder_Leaves()
    {
        if (left.size() <= 2) return;
        std::vector<Id> holders;
        for (auto* c : left)
            if (c->holder) holders.push_back(c->holder);
        for (Id holder : holders) {
            long count = std::count(holders.begin(), holders.end(), holder);
            if (count < std::max(2L, long(holders.size()) - 1)) continue;
            std::erase_if(left, [&](auto* c) { return c->id == holder; });
            return;
        }
    }

    void Highest_Order()
    {
        auto before = left;
        if (!Keep_Only(left, [&](auto& c) { return (Goes_By_Door(c) ? c.order : Order_In_Furniture(c, before)) >= m_Top_Order; }))
            Keep_Only(left, [&](auto& c) { return (Goes_By_Door(c) ? c.order : Nested_Order(c, m_All)) >= m_Top_Order; });
    }

    void Behind_The_Same_Door()
    {
        if (!m_Has_Door) return;
        Keep_Only(left, [&](auto& c) { return Order_In_Furniture(c, m_All) >= m_Top_Door_Order; });
    }

    /// What somebody holds is judged by its order first.
    void Smallest_Depth()
    {
        Keep_Only(left, [&, front = Get_Front_Depth()](auto& c) { return c.in_hand || c.depth <= front; });
    }

    void Highest_Whole_Order()
    {
        int top = INT_MIN;
        for (auto* c : left) top = std::max(top, c->order);
        Keep_Only(left, [&](auto& c) { return c.order >= top; });
    }

    void Smallest_Own_Depth()
    {
        Keep_Only(left, [&, front = Get_Front_Depth()](auto& c) { return c.depth <= front; });
    }

    void Nearest_Centre()
    {
        auto distance = [&](auto* c) { return Distance(c->centre, m_Question.point); };
        auto nearest = std::min_element(left.begin(), left.end(), [&](auto* a, auto* b) { return distance(a) < distance(b); });
        if (nearest != left.end()) left = {*nearest};
    }

private:
    float Get_Front_Depth() const
    {
        float front = std::numeric_limits<float>::max();
        for (auto* c : left) front = std::min(front, c->depth);
        return front;
    }
    bool Goes_By_Door(const Pick_Candidate& c) const { return m_Has_Door && (c.is_door || c.foot_y >= m_Door_Y); }
    int Order_In_Furniture(const Pick_Candidate& c, const List& others) const
    {
        auto furniture = m_Furniture_Order.find(c.furniture);
        return furniture != m_Furniture_Order.end() ? furniture->second : Nested_Order(c, others);
    }

    const Pick_Question& m_Question;
    List m_All;
    bool m_Has_Door = false;
    float m_Door_Y = 0;
    int m_Top_Layer = INT_MIN, m_Top_Order = INT_MIN, m_Top_Door_Order = INT_MIN;
    std::map<Id, int> m_Furniture_Order; ///< of furniture with a door: the highest order met in it
};
} // namespace

int Nested_Order(const Pick_Candidate& candidate, const std::vector<const Pick_Candidate*>& others)
{
    int order = candidate.order;
    for (auto* other : others) {
        if (!Contains(candidate.inside, other->id)) continue;
        if (Contains(candidate.behind_front, other->id)) order = other->order - 1; // the finger is on the box's front
        else order += other->order;
    }
    return order;
}

const Pick_Candidate* Pick_Target(const std::vector<Pick_Candidate>& found, const Pick_Question& question)
{
    Race race(found, question);
    auto is_decided = [&] { return race.left.size() <= 1; };

    if (question.press && question.built_house && !is_decided()) race.Things_Before_A_Built_Door();
    if (!is_decided()) {
        race.Look_For_Doors();
        if (question.press) race.Nothing_Behind_A_Door();
        race.Front_Layer();
    }
    for (auto step : {&Race::Clothes_To_Characters, &Race::Child_Before_Holder, &Race::Common_Holder_Leaves, &Race::Highest_Order,
                      &Race::Behind_The_Same_Door, &Race::Smallest_Depth, &Race::Highest_Whole_Order, &Race::Smallest_Own_Depth,
                      &Race::Nearest_Centre}) {
        if (is_decided()) break;
        (race.*step)();
    }
    return race.left.empty() ? nullptr : race.left.front();
}
