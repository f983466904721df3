#pragma once

/// Worlds of the very first format can't be read: whoever still has one begins anew. Before anything else is stored.
void Clear_Oldest_Format();

/// Once each part of a look, each colour and each unlocked item had a key of its own. Moves what is left of them into
/// today's maps.
void Take_Over_From_Older_Versions();
