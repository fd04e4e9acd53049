#pragma once

#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIScreen.h"

namespace ui::zorvik {
class AnimationTargetsBase;
}

namespace tools::widgets {

// Comes and goes through the poses of its parts, the way most of the first generation's screens do.
class SlidingScreen final : public ui::zorvik::UIScreen {
 public:
  void Fields(engine::Fields& f) override;

  void PlayShowAnimation(std::function<void()> onComplete) override;
  void PlayHideAnimation(std::function<void()> onComplete) override;

 private:
  float Time() const { return _time; }
  void SetTime(float time);
  Ref<Tween> GoTo(float time);

  std::vector<Ref<ui::zorvik::AnimationTargetsBase>> _targets;
  float _duration = 0.35f;
  // From 0, hidden, to 1, shown.
  float _time = 0;
  Ref<Tween> _tween;
};

}  // namespace tools::widgets
