#pragma once

#include "engine/random/Random.h"
#include "workshop/script/Value.h"

namespace workshop {

// What formulas can call. Angles are in degrees.
struct Function {
  std::string_view Name;
  size_t ArgumentCount;
  Value (*Call)(const Value::List& arguments, engine::Random& luck);
};

// Throws `BadData` when there is none of that name.
const Function& FindFunction(std::string_view name);

// The same hue with more depth, as a toy looks in the shade: never greyer.
engine::Color Darker(engine::Color color, float amount);

}  // namespace workshop
