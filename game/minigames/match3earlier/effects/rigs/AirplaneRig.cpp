/*
 * Plays the flight of an airplane to a nut on one timeline, together with a marker that flashes
 * three times. Flag 0 inserts both parts, any other flag the marker alone. Every run stops the
 * last one and resets the poses first, so it can be raised in the middle of another.
 */
#include "game/minigames/match3earlier/effects/rigs/AirplaneRig.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace minigames::match3earlier {

COMPONENT(AirplaneRig)

namespace {

// Of the marker, as it opens and closes.
constexpr float Wide = 1.27f, Narrow = 1;

}  // namespace

void AirplaneRig::Fields(engine::Fields& f) {
  f("Plane", Plane);
  f("Explosion", Explosion);
  f("Nut", Nut);
  f("Target", Target);
  f("Selector", Selector);
  f("TimeFly", TimeFly);
  f("LoopTime", LoopTime);
}

// Hides the marker, wide and turned by 30 degrees, and puts the plane back to where the explosion
// is.
void AirplaneRig::Reset() {
  Pose(Target, Vec3(Wide), 30);
  Pose(Selector);
  Target->Color.A = Selector->Color.A = 0;
  Plane->GetTransform().SetPosition(Explosion->GetTransform().Position());
}

void AirplaneRig::Raise(int flag) {
  Stop();
  Reset();
  auto timeline = Begin();
  if (flag == 0) InsertFlight(*timeline);
  InsertTarget(*timeline);
}

void AirplaneRig::InsertFlight(Sequence& timeline) {
  // The plane waits for half a second, then moves for TimeFly less that wait: with a TimeFly of 2,
  // from 0.5 to 2, when the nut is hit.
  constexpr float TakeOff = 0.5f, Restart = 4;
  constexpr int HitsLeft = 2;
  Plane->PlayStartAnimation(false, false, "");
  timeline.Insert(TakeOff, this, [this] { Explosion->Play(Color()); })
      ->Insert(TakeOff, MoveTo(Plane, Nut->GetTransform().Position(), TimeFly - TakeOff)->SetEase(Ease::InOutSine))
      ->Insert(TimeFly, this,
               [this] {
                 Plane->EndAnimation();
                 Nut->AnimateNut(HitsLeft, match3::Directions::Down);
               })
      ->Insert(Restart, this, [this] { Reset(); });
}

void AirplaneRig::InsertTarget(Sequence& timeline) {
  constexpr float Delay = 0.5f;
  float half = LoopTime / 2;
  timeline.Insert(0, RotateLocalTo(Target, Vec3(0), half));
  for (int round = 0; round < 3; ++round) {
    // A round starts just as the one before has faded. With a LoopTime of 0.35, rounds begin at
    // 0.5, 1.025 and 1.55, and the last has faded at 2.075.
    float at = Delay + float(round) * (half + LoopTime), open = at + half;
    timeline.Insert(at, Fade(Target, 1, half))
        ->Insert(at, Fade(Selector, 0.5f, half))
        ->Insert(at, ScaleTo(Target, Narrow, half))
        ->Insert(open, Fade(Target, 0, LoopTime))
        ->Insert(open, Fade(Selector, 0, LoopTime))
        ->Insert(open, ScaleTo(Target, Wide, LoopTime));
  }
}

}  // namespace minigames::match3earlier
