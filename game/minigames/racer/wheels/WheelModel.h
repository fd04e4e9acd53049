#pragma once

#include "engine/math/Color.h"
#include "engine/models/Model.h"
#include "game/minigames/racer/wheels/Wheel.h"

namespace minigames::racer {

// A wheel to look at: its line on both sides of the car, as thick as clay, and the hub that carries it.
Ref<Model> ModelOf(const Wheel& wheel, const Color& ink);

}  // namespace minigames::racer
