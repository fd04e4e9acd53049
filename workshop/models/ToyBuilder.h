#pragma once

#include "workshop/models/Recipe.h"
#include "workshop/models/Toy.h"

namespace workshop {

// Follows the lines of a recipe. What is round gets `fine` times as many sides, for pictures that show it much larger
// than the town does. With `slack`, it gets no more than keep them so close to it. Throws `ScriptError`.
Toy BuildToy(const Recipe& recipe, float fine = 1, float slack = 0);

}  // namespace workshop
