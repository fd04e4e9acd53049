/*
 * Weighs a completion by its place in the clamped window.
 */
#include "game/town/map/tiles/model/DistrictCompletion.h"

namespace town::map {

float DistrictCompletion::WeightAt(float completion) const {
  auto [low, high] = Clamped();
  if (!Clamped().Contains(completion) || low == high) return 0;
  float peak = low == 0 ? 0 : high == 1 ? 1 : low + (high - low) * 0.5f;
  float foot = completion < peak ? low : high;
  // With high at 1, peak and foot are both 1 at full completion, and the division would be 0 / 0.
  return completion == peak ? 1 : (completion - foot) / (peak - foot);
}

void DistrictCompletion::Fields(engine::Fields& f) {
  f("min", Min);
  f("max", Max);
}

}  // namespace town::map
