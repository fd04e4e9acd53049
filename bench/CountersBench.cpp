#include "bench/Allocations.h"
#include "engine/canvas/Canvas.h"
#include "engine/data/Assets.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace {

// Ten counters of seven digits. The picture is tiny, since filling it is the graphics card's work.
struct Counters {
  Counters() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    auto original = The<Assets>().Load<SceneObject>("ui/Counter")->GetComponent<ui::quor::DynamicTextView>();
    for (int i = 0; i < 10; ++i) {
      All.push_back(Instantiate(original, &screen->GetTransform()));
      All.back()->SetText("1000000");
    }
    Game.Frame();
  }

  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({8, 16});
  std::vector<Ref<ui::quor::DynamicTextView>> All;
};

void RunFrames(benchmark::State& state, int step) {
  Counters counters;
  int number = 1'000'000;
  int64_t allocations = AllocationCount();
  for (auto _ : state) {
    if (step > 0) {
      number += step;
      for (auto& counter : counters.All) counter->SetTextAndAnimate(fmt::to_string(number));
    }
    counters.Game.Frame();
  }
  state.counters["allocations"] = double(AllocationCount() - allocations) / double(state.iterations());
}

void FrameWith10CountersAtRest(benchmark::State& state) { RunFrames(state, 0); }
BENCHMARK(FrameWith10CountersAtRest)->Unit(benchmark::kMicrosecond);

void FrameWith10CountersThatChange(benchmark::State& state) { RunFrames(state, 7); }
BENCHMARK(FrameWith10CountersThatChange)->Unit(benchmark::kMicrosecond);

}  // namespace
