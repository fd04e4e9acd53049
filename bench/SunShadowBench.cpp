#include "bench/Allocations.h"
#include "bench/OwnTime.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/SunShadow.h"
#include "engine/models/test/TestModels.h"
#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"

namespace {

Ref<SceneObject> ShowBlock(Vec3 place, Vec3 size) {
  ModelData block{.Turns = true};
  AddTestBox(block.Mesh, size / -2.0f, size / 2.0f);
  auto object = New<SceneObject>();
  object->AddComponent<ModelRenderer>()->SetModel(New<Model>(block));
  PutIntoScene(object, place, FromEuler({}));
  return object;
}

// Forty things on a floor that fills a phone's screen: without and with shadows in their own shapes.
void DrawFortyThingsInTheSun(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  auto eye = New<SceneObject>();
  eye->AddComponent<Camera>();
  PutIntoScene(eye, {0, 12, -6}, FromEuler({66, 0, 0}));
  std::vector<Ref<SceneObject>> things{ShowBlock({0, -0.5f, 0}, {40, 1, 40})};
  things[0]->GetComponent<ModelRenderer>()->CastsShadow = false;
  Random random(1);
  for (int i = 0; i < 40; ++i) {
    things.push_back(ShowBlock({random.Float(-3, 3), random.Float(0.5f, 2), random.Float(-5, 5)}, Vec3(0.8f)));
  }
  if (state.range(0)) eye->AddComponent<SunShadow>();

  auto frame = [&] {
    for (auto& thing : things)
      thing->GetTransform().SetLocalAngles(thing->GetTransform().LocalAngles() + Vec3(0, 1, 0));
    game.Frame();
    graphics->Present();
  };
  for (int i = 0; i < 30; ++i) frame();
  auto filling = [] { return Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - Milliseconds(CLOCK_THREAD_CPUTIME_ID); };
  double before = filling();
  Measure(state, frame);
  state.counters["filling_ms"] = (filling() - before) / double(state.iterations());
}
BENCHMARK(DrawFortyThingsInTheSun)->Arg(0)->Arg(1)->Iterations(120)->Unit(benchmark::kMillisecond);

}  // namespace
