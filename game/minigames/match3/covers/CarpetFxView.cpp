/*
 * Grows the carpet sprites from nothing, then hides them and lets off the particles in the same
 * step.
 */
#include "game/minigames/match3/covers/CarpetFxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(CarpetFxView)

void CarpetFxView::Fields(engine::Fields& f) {
  f("Sprites", Sprites);
  f("CarpetParticle", CarpetParticle);
  f("ScaleCurve", ScaleCurve);
  f("ScaleToValue", ScaleToValue);
  f("ScaleDuration", ScaleDuration);
}

void CarpetFxView::AnimateCarpet(IntVec2 gravity) {
  auto sequence = Begin();
  // Without sprites there is nothing to grow, and the puff is left out too.
  if (Sprites.empty()) return;
  Pose(CarpetParticle, Vec3(1), DirectionToFloat(gravity));
  for (auto& sprite : Sprites) {
    Pose(sprite, Vec3(0));
    // Inserted at 0, they all grow side by side: three sprites of 0.25 seconds take 0.25, not
    // 0.75.
    sequence->Insert(0, ScaleTo(sprite, ScaleToValue, ScaleDuration)->SetEase(ScaleCurve));
  }
  sequence->Append(this, [this] {
    for (auto& sprite : Sprites) sprite->Owner().SetActive(false);
    CarpetParticle->Play();
  });
}

}  // namespace match3
