#include "game/props/kitchen/recipe_cooking.h"

#include "engine/content/library.h"

REGISTER_COMPONENT(Recipe_Cooking)

std::optional<Kind> Recipe_Cooking::Get_Dish(Type_Object food, Type_Object other_Food)
{
    if (food == other_Food) return {};
    const std::string* names[] = {Content::Kind_Name(food), Content::Kind_Name(other_Food)};
    if (!names[0] || !names[1]) return {};
    for (auto& [dish, settings] : Content::Kinds().items()) {
        auto recipe = settings.find("Recipe_Cooking");
        if (recipe == settings.end()) continue;
        for (auto& row : recipe->at("m_All_Part_Item_Merge"))
            if (std::ranges::all_of(names, [&](auto* name) { return std::find(row.begin(), row.end(), *name) != row.end(); }))
                return Kind(settings.at("id").get<Type_Object>());
    }
    return {};
}
