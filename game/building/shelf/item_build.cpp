#include "game/building/shelf/item_build.h"

#include "engine/content/library.h"
#include "engine/draw/sorting_group.h"
#include "engine/screen/scroll_list.h"
#include "game/ads/ads_controller.h"
#include "game/analytics/events.h"
#include "game/building/shelf/item_picture.h"
#include "game/building/shelf/ui_build_room.h"
#include "game/saved/data_global_manager.h"

REGISTER_COMPONENT(Item_Build)

static constexpr float Seconds_To_Grow = 0.2f;

void Item_Build::Create()
{
    m_Icon->Add<Sorting_Group>().Set_Order(m_Obj_Normal->Get_In_Children<Sprite>()->Order() + 1);
    auto& area = Get_Node().Add<Press_Area>();
    area.m_On_Press = [this](Vec2 pixel) { m_UI_Build_Room->On_Pointer_Down(*this, pixel); };
    area.m_On_Move = [this](Vec2 pixel) { m_UI_Build_Room->On_Pointer_Move(pixel); };
}

void Item_Build::SetData(UI_Build_Room& shelf, const Model_Item_Build* item)
{
    constexpr Vec2 room{1.5f, 1.4f};
    container->Set_Active(item);
    if (!item) return;
    m_UI_Build_Room = shelf;
    m_Model_Item_Build = *item;
    Get_Node().m_Name = "offer_" + (item->Get_Is_Item_Color() ? "color_" + std::to_string(item->m_Id_Color)
                                                              : *Content::Kind_Name(item->m_Type_Object));
    m_Obj_Normal->Set_Active(!item->Get_Is_Item_Color());
    m_Obj_Color->Set_Active(item->Get_Is_Item_Color());
    if (item->Get_Is_Item_Color()) m_Icon_Color->Set_Color(Catalogue::Get_Color_Paint_Wall(item->m_Id_Color));
    else Show_Item_Picture(*m_Icon, item->m_Type_Object, room);
    m_Icon_Ads->Set_Active(Get_Has_Ads());
    m_Tween_Scale_Layout.Kill();
    container->Set_Local_Scale(1);
}

void Item_Build::Play_Anim_Show()
{
    container->Set_Local_Scale(0);
    m_Tween_Scale_Layout = Scale_To(*container, {1, 1}, Seconds_To_Grow, {.ease = Ease::Out_Back, .time = Follows::Real_Time});
}

void Item_Build::Play_Anim_Hide(float seconds)
{
    m_Tween_Scale_Layout = Scale_To(*container, {0, 0}, seconds, {.ease = Ease::Linear, .time = Follows::Real_Time});
}

// ---- films ----

bool Item_Build::Get_Has_Ads() const
{
    return m_Model_Item_Build.m_Type_Unlock == Type_Unlock::Ads &&
           !Data_Global_Manager::Instance->Get_Data_Int(Type_Sub_Data_Int::Item_Build_Ads,
                                                        *Content::Kind_Name(m_Model_Item_Build.m_Type_Object));
}

/// The place may show something else when the film ends.
void Item_Build::Watch_Ads_Reward()
{
    if (!Get_Has_Ads()) return;
    Ads_Controller::Show_Video_Reward(
        [self = Ref<Item_Build>(this), kind = *Content::Kind_Name(m_Model_Item_Build.m_Type_Object)](bool success) {
        if (!success) return;
        Data_Global_Manager::Instance->Set_Data_Int(Type_Sub_Data_Int::Item_Build_Ads, 1, kind, true);
        if (self) self->m_Icon_Ads->Set_Active(self->Get_Has_Ads());
        Log(Event::Film_For_Furniture);
        Log(Event::Furniture_Freed, kind);
    });
}
