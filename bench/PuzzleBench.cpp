#include "bench/Allocations.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "engine/test/TestGame.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/legacy/puzzle/PuzzleMaskBaker.h"

namespace {

// All pieces of a picture, as the last one falls into its place: this happens within one frame.
void BakeThePuzzlesMask(benchmark::State& state) {
  TestGame game;
  auto story = The<Assets>().Load<SceneObject>("legacy/puzzle/Story");
  auto baker =
      core::FindChildInHierarchy(story->GetTransform(), "Pieces")->Owner().GetComponent<legacy::PuzzleMaskBaker>();
  Measure(state, [&] { baker->BakeMask(0, 9); });
}
BENCHMARK(BakeThePuzzlesMask)->Unit(benchmark::kMillisecond);

}  // namespace
