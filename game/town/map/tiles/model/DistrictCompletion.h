#pragma once

#include "engine/data/Fields.h"

namespace town::map {

// A stretch of a district's way from empty (0) to complete (1), in which something is to be seen.
struct DistrictCompletion {
  float Min = 0;
  float Max = 0;

  bool Contains(float completion) const { return completion >= Min && completion <= Max; }
  DistrictCompletion Clamped() const { return {std::clamp(Min, 0.0f, 1.0f), std::clamp(Max, 0.0f, 1.0f)}; }

  // From 0 to 1. A window that begins with the empty district fades out, one that ends with the complete district
  // fades in, and any other peaks in its middle. Without a width it weighs nothing.
  float WeightAt(float completion) const;

  void Fields(engine::Fields& f);
  bool operator==(const DistrictCompletion&) const = default;
};

}  // namespace town::map
