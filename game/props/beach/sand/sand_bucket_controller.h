#pragma once
#include "engine/time/tween.h"
#include "game/objects/movables/drag_drop_check_object.h"

/// Put onto the playground it is full of sand; taken up from there it leaves a castle of its shape.
class Sand_Bucket_Controller : public Drag_Drop_Check_Object
{
public:
    std::optional<Kind> m_Playground, m_Key_Piece_Spawner;
    std::string m_Sound_Name = "Sand_Dig";

    CONTENT_FIELDS(Drag_Drop_Check_Object, m_Playground, m_Key_Piece_Spawner, m_Sound_Name)

    void Set_Data(const Model_Key_Object& key) override;
    void End_Drop(Base_Object* holder) override { Set_Is_On_Playground(holder); }
    void Dropped_Onto(Base_Object* holder) override { Set_Is_On_Playground(holder); }
    void End_Move_Out_Recycle_Bin() override { Set_Is_On_Playground(nullptr); }

protected:
    void Play_Holding_Event() override;
    void Play_Drop_Event() override { m_Tween_Click.Kill(); } ///< only moved about: it stays full

private:
    void Set_Is_On_Playground(const Base_Object* holder, bool is_restored = false);
    void Create_Sand_Castle(Vec2 place, Base_Object* playground);
    bool Get_Has_Castle_At(Vec2 place, const Base_Object& playground) const;

    bool m_Is_On_Playground = false;
    Tween m_Tween_Click, m_Tween_Anim;
};
