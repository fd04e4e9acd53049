/*
 * Moves and scales the body inside a chip, and leaves the chip's own object alone. Entering,
 * squashing and letting go are tweens that share one slot, so a new motion cancels the one before.
 * Leaning has no tween: each call takes one step.
 */
#include "game/minigames/match3/views/ChipView.h"

#include "engine/frame/Clock.h"
#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(ChipView)

void ChipView::Fields(engine::Fields& f) {
  f("Body", Body);
  f("Picture", Picture);
  f("Color", Color);
  f("EnterDuration", EnterDuration);
  f("SquashDuration", SquashDuration);
  f("LetGoDuration", LetGoDuration);
  f("SquashShare", SquashShare);
  f("HeldScale", HeldScale);
}

void ChipView::OnDisable() {
  Cancel(_tween);
  if (!Body) return;
  Body->SetLocalPosition(Vec3(0));
  Body->SetLocalScale(Vec3(1));
}

void ChipView::Play(Ref<Tween> tween) { Cancel(std::exchange(_tween, std::move(tween))); }

void ChipView::Enter(IntVec2 gravity) {
  auto show = [this, gravity](float share) {
    // With gravity (0, -1) and a share of 0.3 the body is at y = 0.42, against the fall, and it
    // reaches 0 at a share of 1.
    Body->SetLocalPosition(Vec3(gravity, 0) * (share - 1) * 0.6f);
    Body->SetLocalScale(Vec3(share));
  };
  show(0.3f);
  Play(Tween::FromTo(this, 0.3f, 1.0f, EnterDuration, show));
}

void ChipView::Squash(IntVec2 gravity) {
  Vec3 along = glm::abs(Vec3(gravity, 0)), across(along.y, along.x, 0);
  Play(Tween::FromTo(this, 0.0f, 1.0f, SquashDuration, [=, this](float time) {
         // A sine wave that dies away, and is 0 at both ends. At time 0.25 it gives 0.16 * 1.4 *
         // 0.75 = 0.168, so a vertical fall makes the body 1.168 wide and 0.832 high.
         float squash = SquashShare * 1.4f * std::sin(time * 2 * std::numbers::pi_v<float>) * (1 - time);
         Body->SetLocalScale(1.0f + (across - along) * squash);
         Body->SetLocalPosition(Vec3(gravity, 0) * squash * 0.4f);
       })->SetEase(Ease::Linear));
}

void ChipView::Lean(Vec2 pull) {
  Cancel(_tween);
  // A frame of 0.01 seconds covers a quarter of what is left; from 0.04 seconds on, all of it.
  float share = std::min(1.0f, The<Clock>().DeltaTime() * 25);
  Body->SetLocalPosition(glm::mix(Body->LocalPosition(), Vec3(pull, -0.5f), share));
  Body->SetLocalScale(glm::mix(Body->LocalScale(), Vec3(HeldScale), share));
}

void ChipView::LetGo() {
  Play(New<Sequence>()->Append(MoveLocalTo(Body, Vec3(0), LetGoDuration))->Join(ScaleTo(Body, 1.0f, LetGoDuration)));
}

}  // namespace match3
