#pragma once
#include "engine/draw/sprite.h"
#include "engine/time/tween.h"
#include "game/building/shelf/catalogue.h"

class UI_Build_Room;

/// A place on the shelf: a thing, or a colour. Some things wait until a film has been seen, once for all.
class Item_Build : public Component
{
public:
    Ref<Node> container, m_Icon, m_Obj_Normal, m_Obj_Color, m_Icon_Ads;
    Ref<Sprite> m_Icon_Color;

    void Create() override;
    void SetData(UI_Build_Room& shelf, const Model_Item_Build* item); ///< null leaves the place empty
    void Play_Anim_Show();
    void Play_Anim_Hide(float seconds);

    const Model_Item_Build& Get_Item() const { return m_Model_Item_Build; }
    bool Get_Has_Ads() const;
    void Watch_Ads_Reward();

    CONTENT_FIELDS(Component, container, m_Icon, m_Obj_Normal, m_Obj_Color, m_Icon_Ads, m_Icon_Color)

private:
    Ref<UI_Build_Room> m_UI_Build_Room;
    Model_Item_Build m_Model_Item_Build;
    Tween m_Tween_Scale_Layout;
};
