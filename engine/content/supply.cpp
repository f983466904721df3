#include "engine/content/supply.h"

Supply Get_Supply(const std::filesystem::path& file) { return std::filesystem::exists(file) ? Supply::Here : Supply::Missing; }

void Fetch(const std::filesystem::path&) {}
