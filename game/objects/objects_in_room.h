#pragma once
#include "game/core/kinds.h"
#include "game/core/model_key_object.h"

class Base_Object;

/// The things of the room that is open, by key, from the moment they are made.
class Objects_In_Room
{
public:
    static Base_Object* Find(const Model_Key_Object& key);
    /// The first of a kind: the table that belongs to a machine.
    static Base_Object* Find_Kind(Kind kind);
    static std::vector<Base_Object*> Find_All(Kind kind); ///< both speakers of a stage

    /// Of two things with one key the first is found.
    static void Add(Base_Object& object, const Model_Key_Object& key);
    static void Forget(const Base_Object& object);
};
