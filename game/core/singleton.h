#pragma once
#include "engine/content/fields.h"

/// A component that exists once. The first stays `Instance`; a later one takes its node away again.
/// A subclass overrides Create like this: if (!Become_Instance()) return;
template <class T> class Singleton : public Component
{
public:
    static inline Ref<T> Instance;

    void Create() override { Become_Instance(); }
    void Destroy() override
    {
        if (Is_Instance()) Instance = nullptr;
    }

protected:
    bool Is_Instance() const { return Instance.Get() == this; }

    /// False when there is one already: this one is being destroyed then.
    bool Become_Instance()
    {
        if (!Instance) Instance = static_cast<T*>(this);
        else if (!Is_Instance()) Get_Node().Destroy();
        return Is_Instance();
    }
};

/// The same, but it also survives every change of scene.
template <class T> class SingletonAllScene : public Singleton<T>
{
public:
    void Create() override
    {
        if (!this->Become_Instance()) return;
        this->Get_Node().Set_Parent(&Node::Persistent_Root());
        InitAwake();
    }
    virtual void InitAwake() {}
};
