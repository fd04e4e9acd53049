/*
 * Times frames with ten text views on a canvas, at rest and with a new number in each frame. The
 * Counters constructor copies one loaded view ten times, sets the texts and plays a frame, so the
 * first appearance is not measured.
 */
#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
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
  // Its initializer runs before the constructor's body, so the first frame already has a graphics
  // context.
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({8, 16});
  std::vector<Ref<ui::quor::DynamicTextView>> All;
};

void FrameWith10CountersAtRest(benchmark::State& state) {
  Counters counters;
  MeasureFrames(state, counters.Game);
}
BENCHMARK(FrameWith10CountersAtRest)->Unit(benchmark::kMicrosecond);

void FrameWith10CountersThatChange(benchmark::State& state) {
  Counters counters;
  int number = 1'000'000;
  Measure(state, [&] {
    // 1000000 becomes 1000007, then 1000014: adding 7 changes the last digit on every pass, and
    // the number keeps seven digits for over a million passes.
    number += 7;
    for (auto& counter : counters.All) counter->SetTextAndAnimate(fmt::to_string(number));
    counters.Game.Frame();
  });
}
BENCHMARK(FrameWith10CountersThatChange)->Unit(benchmark::kMicrosecond);

}  // namespace
