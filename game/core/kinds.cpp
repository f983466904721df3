#include "game/core/kinds.h"

#include "engine/content/library.h"
#include "engine/json/json.h"

bool Enum_From_Text(std::string_view name, Kind& kind)
{
    auto found = Content::Kinds().find(name);
    if (found == Content::Kinds().end()) return false;
    kind = Kind(found->at("id").get<Type_Object>());
    return true;
}
