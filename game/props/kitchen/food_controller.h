#pragma once
#include "engine/time/tween.h"
#include "game/objects/object_companion.h"
#include "game/saved/model_records.h"

/// Food is raw or cooked, and may still be packed. Its drawing shows it raw as "on" and cooked as "off".
class Food_Controller : public Object_Companion
{
public:
    Status_Food m_Status_Food_Default = Status_Food::Not_Cook;
    bool m_Is_In_Box_Default = false;
    const Picture* m_Sprite_In_Box = nullptr;
    bool m_Is_Destroy_Forever = false; ///< eaten, it doesn't come back with the next visit

    CONTENT_FIELDS(Object_Companion, m_Status_Food_Default, m_Is_In_Box_Default, m_Sprite_In_Box, m_Is_Destroy_Forever)
    REMEMBERED_FIELDS(m_Status)

    void Create() override { m_Status = {m_Status_Food_Default, m_Is_In_Box_Default}; }
    void Set_Data(const Model_Key_Object&) override { On_Ready_Update_UI(); }
    void On_Ready_Update_UI();

    Model_Status_Food Get_Status() const { return m_Status; }
    void Set_Status(Model_Status_Food status);
    bool Get_Is_Can_Eat() const override { return m_Status.status == Status_Food::Cooked && !m_Status.is_In_Box; }

    void Start_Cooking(float seconds);
    void Stop_Cooking() { m_Cooking_Tween.Kill(); }
    void Set_Is_Eated(Vec2 mouth) override; ///< it flies there

    void End_Drop(Base_Object*) override { Check_Is_On_Heat(); }
    void Check_Is_On_Heat(); ///< then it cooks: it fell into a hot pan, or was unpacked there

    bool Check_Is_Can_Merge_Food(const Base_Object& food) const override;
    bool Handle_Drop(Base_Object* target, bool is_merge_food) override;
    void Become(const Model_Key_Object& dish); ///< a new thing, in its place

private:
    void On_Destroy_Food();

    Model_Status_Food m_Status;
    Tween m_Cooking_Tween;
};
