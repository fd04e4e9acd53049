/*
 * Times one ray among 2000 box colliders, with the boxes at rest and after all of them have moved.
 * A TestGame has to exist before BuildTown, which fills the active scene. The random numbers have
 * fixed seeds, so each run meets the same town and the same rays.
 */
#include <benchmark/benchmark.h>

#include "engine/collide/BoxCollider.h"
#include "engine/collide/Colliders.h"
#include "engine/random/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace {

// A town of so many boxes, spread over flat ground.
std::vector<Ref<SceneObject>> BuildTown(int count) {
  Random random(1);
  std::vector<Ref<SceneObject>> houses;
  for (int i = 0; i < count; ++i) {
    houses.push_back(New<SceneObject>());
    houses.back()->AddComponent<BoxCollider>();
    houses.back()->GetTransform().SetPosition({random.Float(-100, 100), 0, random.Float(-100, 100)});
  }
  The<World>().ActiveScene().Add(houses);
  return houses;
}

Ray TapAt(Random& random) {
  Vec3 eye(0, 50, -120), ground(random.Float(-100, 100), 0, random.Float(-100, 100));
  // The eye is 50 above the ground, so the difference is never zero and can be normalized.
  return {.Origin = eye, .Direction = glm::normalize(ground - eye)};
}

void RayAmong2000Colliders(benchmark::State& state) {
  TestGame game;
  auto houses = BuildTown(2000);
  Random random(2);
  for (auto _ : state) benchmark::DoNotOptimize(The<Colliders>().Cast(TapAt(random)));
}
BENCHMARK(RayAmong2000Colliders)->Unit(benchmark::kMicrosecond);

void RayAfter2000CollidersMoved(benchmark::State& state) {
  TestGame game;
  auto houses = BuildTown(2000);
  Random random(2);
  float offset = 0;
  for (auto _ : state) {
    // Climbs by 0.01 a pass and returns to 0 once it is past 1, so each pass really changes the
    // height of every house.
    offset = offset > 1 ? 0 : offset + 0.01f;
    for (auto& house : houses) {
      auto& transform = house->GetTransform();
      transform.SetPosition({transform.Position().x, offset, transform.Position().z});
    }
    benchmark::DoNotOptimize(The<Colliders>().Cast(TapAt(random)));
  }
}
BENCHMARK(RayAfter2000CollidersMoved)->Unit(benchmark::kMicrosecond);

}  // namespace
