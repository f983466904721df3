#include "game/core/update_manager.h"

#include "engine/time/tween.h"

void Base_Update::Create()
{
    if (Update_Manager::Instance) Update_Manager::Instance->Register_Update(*this);
    else Call_Later(*this, 0.125f, [this] { Base_Update::Create(); });
}

void Update_Manager::Create()
{
    if (Become_Instance()) Get_Node().Set_Parent(&Node::Persistent_Root());
}

void Update_Manager::Register_Update(Base_Update& item)
{
    if (std::find(m_All_Items.begin(), m_All_Items.end(), &item) == m_All_Items.end()) m_All_Items.push_back(item);
}

template <class Call> void Update_Manager::Walk(const char* what, Call&& call)
{
    std::erase_if(m_All_Items, [](auto& item) { return !item; });
    for (size_t i = m_All_Items.size(); i-- > 0;)
        if (Ref<Base_Update> item = m_All_Items[i]) Guarded(what, [&] { call(*item); });
}

void Update_Manager::Frame()
{
    Walk("update", [](Base_Update& item) { item.Loop_Update(); });
}

void Update_Manager::Late()
{
    Walk("late update", [](Base_Update& item) { item.Loop_Late_Update(); });
}
