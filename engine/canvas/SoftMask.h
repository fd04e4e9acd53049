#pragma once

#include "engine/canvas/ClipMask.h"
#include "engine/math/Color.h"

namespace engine {

class RectTransform;

// Shows things only inside a card, which may be another one than its own, and may let them fade in and out there.
class SoftMask final : public ClipMask {
 public:
  // What each channel of the mask's white adds to what is seen.
  Color ChannelWeights{0, 0, 0, 1};
  Vec2 Softness{0, 0};

  void Fields(engine::Fields& f) override;

  // In place of the own rectangle; it may lie anywhere.
  void SetSeparateMask(Ref<RectTransform> mask);

  ClipArea Area() const override;
  bool HoldsForItself() const override { return bool(_separateMask); }

 private:
  Ref<RectTransform> _separateMask;
};

}  // namespace engine
