#pragma once

#include "engine/scene/Component.h"

namespace minigames::strap {

// The frame around the van's open back, on which tape sticks: the band between two upright rectangles. All places on it
// are seen from the van, whose x leads to the right and whose y leads up.
class Borders final : public Component {
 public:
  Vec2 MinOuterPosition{0, 0}, MaxOuterPosition{0, 0};
  Vec2 MinInnerPosition{0, 0}, MaxInnerPosition{0, 0};
  // How far in front of the van's middle it is; what is beyond it has left the van.
  float Depth = 0;

  void Fields(engine::Fields& f) override;

  // The nearest point that is not beside the frame.
  Vec2 ClampPoint(Vec2 point) const { return glm::clamp(point, MinOuterPosition, MaxOuterPosition); }
  bool IsPointInBounds(Vec2 point) const;
  // The nearest point on the band, in the middle of which it would stick best.
  Vec2 NearestOnBand(Vec2 point) const;
  // The rectangle that runs along there, by its lowest and its highest corner.
  std::pair<Vec2, Vec2> MiddleOfBand() const;
  // The plane in which tape is drawn: its x and y are the van's.
  Mat4 Plane() const;
};

}  // namespace minigames::strap
