#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// Takes the camera up and away from the board. It is on an object above the camera, which may still be shaking.
class CameraSlideUpView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void SlideUp();

  // Seconds before it sets out, and on the way.
  float Interval = 0.25f, Duration = 2;
  engine::Curve Curve;
  float EndPointY = 100;
};

}  // namespace match3
