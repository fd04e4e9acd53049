/*
 * Pops a bonus up when it is enabled and later repeats a small call for attention until stopped.
 * Both sequences move the scale and angles of the same sprite, so PlayIdleState starts nothing
 * until the pop is over, and stopping or disabling puts the pose back. Derived views add their own
 * movement to the call through Fidget.
 */
#include "game/minigames/match3/views/BonusIdleViews.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(SwellingIdleView)
COMPONENT(CubeIdleView)
COMPONENT(AirplaneIdleView)

void BonusIdleBaseView::Fields(engine::Fields& f) {
  f("Sprite", Sprite);
  f("SpawnScaleCurve", SpawnScaleCurve);
  f("SpawnRotationAngle", SpawnRotationAngle);
  f("SpawnDuration", SpawnDuration);
  f("DelayRange", DelayRange);
  f("IdleScale", IdleScale);
  f("ScaleCurve", ScaleCurve);
  f("Duration", Duration);
}

void BonusIdleBaseView::OnEnable() {
  constexpr int AboveAll = 100;
  Reset();
  // The bonus pops up in front of its neighbours; its own order is kept for the end of the pop, or
  // for OnDisable if that comes sooner.
  _sortingOrder = std::exchange(Sprite->SortingOrder, AboveAll);
  Sprite->GetTransform().SetLocalScale(Vec3(0));
  auto pop = New<Sequence>()->Append(ScaleTo(Sprite, 1.0f, SpawnDuration)->SetEase(SpawnScaleCurve));
  Wiggle(*pop, 0, SpawnRotationAngle, SpawnDuration);
  _spawnSequence = pop->OnComplete(this, [this] { Sprite->SortingOrder = _sortingOrder; });
}

void BonusIdleBaseView::OnDisable() {
  Cancel(std::exchange(_spawnSequence, nullptr));
  Cancel(std::exchange(_idleSequence, nullptr));
  // The sequences are cancelled before this, so they end even when the sprite is already gone.
  if (!Sprite) return;
  Sprite->SortingOrder = _sortingOrder;
  Reset();
}

void BonusIdleBaseView::Reset() {
  Sprite->GetTransform().SetLocalScale(Vec3(1));
  Sprite->GetTransform().SetLocalAngles(Vec3(0));
}

void BonusIdleBaseView::PlayIdleState() {
  // A request during the pop is dropped, not kept for later, so the caller has to ask again.
  // Asking while the calls are running changes nothing.
  if (!IsRunning() || _idleSequence || !_spawnSequence->IsOver()) return;
  // The delay is drawn once and is part of the loop: with 30 seconds and a call of 0.6, the bonus
  // moves every 30.6 seconds.
  float delay = The<Random>().Float(DelayRange.x, DelayRange.y);
  auto call = New<Sequence>()->Insert(delay, ScaleTo(Sprite, IdleScale, Duration)->SetEase(ScaleCurve));
  Fidget(*call, delay);
  _idleSequence = call->SetLoops(Tween::Endless);
}

void BonusIdleBaseView::StopIdleState() {
  // Without calls to stop, a reset would only disturb a pop that is still going.
  if (!_idleSequence) return;
  Cancel(std::exchange(_idleSequence, nullptr));
  Reset();
}

void BonusIdleBaseView::Wiggle(Sequence& sequence, float start, Vec3 angles, float duration) {
  // Three turns fill three quarters and the last one is rest: in 0.3 seconds the sprite is upright
  // again after 0.225.
  float quarter = duration / 4;
  sequence.Insert(start, RotateLocalTo(Sprite, angles, quarter))
      ->Insert(start + quarter, RotateLocalTo(Sprite, -angles, quarter))
      ->Insert(start + 2 * quarter, RotateLocalTo(Sprite, Vec3(0), quarter));
}

void CubeIdleView::Fields(engine::Fields& f) {
  BonusIdleBaseView::Fields(f);
  f("RotationAngle", RotationAngle);
}

void CubeIdleView::Fidget(Sequence& call, float start) {
  // The shake lasts as long as the swelling, so both end together.
  call.Insert(start, ShakeRotation(Sprite, Duration, {.Strength = RotationAngle}));
}

void AirplaneIdleView::Fields(engine::Fields& f) {
  BonusIdleBaseView::Fields(f);
  f("RotationAngle", RotationAngle);
}

}  // namespace match3
