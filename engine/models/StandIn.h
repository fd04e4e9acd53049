#pragma once

#include "engine/models/ModelData.h"

namespace engine {

// Takes the picture that stands in for a model. It needs a graphics context and a world with nothing else in it. A
// model that is nothing but cards is its own stand-in, and gets none.
ModelStandIn MakeStandIn(ModelData model);

}  // namespace engine
