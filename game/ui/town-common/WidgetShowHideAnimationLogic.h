#pragma once

#include "engine/math/Curve.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Tween;
}
namespace ui::quor {
class BaseTargets;
}

namespace ui::town {

// Shows and hides a dialogue by the poses of its parts. It always goes all the way from one end to the other.
class WidgetShowHideAnimationLogic final : public BaseDisposable {
 public:
  using Callback = std::function<void()>;

  struct Ctx {
    float ShowDuration = 0;
    Curve ShowCurve;
    float HideDuration = 0;
    Curve HideCurve;
    std::vector<Ref<quor::BaseTargets>> AnimationTargets;
  };

  explicit WidgetShowHideAnimationLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  void PlayShow(Callback completed = {}) { Play(0, 1, _ctx.ShowDuration, _ctx.ShowCurve, std::move(completed)); }
  void PlayHide(Callback completed = {}) { Play(1, 0, _ctx.HideDuration, _ctx.HideCurve, std::move(completed)); }
  void ShowImmediate() { PutTo(1); }
  void HideImmediate() { PutTo(0); }
  void CompleteAnimation(bool withCallbacks);

 private:
  void OnDispose() override;
  void Play(float from, float to, float duration, const Curve& curve, Callback completed);
  void PutTo(float time);
  void ApplyTime(float time);

  Ctx _ctx;
  Ref<Tween> _tween;
};

}  // namespace ui::town
