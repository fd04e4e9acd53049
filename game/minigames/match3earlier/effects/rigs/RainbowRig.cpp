/*
 * Lays out a whole rainbow ball run on one timeline: an optional meeting with a rocket, an
 * impulse, a shot at each target in turn, and then the bursts. Whether Rocket is set decides if
 * targets are hit or turn into rockets. Trails, bursts and rockets come from a pool that is run on
 * each update, while the glows are made once, one for each target and in the same order.
 */
#include "game/minigames/match3earlier/effects/rigs/RainbowRig.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace minigames::match3earlier {

COMPONENT(RainbowRig)

void RainbowRig::Fields(engine::Fields& f) {
  f("Ball", Ball);
  f("Rocket", Rocket);
  f("Impulse", Impulse);
  f("Targets", Targets);
  f("Victims", Victims);
  f("Glow", Glow);
  f("Trail", Trail);
  f("Burst", Burst);
  f("RocketEffect", RocketEffect);
  f("Distance", Distance);
  f("AnimationLength", AnimationLength);
  f("TrailFlyLength", TrailFlyLength);
  f("GlowFadeLength", GlowFadeLength);
  f("PiecesShakePosition", PiecesShakePosition);
  f("PiecesShakeScale", PiecesShakeScale);
}

// The glows have to exist before Reset, which hides them.
void RainbowRig::OnAwake() {
  constexpr float LifeTime = 2;
  _effects = AddTo(this, New<match3::EffectPool>(GetTransform(), LifeTime));
  for (auto& target : Targets) _glows.push_back(Instantiate(Glow, &target->GetTransform()));
  Reset();
}

// The order matters: Raise takes flag 0 for the mix when there is a rocket.
std::vector<std::string> RainbowRig::Flags() const {
  if (Rocket) return {"Rainbow mix", "Rainbow rockets"};
  return {"Rainbow run"};
}

// Restores all that a run changes on the pieces, since they are only faded and never destroyed.
void RainbowRig::Reset() {
  Pose(Ball);
  if (Rocket) {
    Pose(Rocket);
    Rocket->Color.A = 1;
    Ball->GetTransform().SetLocalPosition({-Distance, 0, 0});
    Rocket->GetTransform().SetLocalPosition({Distance, 0, 0});
  }
  for (auto* pieces : {&Targets, &Victims}) {
    for (auto& piece : *pieces) {
      Pose(piece->Picture);
      piece->Picture->Color.A = 1;
    }
  }
  for (auto& glow : _glows) glow->Color.A = 0;
}

void RainbowRig::Raise(int flag) {
  constexpr float Meeting = 0.3f, Restart = 4;
  Stop();
  Reset();
  auto timeline = Begin();
  bool isMixed = Rocket && flag == 0;
  if (isMixed) InsertMeeting(*timeline);
  // The meeting pushes everything back: with an AnimationLength of 1.2, a mixed run goes from 0.3
  // to 1.5, others from 0 to 1.2.
  float start = isMixed ? Meeting : 0, end = start + AnimationLength;
  timeline->Insert(start, this, [this] { Impulse->Play(); });
  int count = int(Targets.size());
  for (int i = 0; i < count; ++i) {
    // The shots are spread evenly, the first at the start. Four targets in 1.2 seconds are 0.3
    // apart. Without targets the loop is skipped, and nothing is divided by zero.
    float at = start + AnimationLength / float(count) * float(i);
    Rocket ? InsertRocket(*timeline, i, at, end) : InsertHit(*timeline, i, at, end);
  }
  constexpr float AfterTheRockets = 0.3f, NextVictim = 0.016f;
  for (size_t i = 0; i < Victims.size(); ++i)
    InsertBurst(*timeline, Victims[i], end + AfterTheRockets + NextVictim * float(i));
  timeline->Insert(start + Restart, this, [this] { Reset(); });
}

void RainbowRig::InsertMeeting(Sequence& timeline) {
  // Way equals Meeting in Raise, so both arrive in the middle as the impulse plays. By then the
  // rocket has already shrunk and faded, from 0.1 to 0.2.
  constexpr float Way = 0.3f, Touch = 0.1f;
  timeline.Insert(0, MoveLocalTo(Ball, Vec3(0), Way))
      ->Insert(0, MoveLocalTo(Rocket, Vec3(0), Way))
      ->Insert(Touch, ScaleTo(Rocket, Vec3(0.6f, 0.6f, 1), Touch))
      ->Insert(Touch, Fade(Rocket, 0, Touch));
}

// Called from the timeline, so it takes the ball's place at the time of the shot, after any
// meeting.
void RainbowRig::Shoot(const GamePiece& target) {
  auto trail = _effects->Show(Trail, Ball->GetTransform().Position());
  trail->ArrowDuration = TrailFlyLength;
  trail->Init(target.GetTransform().Position(), target.Color);
}

// The target glows from the shot on and trembles from just before the trail's arrival. All targets
// wait for the common end and then burst 0.02 seconds apart.
void RainbowRig::InsertHit(Sequence& timeline, int index, float at, float end) {
  constexpr float Trembling = 1, BeforeArrival = 0.1f, Next = 0.02f;
  auto& target = Targets[index];
  Vec3 across(1, 1, 0);
  timeline.Insert(at, this, [this, target] { Shoot(*target); })
      ->Insert(at, Fade(_glows[index], 1, GlowFadeLength))
      ->Insert(at + TrailFlyLength - BeforeArrival,
               ShakePosition(target->Picture, Trembling, {.Strength = across * PiecesShakePosition}))
      ->Insert(at + TrailFlyLength - BeforeArrival,
               ShakeScale(target->Picture, Trembling, {.Strength = across * PiecesShakeScale}))
      ->Insert(end, Fade(_glows[index], 0, GlowFadeLength));
  InsertBurst(timeline, target, end + Next * float(index));
}

void RainbowRig::InsertRocket(Sequence& timeline, int index, float at, float end) {
  constexpr float FadeDuration = 0.1f, AfterTheRun = 0.2f, Next = 0.04f;
  auto& target = Targets[index];
  // The piece gives way to its rocket after a third of the trail's flight. Earlier targets have
  // longer to wait: of four in an unmixed run, the first has from 0.2 to 1.4, the last from 1.1 to
  // 1.52.
  float turn = at + TrailFlyLength / 3, leave = end + AfterTheRun + Next * float(index);
  timeline.Insert(at, this, [this, target] { Shoot(*target); })
      ->Insert(turn, Fade(target->Picture, 0, FadeDuration))
      ->Insert(turn, this, [this, target, windUp = leave - turn] {
        // It trembles until all are ready.
        auto rocket = _effects->Show(RocketEffect, target->GetTransform().Position());
        // The effect's own duration over the time left: 1 second to fill 2 gives 0.5.
        rocket->Play(rocket->Duration / windUp);
      });
}

void RainbowRig::InsertBurst(Sequence& timeline, const Ref<GamePiece>& piece, float at) {
  constexpr float FadeDuration = 0.1f;
  timeline.Insert(at, Fade(piece->Picture, 0, FadeDuration))->Insert(at, this, [this, piece] {
    _effects->Show(Burst, piece->GetTransform().Position())->Play(piece->Color);
  });
}

}  // namespace minigames::match3earlier
