#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tween.h"
#include "game/minigames/match3/views/IChipIdleAnimation.h"

namespace match3 {

// A bonus pops up when it is made, and now and then calls attention to itself.
class BonusIdleBaseView : public Component, public IChipIdleAnimation {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  void PlayIdleState() override;
  void StopIdleState() override;

  Ref<SpriteRenderer> Sprite;
  Curve SpawnScaleCurve;
  Vec3 SpawnRotationAngle{0, 0, 15};
  float SpawnDuration = 0.3f;
  // The least and the most seconds between two calls.
  Vec2 DelayRange{25, 35};
  // A call swells it by a curve that ends where it began.
  Vec3 IdleScale{1, 1, 1};
  Curve ScaleCurve;
  float Duration = 0.6f;

 protected:
  // Adds to a call what the bonus does besides swelling.
  virtual void Fidget(Sequence& /*call*/, float /*start*/) {}
  // To one side, to the other, and back.
  void Wiggle(Sequence& sequence, float start, Vec3 angles, float duration);

 private:
  void Reset();

  Ref<Tween> _spawnSequence, _idleSequence;
  int _sortingOrder = 0;
};

// Bombs and rockets only swell, each in its own direction.
class SwellingIdleView final : public BonusIdleBaseView {};

class CubeIdleView final : public BonusIdleBaseView {
 public:
  void Fields(engine::Fields& f) override;

  Vec3 RotationAngle{0, 0, 14};

 private:
  void Fidget(Sequence& call, float start) override;
};

class AirplaneIdleView final : public BonusIdleBaseView {
 public:
  void Fields(engine::Fields& f) override;

  Vec3 RotationAngle{0, 0, 14};

 private:
  void Fidget(Sequence& call, float start) override { Wiggle(call, start, RotationAngle, Duration); }
};

}  // namespace match3
