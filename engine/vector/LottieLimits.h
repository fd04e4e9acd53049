#pragma once

#include "engine/data/Json.h"

namespace engine {

// Holds a Lottie file to what can be painted in a moment, for a few hundred bytes can ask for work without an end.
// Throws `BadData` when it asks for too much. Dashes are taken out: nothing tells how many a line would have.
void HoldToLimits(Json& lottie);

}  // namespace engine
