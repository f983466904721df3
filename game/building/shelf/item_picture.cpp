#include "game/building/shelf/item_picture.h"

#include "engine/content/library.h"
#include "engine/draw/sprite.h"
#include "engine/json/json.h"
#include "game/building/shelf/catalogue.h"

static bool Is_Off_At_First(const Json& kind)
{
    return std::ranges::any_of(
        kind, [](const Json& fields) { return fields.is_object() && fields.value("m_Status_Object_Default", "") == "Off"; });
}

/// Of several states only the one that the thing begins with; doors are shut.
static std::vector<const Picture*> Pictures_At_First(const Drawing& drawing, bool is_off)
{
    std::vector<const Picture*> pictures;
    for (auto& part : drawing.parts) {
        bool is_other_state = part.name == "open" || part.name == (is_off ? "on" : "off") || part.name.starts_with("status_");
        if (!part.hidden && !is_other_state && !part.picture.Is_Empty()) pictures.push_back(&part.picture);
    }
    return pictures;
}

void Show_Item_Picture(Node& place, Type_Object kind, Vec2 room)
{
    place.Destroy_Children();
    const std::string* name = Content::Kind_Name(kind);
    const Json* fields = name ? &Content::Kinds().at(*name) : nullptr;
    const Drawing* drawing = fields ? Content::Find_Drawing(fields->value("art", "")) : nullptr;
    if (!drawing) return;
    auto pictures = Pictures_At_First(*drawing, Is_Off_At_First(*fields));
    if (pictures.empty()) return;
    Rect area = pictures.front()->area;
    for (auto* picture : pictures) {
        area.Add(picture->area.min);
        area.Add(picture->area.max);
    }
    constexpr float largest = 1.8f;           // small things stay small, and sharp
    constexpr float carpet_seen_from_above = 2.4f;
    bool is_carpet = Catalogue::Get_Type_Tab_Build_Sub(kind) == Type_Tab_Build_Sub::CR_Carpet;
    float width = std::min({room.x / area.Size().x, room.y / area.Size().y, largest});
    Vec2 scale{width, is_carpet ? width * carpet_seen_from_above : width};
    int order = 0;
    for (auto* picture : pictures) {
        Node& node = Node::New("picture", &place, Vec2{} - area.Centre() * scale);
        node.Set_Local_Scale(scale);
        auto& sprite = node.Add<Sprite>();
        sprite.Set_Picture(picture);
        sprite.Set_Order(++order);
    }
}
