#include "bench/Allocations.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"

namespace {

void FrameWith10000Tweens(benchmark::State& state) {
  TestGame game;
  std::vector<Ref<SceneObject>> objects;
  for (int i = 0; i < 10'000; ++i) {
    auto& object = objects.emplace_back(New<SceneObject>());
    MoveLocalTo(&object->GetTransform(), {1, 2, 3}, 1)->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
  }

  MeasureFrames(state, game);
}
BENCHMARK(FrameWith10000Tweens)->Unit(benchmark::kMicrosecond);

void FrameWith10000TweensInSequences(benchmark::State& state) {
  TestGame game;
  std::vector<Ref<SceneObject>> objects;
  for (int i = 0; i < 5'000; ++i) {
    auto* place = &objects.emplace_back(New<SceneObject>())->GetTransform();
    New<Sequence>()->Append(MoveLocalTo(place, {1, 2, 3}, 1))->Join(ScaleTo(place, 2, 1))->SetLoops(Tween::Endless);
  }

  MeasureFrames(state, game);
}
BENCHMARK(FrameWith10000TweensInSequences)->Unit(benchmark::kMicrosecond);

// Made, run through and gone.
void LivesOf1000Tweens(benchmark::State& state) {
  TestGame game;
  float value = 0;
  for (auto _ : state) {
    for (int i = 0; i < 1'000; ++i) {
      Tween::FromTo(game, 0, 1, 0.01f, [&](float now) { value = now; })->OnComplete(game, [&] { value = 0; });
    }
    game.Frame();
  }
  benchmark::DoNotOptimize(value);
}
BENCHMARK(LivesOf1000Tweens)->Unit(benchmark::kMicrosecond);

}  // namespace
