#pragma once

#include "engine/random/Random.h"
#include "workshop/script/Scope.h"

namespace workshop {

// All that a formula can ask for.
struct Surroundings {
  // What is named where the formula is written, and then what the lines above it hand down.
  const Scope& Written;
  const Scope& HandedDown;
  engine::Random& Luck;
};

// What is written in a field, ready to be worked out: `2.5`, `Red`, `size.x/2+.1,0,1`, `(arch ? w/2 : 0)`.
using Formula = std::function<Value(const Surroundings&)>;

// Both this and the formula throw `BadData`.
Formula ParseFormula(std::string_view text);

}  // namespace workshop
