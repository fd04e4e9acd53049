/*
 * Plays the loss of one strip on a single timeline: it twangs from the start, then fades, falls
 * along gravity and spins. Each play begins and ends with all strips hidden.
 */
#include "game/minigames/match3/obstacles/TapeFxView.h"

#include "engine/math/Ease.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"

namespace match3 {

COMPONENT(TapeFxView)

void TapeFxView::Fields(engine::Fields& f) {
  f("Tapes", Tapes);
  f("FrontTapeParticle", FrontTapeParticle);
  f("BackTapeParticle", BackTapeParticle);
  f("ShakeCurve", ShakeCurve);
  f("FadeCurve", FadeCurve);
  f("RotationCurve", RotationCurve);
  f("EndAngles", EndAngles);
  f("ShakeValue", ShakeValue);
  f("ShakeDuration", ShakeDuration);
  f("MoveDelay", MoveDelay);
  f("MoveDuration", MoveDuration);
  f("RotationDuration", RotationDuration);
  f("EndColor", EndColor);
}

void TapeFxView::AnimateTape(int tapeId, float extraDegrees, IntVec2 gravity) {
  constexpr float Drop = 10;
  HideTapes();
  auto tape = Tapes.at(tapeId);
  // Strip 0 leans the other way from the rest, so its bend and spin are mirrored.
  float side = tapeId == 0 ? 1 : -1;
  // Moves the middle point alone. With side 1 and a curve value of 0.2 it goes to (-0.2, 0.2, 0).
  auto bend = [this, tape, side](float time) { tape->Points.at(1) = Vec3(-side, 1, 0) * ShakeCurve.At(time); };
  auto fade = [tape](Color color) { tape->SetColors(color, color); };
  Pose(tape);
  // An earlier play may have left the strip in `EndColor`.
  fade(Color());
  (tapeId == 0 ? FrontTapeParticle : BackTapeParticle)->Play();

  // With the default times the twang ends at 0.4, the fade at 0.55, the spin at 0.95 and the fall
  // at 1.15, when the strips are hidden.
  Begin()
      ->Insert(0, Tween::FromTo(this, 0.0f, ShakeValue, ShakeDuration, bend)->SetEase(Ease::Linear))
      ->Insert(MoveDelay, Tween::FromTo(this, Color(), EndColor, ShakeDuration, fade)->SetEase(FadeCurve))
      ->Insert(MoveDelay, MoveLocalTo(tape, Vec3(gravity, 0) * Drop, MoveDuration)->SetEase(FadeCurve))
      ->Insert(
          MoveDelay,
          SpinLocalTo(tape, side * (EndAngles + Vec3(0, 0, extraDegrees)), RotationDuration)->SetEase(RotationCurve))
      ->Insert(MoveDelay + MoveDuration, this, [this] { HideTapes(); });
}

void TapeFxView::HideTapes() {
  for (auto& tape : Tapes) tape->Owner().SetActive(false);
}

}  // namespace match3
