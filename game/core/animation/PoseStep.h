#pragma once

namespace core {

// Two neighbours in a row of poses, and how far a view has come from the one to the other.
struct PoseStep {
  int From = 0, To = 0;
  float Share = 0;

  // Shows the first pose at 0 and the last one at 1, and what lies beyond them further out. There must be one.
  static PoseStep At(float time, int poseCount) {
    int last = poseCount - 1;
    if (last == 0 || std::isnan(time)) return {};
    if (time <= 0) return {0, 1, time};
    if (time >= 1) return {last - 1, last, time};
    float place = time * float(last);
    return {int(std::floor(place)), int(std::ceil(place)), place - std::floor(place)};
  }
};

}  // namespace core
