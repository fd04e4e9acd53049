/*
 * Switches the markers of a mission and animates its completion. SetData sets the resting state,
 * while ResetAnimation and GetCompleteTween handle the scale of the glow.
 */
#include "game/town/missions/parts/MarkersView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace town::missions {

COMPONENT(MarkersView)

void MarkersView::Fields(engine::Fields& f) {
  f("NewMarker", _newMarker);
  f("CompletedMarker", _completedMarker);
  f("CompletedGlow", _completedGlow);
  f("GlowScaleKeys", _glowScaleKeys);
  f("Delay", _delay);
  f("GlowScaleDuration", _glowScaleDuration);
  f("GlowScaleEase", _glowScaleEase);
}

void MarkersView::SetData(bool isCompleted, bool isNew) {
  // Completed wins over new, so the two markers are not switched on together here.
  _newMarker->SetActive(isNew && !isCompleted);
  SetCompleted(isCompleted);
}

void MarkersView::SetCompleted(bool isCompleted) {
  if (_completedMarker) _completedMarker->SetActive(isCompleted);
  if (_completedGlow) _completedGlow->Owner().SetActive(isCompleted);
}

// The bool is the index: false takes key 0, true key 1. Visibility stays as it was.
void MarkersView::ResetAnimation(bool toEnd) { _completedGlow->SetLocalScale(Vec3(_glowScaleKeys.at(toEnd))); }

Ref<Tween> MarkersView::GetCompleteTween() {
  // The marker and glow appear only after the delay, just before the glow starts to scale.
  return New<Sequence>()
      ->AppendInterval(_delay)
      ->Append(this, [this] { SetCompleted(true); })
      ->Append(ScaleTo(_completedGlow, _glowScaleKeys.at(1), _glowScaleDuration)->SetEase(_glowScaleEase));
}

}  // namespace town::missions
