#include "game/town/entrance.h"

#include "game/flow/scenes.h"

const Place* Find_Entrance(Type_House_In_Town house, Type_Floor floor)
{
    const Place* first = nullptr;
    for (const Place& place : All_Places()) {
        if (place.town != house || !Find_Scene(place.scene)) continue;
        if (place.floor == floor) return &place;
        if (!first) first = &place;
    }
    return first;
}
