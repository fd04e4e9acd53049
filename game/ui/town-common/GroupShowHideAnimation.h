#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class Tween;
}
namespace ui::quor {
class BaseTargets;
}

namespace ui::town {

// Shows and hides several things together, each by its own poses: one grows while another fades in.
class GroupShowHideAnimation final : public UiComponent {
 public:
  using Callback = std::function<void()>;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { ApplyTime(_time); }
  void OnDisable() override;

  // These call back when all have arrived, unless something else takes them elsewhere before.
  void PlayShow(Callback completed = {});
  void PlayHide(Callback completed = {});
  void CompleteAnimation(bool withCallbacks);
  void ResetToHide() { ResetTo(0); }
  void ResetToShow() { ResetTo(1); }
  // From 0, hidden, to 1, shown.
  void ApplyTime(float time);

 private:
  void Play(float time, float duration, const quor::TweenEase& ease, Callback completed);
  void ResetTo(float time);

  std::vector<Ref<quor::BaseTargets>> _targets;
  quor::TweenEase _showEase;
  float _showDuration = 0;
  quor::TweenEase _hideEase;
  float _hideDuration = 0;
  // How far the eases that swing beyond their end do so.
  float _overshoot = 0.8f;
  // Whether it always goes all the way, and not from where it is.
  bool _resetBeforePlay = false;
  float _time = 0;
  Ref<Tween> _tween;
};

}  // namespace ui::town
