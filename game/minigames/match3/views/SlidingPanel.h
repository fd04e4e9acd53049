#pragma once

#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/config/AnimationCurveStaticData.h"

namespace match3 {

// The base of the panels above and below the board, which slide in from beyond the screen and leave the same way.
class SlidingPanel : public Component {
 public:
  void Fields(engine::Fields& f) override;

  AnimationCurveStaticData AnimationCurve;
  float Duration = 0.5f;
  // Where it is out of view.
  float StartPointY = -200;

 protected:
  void SlideIn(float delay = 0);
  void SlideOut(float duration);

 private:
  std::optional<float> _shownY;
  Ref<Tween> _slide;
};

}  // namespace match3
