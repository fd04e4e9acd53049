/*
 * Pauses 2^(tries - 1) seconds, at most `longest`, even where the power overflows to infinity.
 */
#include "engine/tasks/UntilAnswered.h"

namespace engine {

float PauseAfter(int triesInVain, float longest) {
  return std::min(std::exp2(float(std::max(triesInVain - 1, 0))), longest);
}

}  // namespace engine
