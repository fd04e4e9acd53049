/*
 * Builds the tweens that carry a picture from a cell to its goal. Both kinds of flight begin a
 * sequence, size and place the picture, and then append the same curved way, each with its own
 * pair of curves. A canister hops before that way, while a chip shakes during it.
 */
#include "game/minigames/match3/goals/RewardChipFx.h"

#include "engine/canvas/RectTransform.h"
#include "engine/math/Ease.h"
#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(RewardChipFx)

void RewardChipFx::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Duration", Duration);
  f("XMoveCurve", XMoveCurve);
  f("YMoveCurve", YMoveCurve);
  f("XCanisterMoveCurve", XCanisterMoveCurve);
  f("YCanisterMoveCurve", YCanisterMoveCurve);
  f("ScaleCurve", ScaleCurve);
  f("EndScale", EndScale);
  f("RotationAngle", Tumble.Strength);
  f("Vibrato", Tumble.Vibrato);
  f("Randomness", Tumble.Randomness);
  f("MoveToValue", MoveToValue);
  f("ScaleTransitionValue", ScaleTransitionValue);
  f("MoveStartMoveDuration", MoveStartMoveDuration);
  f("MoveCurve", MoveCurve);
  f("ScaleTransitionCurve", ScaleTransitionCurve);
}

Ref<Tween> RewardChipFx::MoveChipToTarget(const Flight& flight) {
  auto sequence = Begin();
  SetSprite(flight);
  AppendWay(*sequence, flight.From, flight, XMoveCurve, YMoveCurve);
  return sequence->Join(ShakeRotation(this, Duration * flight.Difference, Tumble));
}

Ref<Tween> RewardChipFx::MoveCanisterToTarget(const Flight& flight) {
  auto sequence = Begin();
  float scale = SetSprite(flight);
  // The hop is given in cells: a MoveToValue of (0, 0.5) and a Size of 80 add 40 pixels to y.
  Vec2 top = flight.From + MoveToValue * flight.Size;
  sequence->Append(MoveTo(this, Vec3(top, 0), MoveStartMoveDuration)->SetEase(MoveCurve))
      ->Join(ScaleTo(this, scale * ScaleTransitionValue, MoveStartMoveDuration)->SetEase(ScaleTransitionCurve));
  // The way starts where the hop ended, or the picture would jump back to its cell.
  AppendWay(*sequence, top, flight, XCanisterMoveCurve, YCanisterMoveCurve);
  return sequence;
}

float RewardChipFx::SetSprite(const Flight& flight) {
  Picture->SetSprite(flight.Sprite);
  Pose(this);
  auto corners = RectOf(*this).WorldCorners();
  // Corners 0 and 2 are opposite, so their x values give the width. A picture 160 wide for a Size
  // of 80 gets a scale of 0.5.
  float scale = flight.Size / std::abs(corners[2].x - corners[0].x);
  GetTransform().SetLocalScale(Vec3(scale));
  GetTransform().SetPosition(Vec3(flight.From, 0));
  return scale;
}

void RewardChipFx::AppendWay(Sequence& sequence, Vec2 from, const Flight& flight, const Curve& x, const Curve& y) {
  float duration = Duration * flight.Difference;
  // The curves are held by reference and read for as long as the tween runs, so they must be
  // members and not temporaries. The two ends are copied, since the flight may be gone by then.
  auto move = [this, from, to = flight.Target, &x, &y](float share) {
    GetTransform().SetPosition(Vec3(glm::mix(from, to, Vec2(x.At(share), y.At(share))), 0));
  };
  // The ease is linear so that the two curves alone shape the movement. Shares of 0.25 and 0.75 on
  // the way from (0, 0) to (100, 200) give (25, 150), which bends the path.
  sequence.Append(Tween::FromTo(this, 0, 1, duration, move)->SetEase(Ease::Linear))
      ->Join(ScaleTo(this, EndScale, duration)->SetEase(ScaleCurve));
}

}  // namespace match3
