#include "game/phone/reward_item.h"

#include "engine/json/json.h"
#include "game/characters/character_looks.h"
#include "game/phone/check_in.h"
#include "game/phone/ui_phone.h"
#include "game/phone/ui_reward_confirm.h"
#include "game/saved/data_global_manager.h"
#include "game/saved/data_saved.h"
#include "game/screens/global_canvas.h"
#include "game/screens/language.h"
#include "game/sound/sound_manager.h"

REGISTER_COMPONENT(Reward_Item)

void Reward_Item::Set_Reward(const Json& reward, int day)
{
    m_Day = day;
    icon = reward.at("icon");
    m_Is_Coin = reward.at("rewardType") == "Coin";
    if (m_Is_Coin) {
        coinAmount = reward.at("coinAmount");
    } else {
        Enum_From_Text(reward.at("outfitType").get<std::string>(), outfitType);
        outfitID = Character_Looks::Find_Number(outfitType, reward.at("outfitID"));
    }
}

void Reward_Item::Show()
{
    constexpr size_t coin = 0, outfit = 1, ready = 3;
    bool is_claimed = Check_In::Get_Is_Claimed(m_Day), is_claimable = Check_In::Get_Is_Claimable(m_Day);
    size_t look = is_claimable ? ready : m_Is_Coin || is_claimed ? coin : outfit;

    dayLabelText->Set_Text(Word_With_Number("day", m_Day));
    dayLabelText->Set_Color(textColors.at(look));
    for (auto& background : backgroundSprites) background->Set_Active(false);
    backgroundSprites.at(look)->Set_Active(true);
    for (Node* picture : iconImage->Children()) picture->Set_Active(picture->m_Name == icon);
    claimedMark->Set_Active(is_claimed);
    highlight->Set_Active(is_claimable);
    m_AnimatedButton->interactable = is_claimable;

    m_Tween_Hop.Kill();
    iconImage->Set_Local_Scale(1);
    if (is_claimable)
        m_Tween_Hop = Scale_To(*iconImage, {1.15f, 1.15f}, 0.5f, {.ease = Ease::Out_Quad, .loops = Endless, .loop = Loop::Back_And_Forth});
}

/// The day counts as taken in the same moment in which its present is there: both are stored together.
void Reward_Item::Collect_Item()
{
    if (!Check_In::Get_Is_Claimable(m_Day)) return;
    Play_Sound("School_Scored");
    Check_In::Set_Claimed(m_Day);
    Vec2 place = iconImage->Position();
    if (m_Is_Coin) {
        UI_Phone::Update_Coin_Amount(coinAmount, place, false);
    } else {
        DataSaved::Set_Makeup_Unlock(outfitType, outfitID, true);
        DataSaved::Set_Makeup_Notify_New(outfitType, outfitID, true);
        DataSaved::Set_Notify_Tab_Makeup(outfitType, true);
        if (auto* popup = Global_Canvas::Instance->Get_Node().Get_In_Children<UI_Reward_Confirm>()) popup->Open_UI(icon, place);
    }
    Data_Global_Manager::Instance->Save_Data();
    Show();
    Global_Canvas::Instance->m_UI_Phone->Check_Notify_Daily_Reward();
}
