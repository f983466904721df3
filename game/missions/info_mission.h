#pragma once
#include "game/core/model_key_object.h"
#include "game/saved/model_records.h"

#include <string_view>
#include <vector>

/// One kind of wish, and what there has to be for it. A wish is drawn only where somebody and the wished thing are in
/// one house, and as soon as the class exists that makes it possible.
struct Data_Info_Mission
{
    Type_Mission m_Type_Mission;
    bool m_Is_To_Eat = false; ///< it must be eaten; else coming into a hand is enough
    std::string_view m_Needs; ///< a class, empty when nothing is missing
    std::vector<Type_House_In_Town> m_Type_House_In_Town;
    std::vector<std::string_view> m_All_Key_Obj_Targets; ///< kinds

    /// Who wishes for what, and where; none when it can't be done now. Nobody of `busy` is asked.
    std::optional<Model_Save_Info_Mission> Get_Model_Save_Info_Mission(const std::vector<Model_Key_Object>& busy) const;
};

const std::vector<Data_Info_Mission>& Get_All_Data_Missions();
const Data_Info_Mission* Find_Data_Info_Mission(Type_Mission mission);
