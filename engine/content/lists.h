#pragma once
#include "engine/content/fields.h"

/// A list of the content that is read when it is asked for: "ad_locked", "reminders". Empty when there is none.
Json Read_Content_List(const std::string& name);
