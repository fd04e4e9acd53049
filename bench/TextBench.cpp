#include "bench/Allocations.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"

namespace {

// A screen full of texts.
struct Texts {
  explicit Texts(int count) {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    for (int i = 0; i < count; ++i) {
      auto object = New<SceneObject>("Text", New<RectTransform>());
      object->GetTransform().SetParent(&screen->GetTransform(), Transform::Keep::LocalPlace);
      All.push_back(object->AddComponent<Text>());
      All.back()->SetText("Съешь же ещё этих мягких булок");
    }
    The<World>().ActiveScene().Add(screen);
    Game.Frame();
  }

  TestGame Game;
  std::vector<Ref<Text>> All;
};

// Ten counters of ten characters that all roll, each character a text of its own.
void Roll100Characters(benchmark::State& state) {
  Texts texts(100);
  char digit = '0';
  Measure(state, [&] {
    digit = digit == '9' ? '0' : char(digit + 1);
    for (auto& text : texts.All) {
      text->SetText(std::string_view(&digit, 1));
      benchmark::DoNotOptimize(text->Mesh());
    }
  });
}
BENCHMARK(Roll100Characters)->Unit(benchmark::kMicrosecond);

void Change100Sentences(benchmark::State& state) {
  Texts texts(100);
  bool isOther = false;
  for (auto _ : state) {
    isOther = !isOther;
    for (auto& text : texts.All) {
      text->SetText(isOther ? "Выпей же ещё этого вкусного чаю" : "Съешь же ещё этих мягких булок");
      benchmark::DoNotOptimize(text->Mesh());
    }
  }
}
BENCHMARK(Change100Sentences)->Unit(benchmark::kMicrosecond);

}  // namespace
