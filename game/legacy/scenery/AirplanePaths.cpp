#include "game/legacy/scenery/AirplanePaths.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(AirplanePaths)

std::vector<Vec3> AirplanePaths::RandomPoints() const {
  auto& random = The<Random>();
  auto& path = _paths.at(size_t(random.Int(0, int(_paths.size()))))->GetTransform();
  std::vector<Vec3> points;
  for (int i = 0; i < path.ChildCount(); ++i) points.push_back(path.Child(i).Position());
  // A little more often as it was laid out.
  if (random.Int(-10, 10) > 0) std::ranges::reverse(points);
  return points;
}

}  // namespace legacy
