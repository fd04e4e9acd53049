/*
 * Times the layout, the idle frame and the drawing of a tree of rectangles that hang below one
 * canvas. Each benchmark builds its own List, whose constructor attaches the cards to rows and the
 * rows to a vertical group, then plays one frame, so the timed loops start from a finished layout.
 * The layout benchmarks call the canvas code directly, while the others play whole frames, with a
 * headless GraphicsContext where something is to be drawn.
 */
#include "bench/Allocations.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace {

// A list of 100 rows with nine cards each: a thousand rectangles that depend on each other.
struct List {
  List() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    Rows = Add(*screen);
    Rows->AddComponent<VerticalGroup>();
    for (int i = 0; i < 100; ++i) {
      auto row = Add(*Rows);
      row->AddComponent<HorizontalGroup>();
      for (int j = 0; j < 9; ++j) {
        auto card = Add(*row);
        card->AddComponent<Image>();
        Cards.push_back(card->AddComponent<LayoutElement>());
        Cards.back()->SetPreferred(AxisX, 30);
        Cards.back()->SetPreferred(AxisY, 5);
      }
    }
    // The tree enters the scene in one go, after its last card has been attached.
    The<World>().ActiveScene().Add(screen);
    Game.Frame();
  }

  static Ref<SceneObject> Add(SceneObject& parent) {
    auto object = New<SceneObject>("Rect", New<RectTransform>());
    object->GetTransform().SetParent(&parent.GetTransform(), Transform::Keep::LocalPlace);
    return object;
  }

  // Declared first and so destroyed last, after the references to its objects below.
  TestGame Game;
  Ref<SceneObject> Rows;
  std::vector<Ref<LayoutElement>> Cards;
};

void LayOut1000RectanglesAfterOneChange(benchmark::State& state) {
  List list;
  float width = 20;
  for (auto _ : state) {
    // The width goes 30, 20, 30 and so on, so from the second pass on each value differs from the
    // one before. Card 450 is the first one in row 50, counted from 0.
    list.Cards[450]->SetPreferred(AxisX, width = 50 - width);
    The<Canvases>().Update();
  }
}
BENCHMARK(LayOut1000RectanglesAfterOneChange)->Unit(benchmark::kMicrosecond);

void LayOutAllOf1000Rectangles(benchmark::State& state) {
  List list;
  for (auto _ : state) RectOf(*list.Rows).RebuildLayout();
}
BENCHMARK(LayOutAllOf1000Rectangles)->Unit(benchmark::kMicrosecond);

void UnchangedFrameOf1000Rectangles(benchmark::State& state) {
  List list;
  MeasureFrames(state, list.Game);
}
BENCHMARK(UnchangedFrameOf1000Rectangles)->Unit(benchmark::kMicrosecond);

void ShowAndHideOneOf1000Rectangles(benchmark::State& state) {
  List list;
  auto graphics = GraphicsContext::Headless({8, 16});
  for (auto _ : state) {
    auto& card = list.Cards[450]->Owner();
    // Passes take turns at hiding and showing the card, so the reported time is the mean of both.
    card.SetActive(!card.IsActive());
    list.Game.Frame();
  }
}
BENCHMARK(ShowAndHideOneOf1000Rectangles)->Unit(benchmark::kMicrosecond);

// The picture is tiny, since filling it is the graphics card's work.
void DrawFrameOf1000Rectangles(benchmark::State& state) {
  List list;
  auto graphics = GraphicsContext::Headless({8, 16});
  MeasurePictures(state, list.Game);
}
BENCHMARK(DrawFrameOf1000Rectangles)->Unit(benchmark::kMicrosecond);

}  // namespace
