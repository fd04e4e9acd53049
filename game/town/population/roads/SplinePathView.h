/*
 * Holds a lane's knots, its forbidden boxes and its links to the lanes before and after it. The
 * links are set from outside, while the spline is made from the knots when it is first asked for.
 */
#pragma once

#include "engine/base/WeakRef.h"
#include "engine/collide/BoxCollider.h"
#include "game/town/population/roads/ISplinePath.h"

namespace town::population {

// A lane of a district or a bridge.
class SplinePathView final : public Component, public ISplinePath {
 public:
  // Evenly spaced, or the curve through them swings out.
  std::vector<Vec3> Knots;
  // Empty entries are allowed and forbid nothing.
  std::vector<Ref<BoxCollider>> ForbiddenColliders;

  void Fields(engine::Fields& f) override;

  void SetNextPath(const Ref<SplinePathView>& path) { _nextPath = path; }
  void SetPrevPath(const Ref<SplinePathView>& path) { _prevPath = path; }

  Ref<Path> Spline() const override;
  float Length() const override;
  Ref<ISplinePath> Next() const override { return _nextPath.Lock(); }
  Ref<ISplinePath> Prev() const override { return _prevPath.Lock(); }
  Vec3 PositionToWorld(Vec3 position) const override;
  Vec3 DirectionToWorld(Vec3 direction) const override;
  Vec3 PathToWorldPosition(float distance) const override;
  Vec3 PathToWorldDirection(float distance) const override;
  bool IsForbiddenWorldPosition(Vec3 position) const override;

 private:
  // 5 along a lane of 10 gives 0.5. A lane without length gives 0 rather than a division by zero;
  // distances past the end are not cut off.
  float ShareOf(float distance) const { return Length() > 0 ? distance / Length() : 0; }

  // Mutable because the const `Spline` fills it.
  mutable Ref<Path> _spline;
  // Lanes join into circles.
  WeakRef<SplinePathView> _prevPath, _nextPath;
};

}  // namespace town::population
