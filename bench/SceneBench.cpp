/*
 * Times what scenes are made of: reading objects from JSON, moving a deep tree, and copying one.
 * SceneOf writes the text for all three, in which branches and leaves carry a Sign, so reading and
 * copying have fields of several kinds to deal with. Cleaning up between rounds happens while the
 * clock is paused.
 */
#include <benchmark/benchmark.h>

#include "engine/assets/ObjectReader.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace {

class Sign : public Component {
 public:
  // The names are the keys under "Sign" in SceneOf's text, so both must change together. Offset is
  // not in that text and keeps its default.
  void Fields(engine::Fields& f) override {
    f("Text", Text);
    f("Size", Size);
    f("Offset", Offset);
    f("Next", Next);
    f("Parts", Parts);
  }

  std::string Text;
  float Size = 1;
  Vec3 Offset{0, 0, 0};
  Ref<Transform> Next;
  std::vector<Ref<SceneObject>> Parts;
};
COMPONENT(Sign)

// A tree of this many objects, five on each branch.
std::string SceneOf(int count) {
  std::string objects;
  // Counts are rounded up to whole branches: 1000 gives 200 branches with four children each, and
  // 7 would give two branches, or ten objects.
  for (int i = 0; i < count; i += 5) {
    objects += fmt::format(
        R"({}{{"name": "Branch{}", "Transform": {{"Position": [1, 2, 3]}}, "Sign": {{"Parts": ["A", "B"]}}, "children": [)",
        i == 0 ? "" : ",", i);
    for (auto name : {"A", "B", "C", "D"}) {
      objects += fmt::format(R"({}{{"name": "{}", "Transform": {{"Position": [1, 2, 3], "Angles": [0, 90, 0]}}, )"
                             R"("Sign": {{"Text": "Hello there", "Size": 2.5, "Next": "B"}}}})",
                             *name == 'A' ? "" : ",", name);
    }
    // Closes the list of children and the branch, which the first format string left open.
    objects += "]}";
  }
  return fmt::format("[{}]", objects);
}

void ReadSceneOf1000Objects(benchmark::State& state) {
  TestGame game;
  std::string text = SceneOf(1000);
  for (auto _ : state) {
    auto scene = The<World>().AddScene("Bench");
    // Parsing the text is part of the measured time, while writing it is not.
    scene->Add(ObjectReader("bench.json").Read(ParseJson(text)));
    state.PauseTiming();
    The<World>().RemoveScene(scene);
    game.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(ReadSceneOf1000Objects)->Unit(benchmark::kMicrosecond);

// Everything in it is asked for its place afterwards, as drawing does.
void MoveRootOf5000Objects(benchmark::State& state) {
  TestGame game;
  auto objects = ObjectReader("bench").Read(ParseJson(SceneOf(5000)));
  auto root = New<SceneObject>("Root");
  std::vector<Ref<Transform>> places;
  for (auto& object : objects) {
    auto& branch = object->GetTransform();
    branch.SetParent(&root->GetTransform());
    // A branch comes before its children, and all 5000 are listed; only the root is left out.
    places.push_back(&branch);
    for (int i = 0; i < branch.ChildCount(); ++i) places.push_back(&branch.Child(i));
  }
  The<World>().ActiveScene().Add(root);
  float x = 0;
  for (auto _ : state) {
    // The place is a new one each time, so the move can't be passed over as no change.
    root->GetTransform().SetLocalPosition({++x, 0, 0});
    for (auto& place : places) benchmark::DoNotOptimize(place->LocalToWorld());
  }
}
BENCHMARK(MoveRootOf5000Objects)->Unit(benchmark::kMicrosecond);

void Instantiate20Objects(benchmark::State& state) {
  TestGame game;
  // Four branches of five and the root make 21 objects.
  Json data = {{"name", "Root"}, {"children", ParseJson(SceneOf(20))}};
  auto original = ObjectReader("bench.json").ReadOne(data);
  std::vector<Ref<SceneObject>> copies;
  for (auto _ : state) {
    copies.push_back(Instantiate(original));
    // Copies pile up to a hundred before they are destroyed together, since pausing the clock has
    // a cost of its own that would weigh on every single copy.
    if (copies.size() < 100) continue;
    state.PauseTiming();
    for (auto& copy : copies) copy->DestroyNow();
    copies.clear();
    game.Frame();
    state.ResumeTiming();
  }
  original->DestroyNow();
}
BENCHMARK(Instantiate20Objects)->Unit(benchmark::kMicrosecond);

}  // namespace
