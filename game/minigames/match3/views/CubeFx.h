#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"
#include "game/minigames/match3/views/EffectView.h"

namespace match3 {

// Another look for a cube at work than `CubeFxView`: it swells, its three slices twist against each other, and it
// whirls away.
class CubeFx final : public EffectView {
 public:
  // In seconds from the beginning.
  struct Timing {
    float Delay = 0, Duration = 0.3f;

    void Fields(engine::Fields& f);
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void AnimateCube();
  void Reset();

  // Of one parent.
  Ref<Transform> UpperCut, MidCut, LowerCut;
  // They may be several full turns.
  Vec3 Angle{0, 180, 0}, ParentRotateAngle{0, 0, 360};
  float ParentScaleMultiplier = 1.4f;
  Timing Swell, Upper, Mid, Lower, Whirl{0.3f}, Vanish{0.6f};
  Curve FastCurve, SlowCurve, CutScaleCurve, ParentScaleCurve, ParentRotateCurve;

 private:
  Vec3 _parentScale{1}, _upperScale{1};
};

}  // namespace match3
