/*
 * Lays a lane between two world points for tests.
 */
#pragma once

#include "engine/test/TestGame.h"
#include "game/town/population/roads/SplinePathView.h"

namespace town::population {

inline Ref<SplinePathView> StraightLane(TestGame& game, Vec3 from, Vec3 to) {
  auto lane = game.Blank<SplinePathView>();
  lane->GetTransform().SetPosition(from);
  lane->GetTransform().LookAt(to);
  // Knots are local, and `LookAt` has turned the z axis towards the end.
  lane->Knots = {{0, 0, 0}, {0, 0, glm::distance(from, to)}};
  return lane;
}

}  // namespace town::population
