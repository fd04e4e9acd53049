/*
 * Sets the length of the fixed steps, which has to be above zero.
 */
#include "engine/frame/FixedSteps.h"

#include "engine/base/Failure.h"

namespace engine {

void FixedSteps::SetLength(float seconds) {
  // Put this way, NaN is refused too. With a length of 0 the loop in `RunFixedSteps` would never
  // end.
  if (!(seconds > 0)) throw ArgumentError("A step must take some time");
  _length = seconds;
}

}  // namespace engine
