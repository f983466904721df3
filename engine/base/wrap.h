#pragma once

/// The place in a ring of that many: after the last comes the first.
constexpr int Wrap(int place, int count) { return count > 0 ? (place % count + count) % count : 0; }
