#pragma once

#include "journeys/week/Outlook.h"

namespace journeys {

// What a player saves up for: at most one thing in each currency, and all that is free. They want everything once, the
// cheap things first, and sooner what a mission asks for or the town needs.
std::vector<Offer> WishesOf(const Outlook& outlook, const std::set<int64_t>& packsTried);

}  // namespace journeys
