#pragma once

#include "engine/math/Easing.h"
#include "game/ui/quor/animation/TweenEase.h"
#include "game/ui/zorvik/screens/transitions/ZorvikTransition.h"

namespace ui::zorvik {
class AnimationTargetsBase;
}

namespace ui::zorvik {

// Lets the parts of a screen move and turn into place, each from its pose 1, out of sight, to its pose 0.
class ZorvikScreenTransition final : public ZorvikTransition {
 public:
  void Fields(engine::Fields& f) override;

  // Of all parts together, on top of the curve that each has for itself.
  void ChangeSequenceEase(const Easing& ease);

 protected:
  void CacheTween() override;

 private:
  std::vector<Ref<zorvik::AnimationTargetsBase>> _animationTargets;
  quor::TweenEase _sequenceEase;
};

}  // namespace ui::zorvik
