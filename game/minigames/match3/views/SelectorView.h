#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// A frame around a cell: still and white for the player's choice, restless for the target of a bonus.
class SelectorView final : public EffectView {
 public:
  void Fields(engine::Fields& f) override;

  void AnimateSelector(bool isAim);

  Ref<SpriteRenderer> Sprite;
  Color AimColor;
  float DefaultScale = 1, AimScale = 1.15f, AimAngle = 90;
  Curve ScaleCurve, RotationCurve;
  float Duration = 0.6f, FadeValue = 0.6f;
};

}  // namespace match3
