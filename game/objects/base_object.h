#pragma once
#include "engine/draw/sorting_group.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/people_types.h"
#include "game/objects/object_outline.h"
#include "game/saved/model_tile_object.h"

class House_Piece;
class Object_Companion;
class Object_Motion;
class Data_Manager;
class Part_Of_Anim_Character;

/// A thing in a room. Its nodes always stand like this:
///
///     wrapper            its place, saved; what flies, falls and grows in a drag
///       node             this component, its pictures and outlines; scale and angle are saved
///         m_Holder_Children
///           wrapper ...  of each thing that it holds
///         "Parts"
///           wrapper ...  of each of m_All_Obj_Sub
///
/// One source file a topic, in the order of this header.
class Base_Object : public Object_Outline
{
public:
    Base_Object();
    ~Base_Object() override;
    /// Of every room and screen, in no order. Some may be hidden.
    static const std::vector<Base_Object*>& Get_All();

    // ==== identity and small questions: base_object.cpp ==============================================================
    uint32_t Get_Id() const { return Get_Node().Id(); } ///< what questions about "that object" compare
    const Model_Key_Object& Get_Key() const { return m_Model_Tile_Object; }
    Type_Object Get_Curr_Type_Object() const { return m_Model_Tile_Object.m_Type_Object; }

    bool Get_Is_Type_Base_Object(Type_Base_Object role) const;
    bool Get_Is_Character() const { return Get_Is_Type_Base_Object(Type_Base_Object::Is_Character); }
    bool Get_Is_Door() const { return Get_Is_Type_Base_Object(Type_Base_Object::Is_Door); }
    bool Get_Is_Obj_Holder() const { return Get_Is_Type_Base_Object(Type_Base_Object::Is_Obj_Holder); }
    virtual bool Get_Is_Lid() const { return Get_Is_Type_Base_Object(Type_Base_Object::Is_Lid); }
    virtual bool Get_Is_Floor() const { return false; }
    virtual bool Get_Is_Allow_Holder_Character() const { return false; } ///< people can stand on it
    virtual bool Get_Is_Clothes() const { return false; }
    virtual bool Get_Is_Recycle_Bin() const { return false; }
    std::vector<Object_Companion*> Get_Companions() const;
    House_Piece* Get_House_Piece() const;
    bool Get_Is_Static_Object() const; ///< a piece of a built house that stays where it was put

    // May it be dragged, may it take this?
    void Set_Lock_Drag_With_All_Children(bool is_lock_drag);
    void Set_Is_Touchable(bool is_touchable); ///< it and all in it: not while a door is closed
    bool Check_Is_Allow_Drag_Drop(const Base_Object& object) const;
    bool Check_Is_Can_Holder_Object_In_Door() const;
    bool Get_Is_Default_Auto_Move(const Base_Object& object) const; ///< it keeps a point for that kind
    bool Get_Has_Children(bool is_check_real_children) const;

    virtual bool Get_Is_Sliding() const { return false; }
    virtual Type_Direction Get_Type_Door_Slide() const { return Type_Direction::None; }
    virtual Rect Get_Slide_Bounds() const { return {}; }

    Type_Anim_Character Get_Type_Anim_Target() const; ///< what a character does that comes to it

    // What only characters do.
    virtual void Play_Anim_Character(Type_Anim_Character) {}
    virtual Type_Anim_Character Get_Type_Anim_Character() const { return Type_Anim_Character::None; }
    virtual void Move_Object_To_Hand(Base_Object&) {}
    virtual bool Check_Drop_Object_Above_Character(const Base_Object&) const { return false; } ///< a hand takes it
    virtual bool Change_Clothes(Base_Object& /*garment*/) { return false; } ///< somebody near puts it on
    virtual std::optional<Type_Body> Get_Type_Body() const { return {}; }
    virtual bool Get_Is_In_UI() const { return false; } ///< it stands in the character panel
    /// The wrapper's scale at rest: 1, a character's by the size of its body.
    virtual float Get_Scale_World() const { return 1; }

    // ==== restore: base_object_restore.cpp ===========================================================================
    // Between Spawn_Object and its first frame a spawner may say how it starts.
    void Set_Model_Tile_Object(const Model_Tile_Object& record);
    const Model_Tile_Object& Get_Model_Tile_Object() const { return m_Model_Tile_Object; }
    Type_Create_From_New m_Is_Create_From_New = Type_Create_From_New::None;
    bool m_Is_Skip_Check_On_Mouse_Up = false, m_Is_Check_Y_Below_After_Create_New = false;
    bool m_Is_Lock_Drag_When_Create_New = false;
    bool m_Is_Using_Position_Word = false;
    Type_Rest_Position m_Type_Rest_Position = Type_Rest_Position::None;
    void Set_Auto_Move_When_Start(Base_Object& holder, Vec2 point); ///< flies there out of a machine

    void First_Frame() override;
    void Create_Data();
    virtual void Create_Data_Sub_Base();   ///< a variant's own restore; here that of m_All_Obj_Sub
    virtual void Init_Create_Data() {}     ///< a frame after the restore
    virtual void Check_After_Child_Created(Base_Object&) {}
    virtual void Check_Auto_Move_Done(Base_Object& /*child*/) {} ///< it has flown into this slot
    virtual void Check_On_Mouse_Drag(Base_Object& /*child*/) {}  ///< the player takes it out of it
    virtual Type_Anim_Character Get_Anim_Of_Child(Type_Anim_Character anim) const { return anim; } ///< how a character sits in it
    /// Takes another variant or copy number and restores again under that key.
    void Continue_Check_Data(const Model_Key_Object& key);
    void Set_New_Key(const Model_Key_Object& key);
    void Change_New_Key(const Model_Key_Object& key, int colour_id);
    int Get_Child_Count_Data_Save();
    bool Get_Is_Real_Data_Load_Done() const { return m_Is_Real_Data_Load_Done; }

    // ==== saving, holder, delete: base_object_save.cpp ===============================================================
    /// Writes the record into the room's map. On its way through the air it keeps the place where it will land.
    void Save_Data();
    virtual void Save_Data_Include_Children();
    /// After a drop: itself with all in it, its new and its old holder.
    void Save_Data(Base_Object* target, Base_Object* old_holder);
    void Re_Check_Flip_Obj(); ///< mirrored or not, as it is remembered, however its holder is turned
    void Set_Model_Parent(const Model_Key_Object& key) { m_Model_Tile_Object.m_Type_Object_Parent = key; }

    /// Puts the wrapper into a holder where it is, links both records, and takes its layer.
    void Join_Holder(Base_Object& holder);
    Base_Object* Get_Obj_Parent() const; ///< its holder
    void Add_Children(const Model_Key_Object& key);
    void Remove_Children(const Model_Key_Object& key);
    Part_Of_Anim_Character* Get_Part_Of_Anim_Character() const; ///< the hand that holds it
    Base_Object* Check_Is_Hand_Character() const; ///< the character that holds it, or holds what it lies in

    Status_Object Get_Status_Object() const;
    /// Its picture for that state; what is behind its doors is there only while they are open.
    virtual void Show_Status(Status_Object status);
    void Set_Status_Object(Status_Object status);

    void On_Destroy_Object(); ///< with its data and all it holds
    void On_Destroy();                ///< the thing alone; its data stay

    // ==== what lies in it: base_object_children.cpp ==================================================================
    enum class Which { Active, All };
    std::vector<Base_Object*> Get_Children(Which which = Which::Active) const; ///< directly in it
    std::vector<Base_Object*> Get_All_Obj_Sub() const;                         ///< its parts
    std::vector<Base_Object*> Get_All_In_It(Which which = Which::Active) const; ///< both
    int Get_Child_Count() const;
    int Get_Child_Count(uint32_t id_exclude) const;
    bool Is_Has_Child() const;
    Base_Object* Get_Child_ID(Type_Object kind) const;
    int Get_Count_Character_In_Child(uint32_t id_exclude) const;
    void Contents_Changed(); ///< something has come into it or left it: its companions hear of it

    std::vector<Base_Object*> Get_All_Character(Which which = Which::Active) const;
    std::vector<Base_Object*> Get_All_Obj_In_Child() const;                ///< those that can be carried
    std::vector<Base_Object*> Get_All_Obj_In_Child(const Role_List& any_of) const;
    std::vector<Base_Object*> Get_All_Base_Obj_In_Child() const;           ///< also in its parts

    bool Get_Has_Character_In_Child_2(int depth = 0) const; ///< somebody, at any depth
    Base_Object* Get_First_Character_In_Child(int depth = 0) const;
    virtual bool Get_Is_Has_Object_In_Child(uint32_t id) const; ///< that object, at any depth and in every part

    // ==== its shape, besides what Object_Outline tells: base_object_shape.cpp =========================================
    float Get_Max_Y_In_Child(float max_y, const Role_List& roles = {}) const;
    float Get_Height_Include_Child(const Role_List& roles = {}) const;
    bool Check_Is_Inside_Pool() const; ///< it swims, or lies at the bottom

    // ==== layer and order: base_object_order.cpp =====================================================================
    std::string_view Get_Sorting_Layer_Name() const;
    virtual void Set_Sorting_Layer_Name(std::string_view layer);
    void Set_Sorting_Order_Sprite(int order);
    void Set_Order_In_Layer_V2(std::string_view layer, int order, bool is_update_position = true);
    void Re_Update_Layer_V2(bool is_from_click); ///< one above its holder
    void Update_Position_Sprite();               ///< lower on the screen is in front
    int Get_Order_Layer_Sprite() const { return m_Sprite ? m_Sprite->Order() : 0; }

    // ==== masks and water: base_object_mask.cpp ======================================================================
    void Set_On_Active_Mask(bool is_active, bool is_from_static_obj);
    void Check_Active_Mask();
    virtual void Set_Status_Clothes_Controller(Status_Object) {}

    // ==== taps, drags and locks: base_object_drag.cpp ================================================================
    void Play_Anim_Click();
    void Check_Coin_In_Object(); ///< it is touched: the coin that it may hide is found
    static inline std::function<void(const Model_Key_Object&, Vec2 place)> s_Find_Coin; ///< by whoever hides coins
    void Play_Anim_Dragging(bool is_dragging);
    bool Get_Is_Dragging() const { return m_Is_Dragging; }
    virtual bool Get_Is_Lock_Anim_Click() const { return m_Is_Lock_Anim_Click; }
    float Get_Scale_Drag() const;

    void Set_Position_Parent(Vec2 point);
    virtual void Start_Moving();
    virtual void On_Mouse_Up(bool from_tap);

    /// Every lock ends by itself after 3 seconds, a forced one after `time`.
    void Set_Is_Lock_Drag(bool lock, bool is_force_reset_lock_drag = true, float time = 1);
    virtual void Set_Is_Lock_Drag_Real(bool lock, bool is_force_check_again);
    void Set_Lock_Drag_Parent(bool is_lock); ///< every holder above that can be dragged

    void Play_Anim_Rotation(float angle, float speed, std::function<void()> done = {}, bool is_rotation_parent = false);
    void Do_Scale(float target, float duration, std::function<void()> done = {});
    void Set_Is_Eated(Vec2 mouth);
    void Set_Hide_Sprite(bool hide);
    void Set_Active_Object(bool is_active);
    void Active_Hint_Coin(bool is_active);

    // ==== how it moves by itself: object_motion.h ====================================================================
    Object_Motion& Get_Motion() const { return *m_Motion; }
    // What things ask of each other.
    void Do_Gravity();             ///< lands where it is, with a hop
    void Will_Rest_At(Vec2 point); ///< saved on the way there, it is remembered where it goes
    void Stop_Reset_Position();    ///< no such way goes on
    Vec2 Get_Rest_Position() const; ///< the wrapper's, when the hop has ended that may be under way
    void Move_And_Save_Data(Vec2 point, float time_anim, bool lock_drag); ///< hops there, then saves
    void Set_Auto_Move_V2(Vec2 point, float speed, std::function<void()> done); ///< glides there, then saves

    // What a variant does at the end, and where it goes.
    virtual void End_Auto_Move(Type_Anim_Character) { Check_Active_Mask(); }
    virtual void End_Drop() {}
    virtual void Action_After_Auto_Move_Character() {}
    virtual Vec2 Get_Pos_Move_Into_Recycle_Bin(Vec2 point) const { return point; }
    virtual Vec2 Get_Pos_Move_Out_Recycle_Bin(Vec2 point) const { return point; }
    virtual void End_Move_Out_Recycle_Bin();
    bool Get_Is_In_Recycle_Bin() const; ///< it is held above the mouth of one, and may be thrown in

    void Destroy() override;

protected:
    Model_Tile_Object m_Model_Tile_Object;

    void Hang_Under(Node* parent);
    void Link_To(Base_Object& holder);

private:
    Routine Wait_For_Room_Data();
    Routine Create_After_Frame();
    void Start_Restore();
    void Restore_Place();
    void Create_Data_Children_Real();
    void Hide_In_Holder();
    void Start_As_New_Object();

    void Check_Need_Has_Sorting_Group();
    void Add_Sorting_Group_To_Sprite();
    bool Check_All_Parent_Has_Mask() const;
    std::vector<Renderable*> Get_Pictures_In_Order() const;

    float Get_Area() const;
    void Stop_Anim_Click();
    void Start_Drag_Pose(bool is_dragging);
    void Start_Safety_Unlock();

    // What it is doing.
    bool m_Is_Real_Data_Load_Done = false, m_Is_Deleted = false;
    Ref<Data_Manager> m_Counted_In; ///< the room that waited for it
    bool m_Is_Dragging = false, m_Is_Play_Anim_Click = false;
    friend class Object_Motion;
    std::unique_ptr<Object_Motion> m_Motion;

    Ref<Base_Object> m_Parent_Auto_Move_When_Start;
    Vec2 m_Pos_Auto_Move_When_Start;
    Ref<Sorting_Group> m_Sorting_Group_Sprite;

    // One handle a kind of movement: a new one ends the old.
    Tween m_Tween_Scale_X, m_Tween_Scale_Y, m_Tween_Scale_Obj, m_Tween_Scale, m_Tween_Roatation, tween_Hint_Coin;
    Tween m_Tween_Force_Reset_Lock_Drag, m_Tween_Force_Reset_Lock_Drag_V2, m_Tween_Contents;
    std::optional<std::vector<uint32_t>> m_Told_Contents; ///< what its companions last heard of
};
