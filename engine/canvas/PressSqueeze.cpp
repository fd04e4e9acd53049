#include "engine/canvas/PressSqueeze.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/tweens/Tweens.h"

namespace engine {

COMPONENT(PressSqueeze)

void PressSqueeze::Fields(engine::Fields& f) { f("Scale", Scale); }

void PressSqueeze::OnDisable() {
  Cancel(_tween);
  if (_share != 1) Squeeze(1);
}

void PressSqueeze::OnPointerDown(PointerEvent&) { SqueezeTo(Scale, 0.08f, Ease::Unset); }
void PressSqueeze::OnPointerUp(PointerEvent&) { SqueezeTo(1, 0.25f, Ease::OutBack); }

void PressSqueeze::SqueezeTo(float share, float duration, Ease ease) {
  Cancel(_tween);
  _tween = Tween::FromTo(this, _share, share, duration, [this](float now) { Squeeze(now); });
  _tween->SetEase(ease)->SetTime(TimeKind::Real);
}

void PressSqueeze::Squeeze(float share) {
  // Something else may resize it as well, such as the tween that lets it appear: that one says how large it is.
  if (_share == 1 || GetTransform().LocalScale() != _squeezed) _scaleAtRest = GetTransform().LocalScale();
  _share = share;
  _squeezed = _scaleAtRest * share;
  GetTransform().SetLocalScale(_squeezed);
}

}  // namespace engine
