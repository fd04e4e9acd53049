#pragma once

#include "engine/math/Curve.h"
#include "engine/math/Ease.h"

namespace engine {

// A named ease or a curve: whatever a designer chose for a change to run by.
class Easing {
 public:
  Easing(Ease ease = Ease::Unset, float overshoot = UsualOvershoot) : _ease(ease), _overshoot(overshoot) {}
  Easing(Curve curve) : _curve(std::move(curve)) {}

  bool IsSet() const { return _curve || _ease != Ease::Unset; }

  // The same ease, swinging past the end as far as this. Says nothing to a curve.
  Easing WithOvershoot(float overshoot) const {
    Easing easing = *this;
    easing._overshoot = overshoot;
    return easing;
  }

  float At(float time) const { return _curve ? _curve->At(time) : Evaluate(_ease, time, _overshoot); }

 private:
  Ease _ease = Ease::Unset;
  float _overshoot = UsualOvershoot;
  std::optional<Curve> _curve;
};

}  // namespace engine
