#pragma once
#include "engine/base/vec.h"
#include "engine/scene/component.h"

#include <memory>
#include <vector>

/// What stays when a node gets another parent.
enum class Keep { World, Local };

/// A place in the tree that holds worlds and screens alike. World transforms are right at once after a write.
/// Depth is kept apart from the plane: smaller is in front.
class alignas(64) Node : public Referable
{
public:
    // ---- the tree ----
    /// A new node under `parent`; without one, at the root of the current scene.
    static Node& New(std::string_view name, Node* parent = nullptr, Vec2 local_position = {});
    /// The root of what goes with the current scene, and of what stays.
    static Node& Scene_Root();
    static Node& Persistent_Root();

    Node* Parent() const { return m_Parent; }
    /// Without a parent the node goes to the scene's root.
    void Set_Parent(Node* parent, Keep keep = Keep::World);
    int Child_Count() const { return int(m_Children.size()); }
    Node* Child(int index) const; ///< null past the end
    /// The children of this moment: the list may change while you walk it.
    std::vector<Node*> Children() const { return {m_Children.begin(), m_Children.end()}; }
    bool Is_Inside(const Node& ancestor) const; ///< a node is inside itself
    /// First node of that name at or below this one, active or not.
    Node* Find(std::string_view name);

    // ---- life ----
    /// Runs the disable and destroy steps below and here now; every Ref is empty afterwards. Memory lasts to the end
    /// of the frame.
    void Destroy();
    void Destroy_Children();
    void Set_Active(bool active);
    bool Is_Active_Self() const { return m_Active_Self; }
    bool Is_Active() const { return m_Active; } ///< it and all above it

    // ---- components ----
    template <class T, class... Arguments> T& Add(Arguments&&... arguments)
    {
        T& component = Attach<T>(std::forward<Arguments>(arguments)...);
        Begin(component);
        return component;
    }
    /// Without its Create step: fill fields, then call Begin.
    template <class T, class... Arguments> T& Attach(Arguments&&... arguments)
    {
        auto owned = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        T& component = *owned;
        Keep_Component(std::move(owned), Steps_Of<T>());
        return component;
    }
    void Begin(Component& component);
    void Remove(Component& component);

    template <class T> T* Get_Component() const
    {
        for (auto& component : m_Components)
            if (T* match = dynamic_cast<T*>(component.get()); match && !match->Is_Gone()) return match;
        return nullptr;
    }
    template <class T> T* Get_In_Parents() const ///< here or above
    {
        for (const Node* node = this; node; node = node->m_Parent)
            if (T* match = node->Get_Component<T>()) return match;
        return nullptr;
    }
    template <class T> T* Get_In_Children() const ///< here or below
    {
        if (T* match = Get_Component<T>()) return match;
        for (Node* child : m_Children)
            if (T* match = child->Get_In_Children<T>()) return match;
        return nullptr;
    }
    template <class T> void Collect(std::vector<T*>& found) const ///< all here and below
    {
        for (auto& component : m_Components)
            if (T* match = dynamic_cast<T*>(component.get()); match && !match->Is_Gone()) found.push_back(match);
        for (Node* child : m_Children) child->Collect(found);
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return m_Components; }

    // ---- place ----
    Vec2 Local_Position() const { return m_Local_Position; }
    float Local_Angle() const { return m_Local_Angle; } ///< about z
    float Local_Turn() const { return m_Local_Turn; }   ///< about y: 180 mirrors, and nests
    Vec2 Local_Scale() const { return m_Local_Scale; }
    void Set_Local_Position(Vec2 position);
    void Set_Local_Depth(float depth);
    void Set_Local_Angle(float degrees);
    void Set_Local_Turn(float degrees);
    void Set_Local_Scale(Vec2 scale);
    void Set_Local_Scale(float scale) { Set_Local_Scale({scale, scale}); }

    Vec2 Position() const { return {World().x, World().y}; }
    float Depth() const
    {
        World();
        return m_World_Depth;
    }
    float Angle() const;
    Vec2 Scale() const; ///< size in the world, never negative
    bool Is_Mirrored() const { return World().Determinant() < 0; }
    void Set_Position(Vec2 position);
    void Set_Depth(float depth);
    void Set_Angle(float degrees);

    Vec2 To_World(Vec2 local) const { return World() * local; }
    Vec2 To_Local(Vec2 world) const { return World().Inverse() * world; }
    const Affine& World() const
    {
        if (m_World_Old) Renew_World();
        return m_World;
    }

    // ---- for the drawing list ----
    /// One of the nodes with something to draw that moved, each given out once; null when there is no more. Ask for its
    /// World() then: only a node whose place is known reports its next move.
    static Node* Take_Moved();
    /// Raised when something to draw comes or goes, and when a node gets another parent.
    static uint32_t Tree_Version();
    static void Raise_Tree_Version();

    ~Node() override;
    static void* operator new(size_t size); ///< close to other nodes
    static void operator delete(void* node, size_t size);

private:
    friend class Node_Tree;
    friend class Component;
    friend class Draw_Order;
    Node() = default;

    std::vector<Component*> All_Components() const; ///< of this moment: the steps of one may add and remove others
    void Keep_Component(std::unique_ptr<Component> component, uint8_t steps);
    void Renew_World() const;
    void Renew_Turned_World(const Affine& above) const;
    void World_Changed();
    void Unlink();
    void Update_Active(bool parent_active);
    void End_Hooks();
    void End_All_References();
    static void Run(Component& component, bool active);

    // Every move goes through many nodes: what it needs stands together, in two lines of the processor's cache.
    mutable bool m_World_Old = true;
    bool m_Active_Self = true, m_Active = false;
    bool m_Moved = false; ///< is in the list of Take_Moved
    std::vector<Node*, Tree_Allocator<Node*>> m_Children;
    class Renderable* m_Renderables = nullptr; ///< the first that is active here
    Node* m_Moved_Before = nullptr;            ///< the next in that list

    Node* m_Parent = nullptr;
    mutable Affine m_World;
    mutable float m_World_Depth = 0;
    float m_Local_Depth = 0;
    Vec2 m_Local_Position, m_Local_Scale{1, 1};
    float m_Local_Angle = 0, m_Local_Turn = 0;

    std::vector<std::unique_ptr<Component>> m_Components;

public:
    std::string m_Name;
};

template <class T> T* Component::Get_Component() const { return m_Node->Get_Component<T>(); }
