#include "engine/canvas/PressSqueeze.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace engine {

COMPONENT(PressSqueeze)

void PressSqueeze::Fields(engine::Fields& f) { f("Scale", Scale); }

void PressSqueeze::OnDisable() {
  if (_tween) _tween->Kill();
  if (_scaleAtRest) GetTransform().SetLocalScale(*std::exchange(_scaleAtRest, {}));
}

void PressSqueeze::OnPointerDown(PointerEvent&) {
  if (_tween) _tween->Kill();
  if (!_scaleAtRest) _scaleAtRest = GetTransform().LocalScale();
  _tween = ScaleTo(Ref(this), *_scaleAtRest * Scale, 0.08f)->SetTime(TimeKind::Real);
}

void PressSqueeze::OnPointerUp(PointerEvent&) {
  if (!_scaleAtRest) return;
  if (_tween) _tween->Kill();
  _tween = ScaleTo(Ref(this), *_scaleAtRest, 0.25f)->SetEase(Ease::OutBack)->SetTime(TimeKind::Real);
  _tween->OnComplete(this, [this] { _scaleAtRest.reset(); });
}

}  // namespace engine
