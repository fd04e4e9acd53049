#pragma once

#include "engine/math/Path.h"

namespace town::population {

// One lane of a road, which vehicles follow from its start to its end.
class ISplinePath {
 public:
  virtual ~ISplinePath() = default;

  // As the lane's own object sees it. None without knots.
  virtual Ref<Path> Spline() const = 0;
  virtual float Length() const = 0;
  virtual Ref<ISplinePath> Next() const = 0;
  virtual Ref<ISplinePath> Prev() const = 0;

  virtual Vec3 PositionToWorld(Vec3 position) const = 0;
  virtual Vec3 DirectionToWorld(Vec3 direction) const = 0;
  virtual Vec3 PathToWorldPosition(float distance) const = 0;
  // Of the length 1, or 0 where the lane leads nowhere.
  virtual Vec3 PathToWorldDirection(float distance) const = 0;
  // No vehicle is put down there.
  virtual bool IsForbiddenWorldPosition(Vec3 position) const = 0;
};

}  // namespace town::population
