#include "game/props/kitchen/recipe_cooking.h"

#include "engine/content/library.h"
#include "engine/json/json.h"

REGISTER_COMPONENT(Recipe_Cooking)

/// The dish by what it is made of, the lower number first. Where several could be made, it is the first.
static const std::map<std::pair<Type_Object, Type_Object>, Kind>& Get_All_Dishes()
{
    static std::map<std::pair<Type_Object, Type_Object>, Kind> dishes;
    static int opened = 0;
    if (std::exchange(opened, Content::Open_Count()) == Content::Open_Count()) return dishes;
    dishes.clear();
    auto& kinds = Content::Kinds();
    auto number = [&](const Json& name) { return kinds.at(name.get<std::string>()).at("id").get<Type_Object>(); };
    for (auto [name, settings] : kinds.items())
        if (auto recipe = settings.find("Recipe_Cooking"); recipe != settings.end())
            for (auto& row : recipe->at("m_All_Part_Item_Merge"))
                for (auto& one : row)
                    for (auto& other : row)
                        if (number(one) < number(other))
                            dishes.emplace(std::pair(number(one), number(other)), Kind(settings.at("id").get<Type_Object>()));
    return dishes;
}

std::optional<Kind> Recipe_Cooking::Get_Dish(Type_Object food, Type_Object other_food)
{
    auto& dishes = Get_All_Dishes();
    auto dish = dishes.find(std::minmax({food, other_food}));
    return dish == dishes.end() ? std::nullopt : std::optional(dish->second);
}
