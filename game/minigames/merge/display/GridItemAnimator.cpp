/*
 * Moves an item with two independent tweens: `_flight` carries the whole object through the world,
 * `_pose` shifts and scales just the Body inside it. So an item can be squashed or lifted while it
 * flies. Starting a movement cancels the former one of the same kind. Those of the body mostly
 * begin by restoring it, or an interrupted one would leave it bent.
 */
#include "game/minigames/merge/display/GridItemAnimator.h"

#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(GridItemAnimator)

void MoveAnimationSettings::Fields(engine::Fields& f) {
  f("Speed", Speed);
  f("DurationLimit", DurationLimit);
  f("Height", Height);
  f("StartScale", StartScale);
  f("EndScale", EndScale);
}

void GridItemAnimator::Fields(engine::Fields& f) {
  f("Body", Body);
  f("MoveSettings", MoveSettings);
  f("AddSettings", AddSettings);
  f("RemoveSettings", RemoveSettings);
  f("HeldHeight", HeldHeight);
  f("HeldScale", HeldScale);
  f("DragStartDuration", DragStartDuration);
  f("HintDistance", HintDistance);
  f("HintDuration", HintDuration);
}

void GridItemAnimator::PlayAddAnimation(Vec3 source, Vec3 target, std::function<void()> landed) {
  // Put at the source first, as Fly starts from wherever the object is.
  GetTransform().SetPosition(source);
  Fly(target, AddSettings)->OnComplete(this, [this, landed] {
    Squash();
    TryInvoke(landed);
  });
}

void GridItemAnimator::PlayMoveAnimation(Vec3 target) { Fly(target, MoveSettings)->SetEase(Ease::OutCubic); }

void GridItemAnimator::PlayMoveAnimationWithRecoil(Vec3 target) { Fly(target, MoveSettings)->SetEase(Ease::OutBack); }

Task<> GridItemAnimator::PlayRemoveAnimation(Vec3 target) { co_await Fly(target, RemoveSettings); }

// Shrinks the body and not the object, so a flight under way isn't disturbed.
Task<> GridItemAnimator::PlayDeleteAnimation() {
  constexpr float Duration = 0.2f;
  RestoreBody();
  _pose = ScaleTo(Body, 0, Duration)->SetEase(Ease::InBack);
  co_await _pose;
}

void GridItemAnimator::PlayDragStartAnimation(Vec3 finger) {
  Cancel(_flight);
  RestoreBody();
  // The cancelled flight may have stopped at a scale between its start and its end.
  GetTransform().SetLocalScale(Vec3(1));
  // The item keeps its distance to the finger at first, so it doesn't jump when it is picked up.
  _behindFinger = GetTransform().Position() - finger;
  // The distance shrinks to nothing over time. Placing the item here as well lets it catch up
  // while the finger rests.
  _flight = Tween::FromTo(this, _behindFinger, Vec3(0), DragStartDuration, [this](Vec3 offset) {
    _behindFinger = offset;
    Drag(_finger);
  });
  _pose = New<Sequence>()
              ->Append(MoveLocalTo(Body, {0, HeldHeight, 0}, DragStartDuration))
              ->Join(ScaleTo(Body, HeldScale, DragStartDuration));
  Drag(finger);
}

void GridItemAnimator::Drag(Vec3 finger) {
  _finger = finger;
  GetTransform().SetPosition(_finger + _behindFinger);
}

// The body sinks from whatever pose it has, so it isn't restored at once. The object stays where
// it was let go; a move animation has to bring it home.
void GridItemAnimator::ResetDrag() {
  Cancel(_flight);
  Cancel(_pose);
  _pose = New<Sequence>()
              ->Append(MoveLocalTo(Body, Vec3(0), MoveSettings.DurationLimit))
              ->Join(ScaleTo(Body, 1, MoveSettings.DurationLimit));
}

void GridItemAnimator::PlayHintAnimation(Vec3 towards, float loopDuration, int loops) {
  RestoreBody();
  Vec3 way = GetTransform().ToLocal(towards);
  // An item can be its own target, and a vector without length can't be normalized.
  if (glm::length(way) > 0) way = glm::normalize(way);
  float duration = std::min(HintDuration, loopDuration);
  _pose = Tween::FromTo(this, 0, loopDuration, loopDuration, [this, way, duration](float time) {
            constexpr float Growth = 0.08f;
            // Half a sine wave: out and back within `duration`, then still until the loop ends.
            // With 0.5 seconds in a loop of 2 it leans farthest at 0.25 and rests from 0.5 on.
            float lean = std::sin(std::min(time / duration, 1.0f) * std::numbers::pi_v<float>);
            Body->SetLocalPosition(way * HintDistance * lean);
            Body->SetLocalScale(Vec3(1 + Growth * lean));
          })->SetLoops(loops);
}

void GridItemAnimator::RestoreBody() {
  Cancel(_pose);
  Body->SetLocalPosition(Vec3(0));
  Body->SetLocalScale(Vec3(1));
}

// Flatter and wider, then swinging back; Wobble is the opposite, taller and slimmer.
void GridItemAnimator::Squash() { Punch({0.14f, -0.22f, 0.14f}); }

void GridItemAnimator::Wobble() { Punch({-0.1f, 0.18f, -0.1f}); }

void GridItemAnimator::Pop() {
  constexpr float StartScale = 0.55f, Duration = 0.34f, Overshoot = 3;
  RestoreBody();
  Body->SetLocalScale(Vec3(StartScale));
  _pose = ScaleTo(Body, 1, Duration)->SetEase(Ease::OutBack, Overshoot);
}

void GridItemAnimator::Punch(Vec3 by) {
  constexpr float Duration = 0.32f;
  constexpr int Vibrations = 4;
  RestoreBody();
  _pose = PunchScale(Body, by, Duration, Vibrations);
}

// Starts from the present position, so a flight can be redirected midway without a jump. The
// scale, though, begins anew at the settings' StartScale.
Ref<Tween> GridItemAnimator::Fly(Vec3 target, const MoveAnimationSettings& settings) {
  Cancel(_flight);
  Vec3 start = GetTransform().Position();
  float distance = glm::distance(start, target);
  // Short ways get a low hop: over a distance of 0.6 it is at most 0.2 high.
  float height = std::min(settings.Height, distance / 3);
  auto move = [this, start, target, height, from = settings.StartScale, to = settings.EndScale](float share) {
    // A parabola that reaches `height` halfway and three quarters of it at a share of 0.25. Easing
    // with a recoil takes the share beyond 1, where it would turn negative and push the item into
    // the board.
    float hop = std::max(0.0f, 4 * height * share * (1 - share));
    GetTransform().SetPosition(Mix(start, target, share) + Vec3(0, hop, 0));
    GetTransform().SetLocalScale(Vec3(Mix(from, to, share)));
  };
  // Time grows with the distance up to the limit, so longer ways are flown faster.
  _flight = Tween::FromTo(this, 0, 1, std::min(distance / settings.Speed, settings.DurationLimit), move);
  return _flight;
}

}  // namespace minigames::merge
