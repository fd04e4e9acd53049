#pragma once

#include "engine/base/DateTime.h"

namespace town::promocodes {

// "Until 4 March" or "Expired on 5 March". An active one tells the last day that is surely good.
std::string ExpirationText(DateTime expires, bool isActive);

}  // namespace town::promocodes
