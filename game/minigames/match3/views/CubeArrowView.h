#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A spark that darts from a cube to one of its targets.
class CubeArrowView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void Init(Vec3 target, Color color = {});

  // Points to the right.
  Ref<SpriteRenderer> ArrowSprite, TailSprite;
  Curve MoveToCurve;
  float ArrowDuration = 0.2f;
};

}  // namespace match3
