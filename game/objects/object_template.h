#pragma once
#include "game/objects/base_object.h"

/// Makes a thing of the key's kind, from its drawing and its entry in content/kinds, under a holder's m_Holder_Children or
/// at the scene's root. It restores itself in its first frame; until then the caller may say how it starts.
/// Null, with a line in the log, when there is no such kind or it can't be built.
Base_Object* Spawn_Object(const Model_Key_Object& key, Node* parent = nullptr, Vec2 local_position = {});

/// The floor of a room: a surface with nothing to see. Its foot is the middle of its lower edge.
Base_Object& Spawn_Floor(const Model_Key_Object& key, const Polygon& can_move, Node* parent = nullptr);
