/*
 * Times the physics in two scenes that are built in code: a heap of hulls that is stirred all the
 * time, and two cars driven by their wheels. Make puts an object with a collider into the active
 * scene, and the benchmarks then give it a shape and, if it shall move, a Body. Forces are applied
 * anew in each measured frame, before it is played, so the bodies stay busy.
 */
#include "bench/Allocations.h"
#include "engine/collide/BandCollider.h"
#include "engine/collide/BoxCollider.h"
#include "engine/collide/HullCollider.h"
#include "engine/frame/FixedSteps.h"
#include "engine/models/Model.h"
#include "engine/physics/Body.h"
#include "engine/physics/Joint.h"
#include "engine/random/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace {

// The object gets its place before it joins the scene. Shape and size are up to the caller.
template <class T>
Ref<T> Make(Vec3 position) {
  auto object = New<SceneObject>();
  auto collider = object->AddComponent<T>();
  object->GetTransform().SetPosition(position);
  The<World>().ActiveScene().Add(object);
  return collider;
}

void MakeBox(Vec3 position, Vec3 size) { Make<BoxCollider>(position)->SetSize(size); }

// A heap in a room, as a finger rummages in it: steps are short, and nothing gets to sleep.
void FortyThingsInAHeap(benchmark::State& state) {
  TestGame game;
  The<FixedSteps>().SetLength(0.005f);
  MakeBox({0, -1, 0}, {8, 2, 8});
  for (float side : {-1.0f, 1.0f}) {
    MakeBox({side * 3, 10, 0}, {1, 20, 8});
    MakeBox({0, 10, side * 3}, {8, 20, 1});
  }
  Random random(1);
  std::vector<Ref<Body>> things;
  for (int i = 0; i < 40; ++i) {
    ModelData toy;
    for (int corner = 0; corner < 60; ++corner) {
      // The small offset keeps a point at the very center from having no direction, which
      // normalize couldn't handle.
      Vec3 way = glm::normalize(random.InUnitSphere() + 1e-3f);
      toy.Mesh.Vertices.push_back({.Position = way * Vec3(0.5f, 0.35f, 0.6f)});
    }
    // Each starts half a unit above the one before, from 1 up to 20.5, so that they don't all
    // begin inside each other.
    auto hull = Make<HullCollider>({random.Float(-2, 2), 1 + float(i) * 0.5f, random.Float(-2, 2)});
    hull->SetModel(New<Model>(toy));
    things.push_back(hull->Owner().AddComponent<Body>());
  }
  // They fall and pile up before anything is measured.
  game.Run(4);
  Measure(state, [&] {
    things[size_t(random.Int(0, 40))]->AddImpulse({0, 2, 0});
    game.Frame();
  });
}
BENCHMARK(FortyThingsInAHeap)->Iterations(300)->Unit(benchmark::kMillisecond);

// Each of the two has two wheels of 76 points, of which some always touch the ground.
void StepOfTwoCarsOnDrawnWheels(benchmark::State& state) {
  TestGame game;
  MakeBox({0, -5, 0}, {10000, 10, 20});
  std::vector<Ref<Body>> wheels;
  for (float lane : {-3.0f, 3.0f}) {
    auto car = Make<BoxCollider>({0, 2.5f, lane})->Owner().AddComponent<Body>();
    car->Mass = 0.1f;
    for (float side : {-1.5f, 1.5f}) {
      auto rim = Make<BandCollider>({side, 1.5f, lane});
      std::vector<Vec2> points;
      for (int i = 0; i < 76; ++i) {
        // The 76 points go once around, the last almost meeting the first. Seven waves take the
        // radius from 0.5 to 1.1, so with its center at 1.5 a wheel starts just above the ground.
        float turn = float(i) / 75 * 6.28f, reach = 0.8f + 0.3f * std::sin(turn * 7);
        points.emplace_back(std::cos(turn) * reach, std::sin(turn) * reach);
      }
      rim->SetPoints(points);
      rim->SetSize(0.12f, 2);
      wheels.push_back(rim->Owner().AddComponent<Body>());
      rim->Owner().AddComponent<HingeJoint>()->Connect(car);
    }
  }
  Measure(state, [&] {
    for (auto& wheel : wheels) wheel->AddTorque({0, 0, -20});
    // The frame lasts as long as one fixed step, so that an iteration stands for a single step.
    game.Frame(The<FixedSteps>().Length());
  });
}
BENCHMARK(StepOfTwoCarsOnDrawnWheels)->Iterations(500)->Unit(benchmark::kMillisecond);

}  // namespace
