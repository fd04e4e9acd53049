#pragma once

#include "workshop/models/Recipe.h"
#include "workshop/models/Toy.h"

namespace workshop {

// Follows the lines of a recipe. Throws `ScriptError`.
Toy BuildToy(const Recipe& recipe);

}  // namespace workshop
