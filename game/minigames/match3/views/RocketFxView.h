#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/scene/Transform.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A rocket winds up, and then its halves race to both ends of its line.
class RocketFxView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  // A factor of 2 winds up in half the time.
  void Play(float speedMod);

  Ref<SpriteRenderer> Rocket;
  Vec3 EndScale{1, 1, 1}, ShakeAngle{0, 0, 10};
  Curve MoveCurve;
  float Duration = 0.2f;

  ParticleList Particles;
  // The first flies along `Way`, the second against it.
  std::vector<Ref<Transform>> Halves;
  Vec3 Way{12, 0, 0};
  float FlightDuration = 0.45f;
};

}  // namespace match3
