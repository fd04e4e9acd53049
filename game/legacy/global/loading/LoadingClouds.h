#pragma once

#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {
class AnchorPositionTargets;
}

namespace legacy {

// The clouds before the town, each of which has its own way out of sight: pose 0 is before the town, pose 1 beside it.
class LoadingClouds final : public ui::zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override { f("AnimationTargets", _animationTargets); }

  void ManualAnimation(float time);
  // Takes them all to one of their poses.
  Ref<Tween> ShowHideAnimationTween(int pose, float duration);

 private:
  std::vector<Ref<ui::zorvik::AnchorPositionTargets>> _animationTargets;
};

}  // namespace legacy
