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
    auto add_row = [&](const Json& row, Kind dish) {
        std::vector<Type_Object> of_other_parts;
        for (auto& part : row) {
            for (auto& food : part)
                for (Type_Object other : of_other_parts) dishes.emplace(std::minmax({number(food), other}), dish);
            for (auto& food : part) of_other_parts.push_back(number(food));
        }
    };
    for (auto [name, settings] : kinds.items())
        if (auto recipe = settings.find("Recipe_Cooking"); recipe != settings.end())
            for (auto& row : recipe->at("m_All_Part_Item_Merge")) add_row(row, Kind(settings.at("id").get<Type_Object>()));
    return dishes;
}

std::optional<Kind> Recipe_Cooking::Get_Dish(Type_Object food, Type_Object other_food)
{
    auto& dishes = Get_All_Dishes();
    auto dish = dishes.find(std::minmax({food, other_food}));
    return dish == dishes.end() ? std::nullopt : std::optional(dish->second);
}
