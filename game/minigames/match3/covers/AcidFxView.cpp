/*
 * Plays the splash of an infected cell: one of two particle effects, by the flag, while the acid
 * sprite is scaled and then hidden.
 */
#include "game/minigames/match3/covers/AcidFxView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/config/Directions.h"

namespace match3 {

COMPONENT(AcidFxView)

void AcidFxView::Fields(engine::Fields& f) {
  f("Acid", Acid);
  f("ParticleGrow", ParticleGrow);
  f("ParticleDestroy", ParticleDestroy);
  f("StartScaleValue", StartScaleValue);
  f("StartScaleDuration", StartScaleDuration);
}

void AcidFxView::AnimateSplash(bool isDestroy, IntVec2 gravity) {
  // Both are turned to gravity, though only one of them is played below.
  for (auto& particles : {ParticleGrow, ParticleDestroy}) Pose(particles, Vec3(1), DirectionToFloat(gravity));
  Pose(Acid);
  (isDestroy ? ParticleDestroy : ParticleGrow)->Play();
  // The hiding is appended, so it waits for the scaling to end; it switches off the acid's object
  // alone.
  Begin()->Append(ScaleTo(Acid, StartScaleValue, StartScaleDuration))->Append(this, [this] {
    Acid->Owner().SetActive(false);
  });
}

}  // namespace match3
