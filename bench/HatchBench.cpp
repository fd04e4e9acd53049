#include "bench/OwnTime.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/hatch/GameEntity.h"
#include "game/minigames/hatch/items/Interactive.h"
#include "game/minigames/hatch/levels/LevelDescription.h"

namespace {

using minigames::hatch::Interactive;

// Forty things in a heap that a finger rummages in, as on a phone. A frame may take 16 ms, and our own code 2 ms of it.
void RummageInAHeap(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  The<Preferences>().Set("MovaroLearnWindowsOpenedOnce", 1);
  setenv("TOWN_LEVEL", "40", 1);
  The<SceneLoader>().Load("Minigames/QMovaro/Scenes/InitialScene");
  game.Run(2);
  unsetenv("TOWN_LEVEL");
  int frame = 0;
  auto rummage = [&] {
    constexpr int TimeForEach = 40;
    float turn = float(++frame) / 20;
    Vec2 finger = Vec2(187, 460) + Vec2(std::cos(turn), std::sin(turn)) * 120.0f;
    if (frame % TimeForEach == 0) {
      game.Release();
    } else {
      frame % TimeForEach == 1 ? game.Press(finger) : game.Move(finger);
    }
  };
  MeasureWholeFrames(state, rummage, *graphics);
}
BENCHMARK(RummageInAHeap)->Unit(benchmark::kMillisecond)->Iterations(240);

// From "Next level" until its things fall. It may take half a second, with all the pictures on the way.
void OpenTheNextHeap(benchmark::State& state) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({375, 812});
  The<Preferences>().Set("MovaroLearnWindowsOpenedOnce", 1);
  Instantiate(The<Assets>().Load<SceneObject>("minigames/hatch/Camera"));
  auto level = New<Property<int>>(20);
  auto actions = New<minigames::frame::CommonGameActions>();
  auto play = New<minigames::hatch::GameEntity>(
      {.Visit = {.Level = level, .Finish = New<Command<bool>>(), .Actions = actions},
       .LevelTemplate = The<Assets>().Load<minigames::hatch::LevelDescription>("minigames/hatch/Level")});
  AddTo(game, play);
  // A level that nobody has touched needs no other.
  auto touch = [&game] {
    game.Run(1.2f);
    auto thing = The<World>().Find<Interactive>();
    game.Tap(Camera::Main()->WorldToScreen(thing->GetTransform().Position()));
  };
  touch();
  int frames = 0;
  for (auto _ : state) {
    level->Set(level->Value() + 1);
    int first = The<Clock>().FrameCount();
    actions->Restart->Execute();
    do {
      game.Frame();
      graphics->Present();
    } while (!The<World>().Find<Interactive>());
    frames += The<Clock>().FrameCount() - first;
    state.PauseTiming();
    touch();
    state.ResumeTiming();
  }
  state.counters["frames"] = double(frames) / double(state.iterations());
}
BENCHMARK(OpenTheNextHeap)->Unit(benchmark::kMillisecond)->Iterations(19);

}  // namespace
