/*
 * Lays a straight path along local z, then turns, scales and moves its object to see that the
 * answers follow in world units.
 */
#include "engine/scene/ScenePath.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"

namespace engine {

TEST(ScenePath, LeadsThroughTheWorldWhereverItsObjectIs) {
  TestGame game;
  auto road = New<SceneObject>();
  auto path = road->AddComponent<ScenePath>();
  path->SetPoints({{0, 0, 0}, {0, 0, 1}, {0, 0, 2}, {0, 0, 3}});
  PutIntoScene(road, {5, 0, 0}, FromEuler({0, 90, 0}));
  road->GetTransform().SetLocalScale({2, 2, 2});

  // Three units at a scale of 2. The turn leads z to world x, so the path runs from x = 5 to 11,
  // and a distance of 1.5 is at 6.5.
  EXPECT_NEAR(path->Length(), 6, 1e-3);
  EXPECT_LT(glm::distance(path->PointAt(1.5f), Vec3(6.5f, 0, 0)), 0.01f);
  EXPECT_LT(glm::distance(path->RotationAt(1.5f) * Vec3(0, 0, 1), Vec3(1, 0, 0)), 0.01f);
  // The nearest place is (9, 0, 0), which is 9 - 5 = 4 along the way.
  EXPECT_NEAR(path->DistanceTo({9, 3, 1}), 4, 0.05);
  EXPECT_LT(glm::distance(path->PointAt(99), Vec3(11, 0, 0)), 0.01f) << "it ends there";

  road->GetTransform().SetPosition({0, 0, 0});
  EXPECT_LT(glm::distance(path->PointAt(0), Vec3(0, 0, 0)), 0.01f);
  path->SetPoints({{0, 0, 0}, {1, 0, 0}, {1, 0, 1}, {0, 0, 1}}, true);
  // Once round and a quarter ends where a quarter does.
  EXPECT_LT(glm::distance(path->PointAt(path->Length() * 1.25f), path->PointAt(path->Length() * 0.25f)), 0.01f);
}

}  // namespace engine
