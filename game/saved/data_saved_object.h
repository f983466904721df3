#pragma once
#include "game/saved/model_records.h"
#include "game/saved/object_map.h"

/// What is remembered of single things, also in houses that aren't open. Every set is stored at once.
class DataSaved_Object
{
public:
    // ==== things in any house ========================================================================================
    static bool Check_Contain_Key(Type_House house, const Model_Key_Object& key); ///< things of status None don't count
    /// A key for one more thing of that kind in the open room. None only when the world holds thousands of it.
    static std::optional<Model_Key_Object> Get_New_Key(Type_Object kind, int variant);
    /// Copies a thing with all it holds from one map into a house.
    static void Save_Data_Model_Tile_Object(const Object_Map& source, Type_House house, const Model_Key_Object& key,
                                            const Model_Tile_Object& record);
    static void Add_Object_To_All_Children(Type_House house, const Model_Key_Object& holder, const Model_Key_Object& child);
    static void Remove_Object_Out_All_Holders(Type_House house, const Model_Key_Object& child);
    /// All that is remembered of a thing besides its record: a later one of its number begins anew.
    static void Clear_Data_Object(const Model_Key_Object& key);
    static void Clear_All_Data_Float(); ///< but for houses that the player built, which keep theirs elsewhere
    /// Things of these kinds stay only with the holders named.
    static void Clear_Data_All_Children(Type_House house, const Model_Key_Object& key);
    /// A thing is back with its holder of the default layout, with what it holds now.
    static void Put_Back(Type_House house, Model_Tile_Object record);
    /// The same, and as it was at first.
    static void Reset_Data_To_Default(const Model_Key_Object& key);
    /// Somebody no longer wears this: when fewer than at first are in the places of the town, one is back in its own.
    static void Put_Back_Worn(Type_Object kind, int variant);

    // ==== people =====================================================================================================
    static Type_Anim_Character Get_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key);
    static void Set_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key, Type_Anim_Character action);
    static Type_Direction Get_Object_Type_Direction_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key);
    static void Set_Object_Type_Direction_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key, Type_Direction facing);
    static void Delete_KEY_Object_Type_Anim_Character(Type_House_In_Town house, const Model_Key_Object& key);
    static Type_Anim_Character Get_Data_Emote_Character_Start_Game(Type_House_In_Town house, const Model_Key_Object& key);
    static void Set_Data_Emote_Character_Start_Game(Type_House_In_Town house, const Model_Key_Object& key, Type_Anim_Character emote);
    static std::optional<Model_Makeup_Character> Get_Makeup_Character(Type_Character type, Type_Skin_Player skin);
    static void Set_Makeup_Character(Type_Character type, Type_Skin_Player skin, const Model_Makeup_Character& look);
    static void Clear_Makeup_Character(Type_Character type, Type_Skin_Player skin);
    static void Clear_All_Data_Makeup_Character();
    static std::string Get_Name_Character(Type_Character type, Type_Skin_Player skin);
    static void Set_Name_Character(Type_Character type, Type_Skin_Player skin, const std::string& name);

    // ==== plants, food, drinks =======================================================================================
    static Step_Plant_Tree Get_Step_Plant_Tree(const Model_Key_Object& key);
    static void Set_Step_Plant_Tree(const Model_Key_Object& key, Step_Plant_Tree step);
    static void Increase_Step_Plant_Tree(const Model_Key_Object& key);
    static Model_Status_Food Get_Status_Food_Full(const Model_Key_Object& key, Model_Status_Food normal = {});
    static void Set_Status_Food_Full(const Model_Key_Object& key, Model_Status_Food food);
    static Status_Food Get_Status_Food(const Model_Key_Object& key, Model_Status_Food normal = {});
    static void Set_Status_Food(const Model_Key_Object& key, Status_Food status);
    static bool Get_Food_Is_In_Box(const Model_Key_Object& key, Model_Status_Food normal = {});
    static int Get_Count_Piece_Food(const Model_Key_Object& key, int normal); ///< pieces left
    static void Set_Count_Piece_Food(const Model_Key_Object& key, int count);
    static void Decrease_Count_Piece_Food(const Model_Key_Object& key, int normal);
    static void Remove_Key_Piece_Food(const Model_Key_Object& key);
    static Type_Water_Color Get_Type_Color(const Model_Key_Object& key, Type_Water_Color normal);
    static void Set_Type_Color(const Model_Key_Object& key, Type_Water_Color colour);
    static Color Get_Hex_Color(const Model_Key_Object& key, Color normal);
    static void Set_Hex_Color(const Model_Key_Object& key, Color colour);
    static bool Check_Has_Key_Type_Color_Hex(const Model_Key_Object& key);
    static void Delete_Type_Color_Hex(const Model_Key_Object& key);

    // ==== numbers ====================================================================================================
    static int Get_Total_Object_Load_In_House(Type_House house, int normal); ///< how many things a room waits for
    static void Set_Total_Object_Load_In_House(Type_House house, int count);
    static float Get_Object_Float(const Model_Key_Object& key);
    static void Set_Object_Float(const Model_Key_Object& key, float value);
    /// People and clothes have one in each place of the town, other things one for all.
    static float Get_Data_Float(Type_House_In_Town house, const Model_Key_Object& key, float normal);
    static void Set_Data_Float(Type_House_In_Town house, const Model_Key_Object& key, float value);
};
