#include "game/objects/base_object_move_water.h"
#include "game/objects/drag_service.h"

void Base_Object::Set_Drop(Vec2 point, Base_Object& target, Base_Object* old_Holder)
{
    Set_Is_Lock_Drag(true);
    m_Target_Dropping = target;
    Vec2 end{Get_Wrapper()->Position().x, point.y};
    Detach_To_Fly();
    Remember_Landing(target, end);
    Set_Target_Drop_Moving_Done(&target, end);
    float duration = std::sqrt(2 * Distance(Get_Pos_Foot(), point) / g);

    Stop_Flight();
    m_Tween_Drop = Move_Y(*Get_Wrapper(), point.y, duration,
                          {.ease = Ease::In_Quad, .on_complete = [this, holder = Ref<Base_Object>(old_Holder)] { End_Of_Drop(holder.Get()); }});
}

void Base_Object::End_Of_Drop(Base_Object* old_Holder)
{
    Base_Object* target = m_Target_Drop_Moving_Done.Get();
    m_Target_Dropping = nullptr;
    if (!target) return Fall_To_Floor();
    Join_Holder(*target);
    Set_Target_Drop_Moving_Done(nullptr);
    Check_Active_Mask();
    End_Drop();
    Tell_Holder_Landed();
    Save_Data(target, old_Holder);
    if (Sink_In_Water(*target, old_Holder)) return;
    Play_Anim_Drop_Water();
    Do_Gravity();
    Set_Is_Lock_Drag(false);
}

// ---- the points that a holder keeps for some kinds ----

int Base_Object::Get_Count_Default_Move(Type_Object kind) const
{
    if (m_Limit_Object_Auto_Move <= 0 || !Has_Kind(m_Key_Default_Auto_Move, kind)) return 0;
    auto children = Get_Children(Which::All);
    return int(std::ranges::count_if(
        children, [this](Base_Object* child) { return Has_Kind(m_Key_Default_Auto_Move, child->Get_Curr_Type_Object()); }));
}

bool Base_Object::Get_Is_Default_Auto_Move(const Base_Object& object) const
{
    for (Object_Companion* companion : Get_Companions())
        if (auto answer = companion->Get_Is_Default_Auto_Move(object)) return *answer;
    return Has_Kind(m_Key_Default_Auto_Move, object.Get_Curr_Type_Object());
}
