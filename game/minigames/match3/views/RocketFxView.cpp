/*
 * Scales and shakes a rocket, then swaps it for halves that fly apart in straight lines, and hides
 * those at the end. The speed factor shortens only the wind-up, not the flight.
 */
#include "game/minigames/match3/views/RocketFxView.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(RocketFxView)

void RocketFxView::Fields(engine::Fields& f) {
  f("Rocket", Rocket);
  f("EndScale", EndScale);
  f("ShakeAngle", ShakeAngle);
  f("MoveCurve", MoveCurve);
  f("Duration", Duration);
  f("Particles", Particles);
  f("Halves", Halves);
  f("Way", Way);
  f("FlightDuration", FlightDuration);
}

void RocketFxView::Play(float speedMod) {
  // A factor of 2 turns 0.2 seconds into 0.1. Zero or less leaves the duration as it is, which
  // also avoids a division by zero.
  float windUp = speedMod > 0 ? Duration / speedMod : Duration;
  auto showHalves = [this](bool areShown) {
    for (auto& half : Halves) half->Owner().SetActive(areShown);
  };
  Pose(Rocket);
  showHalves(false);

  auto sequence = Begin()
                      ->Append(ScaleTo(Rocket, EndScale, windUp)->SetEase(MoveCurve))
                      ->Join(ShakeRotation(Rocket, windUp, {.Strength = ShakeAngle, .Vibrato = 30}))
                      ->Append(this, [=, this] {
                        Rocket->Owner().SetActive(false);
                        showHalves(true);
                        Emit(Particles);
                      });
  Vec3 way = Way;
  for (auto& half : Halves) {
    half->SetLocalPosition(Vec3(0));
    // Inserted at the end of the wind-up, so that the halves fly together; appended, they would go
    // one after the other.
    sequence->Insert(windUp, MoveLocalTo(half, way, FlightDuration)->SetEase(Ease::Linear));
    way = -way;
  }
  sequence->Append(this, [=] { showHalves(false); });
}

}  // namespace match3
