/*
 * Gives whatever meets the robot's collider a way to its other parts. `Of` looks on the collider's
 * own object, so callers must pass a collider and check the result, which is empty for other
 * things.
 */
#include "game/minigames/runner/hero/HeroTag.h"

#include "engine/particles/ParticleRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::runner {

COMPONENT(HeroTag)

Ref<HeroTag> HeroTag::Of(const Ref<Collider>& collider) { return collider->Owner().GetComponent<HeroTag>(); }

void HeroTag::Fields(engine::Fields& f) {
  f("Follower", Follower);
  f("Movement", Movement);
  f("BoxPicker", BoxPicker);
  f("SpawnBox", SpawnBox);
  f("Bonuses", Bonuses);
  f("BoxMultiplier", BoxMultiplier);
  f("Shield", Shield);
  f("Face", Face);
  f("Sparks", Sparks);
  f("Stars", Stars);
}

}  // namespace minigames::runner
