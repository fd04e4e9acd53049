#pragma once

#include "engine/data/Json.h"

// Keeps tokens, e-mail addresses and passwords out of the log.
namespace host {

inline constexpr std::string_view ReplaceStr = "*****";

// Tells whether there was anything to mask.
bool MaskPersonalData(Json& value);

// The same for a whole message. Of one that can't be read nothing is left.
std::string WithoutPersonalData(std::string_view message);

}  // namespace host
