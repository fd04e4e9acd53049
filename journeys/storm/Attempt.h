#pragma once

#include "journeys/player/Lookout.h"

namespace journeys {

// Lets somebody do what may come to nothing in bad weather. They give it up when an error screen comes.
void Attempt(Player& player, Lookout& lookout, const std::function<void()>& deed);

// Until all that tells the backend of a deed has arrived or got lost.
void WaitUntilTold(Player& player);

}  // namespace journeys
