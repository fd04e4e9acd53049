/*
 * Scales the coat that comes off along a curve, then swaps it for a burst of particles.
 */
#include "game/minigames/match3/obstacles/StuccoFxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(StuccoFxView)

void StuccoFxView::Fields(engine::Fields& f) {
  f("Sprites", Sprites);
  f("StuccoCrackParticle", StuccoCrackParticle);
  f("ScaleCurve", ScaleCurve);
  f("EndScale", EndScale);
  f("Duration", Duration);
}

void StuccoFxView::AnimateStucco(int layersLeft, IntVec2 gravity) {
  // A coat left over from an earlier play mustn't show beside the new one.
  for (auto& sprite : Sprites) sprite->Owner().SetActive(false);
  // With 1 layer left this takes the second sprite; `at` throws if the list is too short.
  auto coat = Sprites.at(layersLeft);
  Pose(coat);
  Pose(StuccoCrackParticle, Vec3(1), DirectionToFloat(gravity));
  Begin()->Append(ScaleTo(coat, EndScale, Duration)->SetEase(ScaleCurve))->Append(this, [this, coat] {
    StuccoCrackParticle->Play();
    coat->Owner().SetActive(false);
  });
}

}  // namespace match3
