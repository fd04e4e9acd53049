/*
 * Takes a grocery from its pop-up to its end in the bag or a trap. Its physics handler moves the
 * body, while changes of size happen on `Look` alone, where each new tween replaces the one
 * before. Collecting and falling apart share one flag, so whichever comes first wins and just one
 * of the two streams fires.
 */
#include "game/minigames/flick/food/FoodItem.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/looks/Moods.h"

namespace minigames::flick {

COMPONENT(FoodItem)

bool FoodItem::AreInMotion(const std::vector<Ref<FoodItem>>& foods) {
  return std::ranges::any_of(foods, [](auto& food) { return food && food->Physics()->InMotion(); });
}

void FoodItem::Fields(engine::Fields& f) {
  f("Look", Look);
  f("Moods", Moods);
  f("IsRound", IsRound);
  f("CollectScaleStep", CollectScaleStep);
  f("StartScaleMultipler", StartScaleMultipler);
  f("ScaleTime", ScaleTime);
}

void FoodItem::OnAwake() { _physics = Owner().GetComponent<PhysicsHandler>(); }

void FoodItem::OnStart() {
  // Taken before the first update can turn it, as this is the pose to which round ones return.
  _upright = Look->Rotation();
  Look->SetLocalScale(Vec3(StartScaleMultipler));
  Scale(1, ScaleTime);
}

void FoodItem::OnUpdate() {
  constexpr float Flying = 5, Rolling = 1;
  float speed = glm::length(_physics->GetBody()->Velocity());
  Moods->Cheer(_isPickedUp || speed > Flying);
  if (IsRound && speed < Rolling) ShowFace();
}

void FoodItem::ShowFace() {
  constexpr float Agility = 7;
  // The share grows with the frame's length, so the turn takes equally long at any frame rate:
  // 0.11 at 60 frames a second, 0.21 at 30.
  float part = 1 - std::exp(-Agility * The<Clock>().DeltaTime());
  Look->SetRotation(glm::slerp(Look->Rotation(), _upright, part));
}

void FoodItem::SetPickedUp(bool isPickedUp) {
  constexpr float Larger = 1.15f, Duration = 0.15f;
  _isPickedUp = isPickedUp;
  Scale(isPickedUp ? Larger : 1, Duration);
}

void FoodItem::Wobble() {
  constexpr float Duration = 0.4f;
  KillTweens(Look);
  // The killed tween may have stopped at any size, such as on the way back from being picked up.
  Look->SetLocalScale(Vec3(1));
  PunchScale(Look, {0.16f, -0.22f, 0}, Duration, 8);
}

void FoodItem::Collect() {
  if (std::exchange(_isLeaving, true)) return;
  _collected.OnNextEach();
  Owner().Destroy();
}

void FoodItem::Collecting(Vec3 direction, float seconds) {
  // Honey may hold it there, and it must not be lost from sight.
  constexpr float Pull = 0.02f, Smallest = 0.35f;
  if (_isLeaving || _physics->IsHeld()) return;
  KillTweens(Look);
  // The power makes the shrinking independent of the frame rate: 0.04 seconds are two steps, which
  // leave 0.95 * 0.95, about 0.9 of the size.
  Look->SetLocalScale(glm::max(Look->LocalScale() * std::pow(CollectScaleStep, seconds / Pull), Vec3(Smallest)));
  auto& body = *_physics->GetBody();
  body.SetVelocity(body.Velocity() + direction * (seconds / Pull));
}

void FoodItem::StopCollecting() {
  constexpr float Duration = 0.1f;
  Scale(1, Duration);
}

void FoodItem::FallApart() {
  constexpr float Duration = 0.2f;
  if (std::exchange(_isLeaving, true)) return;
  // Whoever carries it lets go, and it shrinks on the spot instead of flying on.
  _physics->Hold();
  KillTweens(Look);
  ScaleTo(Look, 0, Duration)->OnComplete(this, [this] {
    _destroyed.OnNextEach();
    Owner().Destroy();
  });
}

void FoodItem::Scale(float scale, float duration) {
  // Another tween would replace the shrinking in `FallApart`, at whose end the grocery is
  // destroyed.
  if (_isLeaving) return;
  KillTweens(Look);
  ScaleTo(Look, scale, duration)->SetEase(Ease::OutBack);
}

}  // namespace minigames::flick
