/*
 * Each kind supplies `ChangeTo` for its own property, and `KeyTween` does the rest: it plays with
 * `Time` as the duration, and jumps by completing a change of duration 0.
 */
#include "game/unused/core/KeyTweens.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace core {

COMPONENT(FadeTween)
COMPONENT(ScaleTween)
COMPONENT(XYTween)

void BaseTween::Stop() {
  // Pausing doesn't complete the tween, so its callback isn't called.
  if (_tween) _tween->Pause();
}

// A tween mustn't go on changing a view that is gone.
void BaseTween::OnDestroy() { Cancel(_tween); }

void FadeTween::Fields(engine::Fields& f) {
  KeyTween::Fields(f);
  f("Faded", Faded);
}

Ref<Tween> FadeTween::ChangeTo(float alpha, float duration) { return FadeTo(Faded, alpha, duration); }

Ref<Tween> ScaleTween::ChangeTo(Vec3 scale, float duration) { return ScaleTo(this, scale, duration); }

Ref<Tween> XYTween::ChangeTo(Vec2 position, float duration) { return MoveAnchoredTo(this, position, duration); }

}  // namespace core
