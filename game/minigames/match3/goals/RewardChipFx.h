#pragma once

#include "engine/canvas/Image.h"
#include "engine/math/Curve.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// The likeness of a chip that flies from its cell to its goal. It is on the canvas, as it lands on top of the panel.
class RewardChipFx final : public EffectView {
 public:
  // All in pixels, but for the factor of its duration.
  struct Flight {
    Ref<engine::Sprite> Sprite;
    Vec2 From{0, 0};
    float Size = 0;
    Vec2 Target{0, 0};
    float Difference = 1;
  };

  void Fields(engine::Fields& f) override;

  Ref<Tween> MoveChipToTarget(const Flight& flight);
  // A canister hops first, and doesn't tumble.
  Ref<Tween> MoveCanisterToTarget(const Flight& flight);

  Ref<Image> Picture;
  float Duration = 0.6f;
  Curve XMoveCurve, YMoveCurve, XCanisterMoveCurve, YCanisterMoveCurve, ScaleCurve;
  // At a scale of 1 it is as large as the template has it. It sets out as large as a cell.
  float EndScale = 1;
  Shake Tumble;

  // The hop, in cells and times the size of one.
  Vec2 MoveToValue{0, 0};
  float ScaleTransitionValue = 1, MoveStartMoveDuration = 0.3f;
  Curve MoveCurve, ScaleTransitionCurve;

 private:
  // Answers with the scale that it sets out with.
  float SetSprite(const Flight& flight);
  void AppendWay(Sequence& sequence, Vec2 from, const Flight& flight, const Curve& x, const Curve& y);
};

}  // namespace match3
