#pragma once
#include "engine/content/fields.h"
#include "game/core/singleton.h"

#include <vector>

/// Something that works in every frame, also while its node is hidden. The last one registered comes first.
class Base_Update : public Component
{
public:
    virtual void Loop_Update() {}
    virtual void Loop_Late_Update() {}

    void Create() override;
};

/// Drives every Base_Update, one failing object never stopping the others.
class Update_Manager : public Singleton<Update_Manager>
{
public:
    void Create() override;
    void Register_Update(Base_Update& item); ///< once; it leaves when it is destroyed

    void Frame() override;
    void Late() override;

private:
    template <class Call> void Walk(const char* what, Call&& call);
    std::vector<Ref<Base_Update>> m_All_Items;
};
