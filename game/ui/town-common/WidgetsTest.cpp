/*
 * Runs the widgets in a test game and checks what is drawn or what their callbacks report. `Put`
 * builds a screen-filling object from a piece of JSON, and the tests then move time on themselves,
 * by single frames or by seconds. Reports are often taken with an exchange that empties the
 * collection, so that the next check sees just what came after it.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ListScroller.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Material.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/ui/town-common/DragEventsNotifier.h"
#include "game/ui/town-common/ObserveScrollPositionLogic.h"
#include "game/ui/town-common/ProgressBarWidget.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/town-common/SpriteLoader.h"
#include "game/ui/town-common/UiBlurLogic.h"
#include "game/ui/town-common/UiClickCatcher.h"
#include "game/unused/ui/ScrollCellBlendLogic.h"

namespace ui::town {

namespace {

struct WidgetsTest : testing::Test {
  // An object that fills the screen.
  Ref<SceneObject> Put(std::string_view parts) {
    // Doubled braces are literal ones for `fmt`; the single pair takes `parts`, which become
    // further members of the widget.
    auto screen = ObjectReader("screen.json")
                      .ReadOne(ParseJson(fmt::format(
                          R"({{"name": "Screen", "RectTransform": {{}}, "Canvas": {{}},
                               "children": [{{"name": "Widget", "RectTransform": {{"Anchors": "Fill"}}, {}}}]}})",
                          parts)));
    PutIntoScene(screen);
    return &screen->GetTransform().Child(0).Owner();
  }

  // The test framework makes a new fixture for each test, so each gets a game of its own.
  TestGame Game;
};

}  // namespace

TEST_F(WidgetsTest, APictureFadesInOnceItIsThere) {
  auto object = Put(R"("Image": {"Color": "#FFFFFF80"},
      "ui.town.SpriteLoader": {"AssetKey": "tree", "LoadOnAwake": true, "FadeInDuration": 1, "FadeInEase": "Linear"})");
  auto image = object->GetComponent<Image>();
  auto loader = object->GetComponent<SpriteLoader>();
  // The last two digits of the colour, 80, are 128 of 255. The loader remembers this at awake as
  // the aim of its fade.
  constexpr float alpha = 128 / 255.0f;
  EXPECT_EQ(image->Alpha(), 0);
  Game.Frame();
  EXPECT_EQ(image->GetSprite()->Name(), "tree");
  Game.Run(0.5f);
  // Half of a linear fade of one second has passed, so about 0.25 is due; the tolerance allows for
  // a frame more or less.
  EXPECT_NEAR(image->Alpha(), alpha / 2, 0.02f);
  // Were this treated as a new load, the fade would begin again and be only halfway at the next
  // check.
  loader->LoadAsync("tree");
  Game.Run(0.5f);
  EXPECT_NEAR(image->Alpha(), alpha, 0.02f) << "It was there already, and faded in further";

  auto missing = loader->LoadAsync("no such picture");
  // The old picture goes before the load first waits, so no frame is needed here.
  EXPECT_FALSE(image->GetSprite());
  Game.Frame();
  EXPECT_THROW(missing.Result(), MissingAsset);
  // The second call replaces the handle of the first, which still has to end, but without setting
  // its sprite.
  auto outdated = loader->LoadAsync("house"), wanted = loader->LoadAsync("car");
  Game.Frame();
  EXPECT_TRUE(outdated.IsDone());
  EXPECT_EQ(image->GetSprite()->Name(), "car");

  auto late = loader->LoadAsync("house");
  // Destroying the object releases the picture while it is still loading. `Result` would throw
  // here if the waiting task had failed.
  object->Destroy();
  Game.Run(0.1f);
  late.Result();
}

TEST_F(WidgetsTest, ABarGrowsBetweenItsLimits) {
  // The fill is the bar's own rect, so the bar's width shows the result.
  auto bar = Put(R"("ui.town.ProgressBarWidget": {"ProgressFill": ".", "MinWidth": 20, "MaxWidth": 120})")
                 ->GetComponent<ProgressBarWidget>();
  // -1 and 2 lie outside the range and have to stop at the limits.
  for (auto [progress, width] : {std::pair(-1.0f, 20.0f), {0.5f, 70.0f}, {2.0f, 120.0f}}) {
    bar->SetProgress(progress);
    EXPECT_FLOAT_EQ(bar->GetRect().Size().x, width);
  }
}

TEST_F(WidgetsTest, TheScreenRunsOutOfFocusBehindWhatMatters) {
  auto graphics = GraphicsContext::Headless({40, 40});
  auto behind = Put(R"("Image": {"Color": "#FF0000"})");
  auto image = Put(R"("Image": {"Material": "materials/unfocused"})")->GetComponent<Image>();
  // Hidden at first, so the snapshot itself has to bring the image up.
  image->Owner().SetActive(false);
  auto material = image->GetMaterial();
  auto blur = New<UiBlurLogic>(
      {.Owner = image, .BlurMaterial = material, .BlurImage = image, .BlurStrength = 100, .BlurDuration = 1});
  // Draws a frame and reads the pixel in the middle of the 40 by 40 picture.
  auto seen = [&] {
    Game.Frame();
    return graphics->ReadPicture().At(20, 20);
  };

  blur->MakeSnapshot();
  EXPECT_EQ(seen(), ByteColor(255, 0, 0, 255));
  // With blue behind it, a red pixel can only come from the copy taken earlier.
  behind->GetComponent<Image>()->SetColor({0, 0, 1, 1});
  EXPECT_EQ(seen(), ByteColor(255, 0, 0, 255)) << "The picture covers what has changed since";
  // Completing the tween skips its one second and goes straight to the full strength.
  blur->GetShowTween()->Complete();
  EXPECT_EQ(material->GetFloat("_Offset"), 100);
  // Plain red stays red when blurred, so this checks that the picture still covers the blue.
  EXPECT_EQ(seen(), ByteColor(255, 0, 0, 255));
  blur->ResetToHide();
  EXPECT_EQ(seen(), ByteColor(0, 0, 255, 255));

  blur->MakeSnapshot();
  blur->GetShowTween();
  // Disposed while the snapshot waits for the end of the frame and a tween has begun. Neither may
  // touch the material afterwards, so it must have no texture and an offset of 0, as at the start.
  blur->Dispose();
  Game.Run(0.1f);
  EXPECT_FALSE(material->MainTexture());
  EXPECT_EQ(material->GetFloat("_Offset"), 0);
}

TEST_F(WidgetsTest, TheyTellWhatAFingerDoesOnThem) {
  Game.ExpectError("broken on purpose");
  std::vector<Vec2> told;
  auto note = [&](const PointerEvent& event) { told.push_back(event.Position); };
  // Drags 50 to the right and returns what was noted on the way, leaving `told` empty for the next
  // use.
  auto drag = [&] {
    Game.Press({100, 100});
    Game.Move({150, 100});
    Game.Release();
    return std::exchange(told, {});
  };
  AddTo(Game,
        Put(R"("Image": {}, "ui.town.UiClickCatcher": {})")->GetComponent<UiClickCatcher>()->OnClick().Subscribe(note));
  Game.Tap({120, 100});
  EXPECT_EQ(std::exchange(told, {}), std::vector({Vec2(120, 100)}));

  auto list = Put(R"("Image": {}, "ScrollRect": {}, "ui.town.DragEventsNotifier": {})");
  auto drags = list->GetComponent<DragEventsNotifier>();
  // The failure at the beginning of the drag must not keep the handler for its end from being
  // called.
  drags->SetBeginDragHandler([](auto&) { throw Failure("broken on purpose"); });
  drags->SetEndDragHandler(note);
  EXPECT_EQ(drag(), std::vector({Vec2(150, 100)}));
  drags->Clear();
  EXPECT_TRUE(drag().empty());
}

TEST_F(WidgetsTest, CardsHearHowNearTheyAreToTheMiddle) {
  using quor::ScrollBlend;
  std::map<int, float> cells;
  auto blend = New<Property<ScrollBlend>>(ScrollBlend{.Value = 0.25f, .LeftIndex = 2, .RightIndex = 3});
  auto enabled = New<Command<>>();
  auto logic = New<ScrollCellBlendLogic>({.Blend = blend,
                                          .OnScrollEnabled = enabled,
                                          .SetCellBlendValue = [&](int cell, float value) { cells[cell] = value; }});
  // At 0.25 between cells 2 and 3, cell 3 hears 0.25 and cell 2 hears 1 - 0.25 = 0.75. Cell 4 is
  // told as well.
  EXPECT_EQ(std::exchange(cells, {}), (std::map<int, float>{{2, 0.75f}, {3, 0.25f}, {4, 0.75f}}));
  blend->Set({.Value = 1, .LeftIndex = 5, .RightIndex = 5});
  EXPECT_EQ(std::exchange(cells, {}), (std::map<int, float>{{5, 1.0f}, {6, 0.0f}}));
  // The command tells the cells nothing at once; two values follow with the next frame.
  enabled->Execute();
  EXPECT_TRUE(cells.empty());
  Game.Frame();
  EXPECT_EQ(cells.size(), 2);
}

TEST_F(WidgetsTest, AListTellsItsPositionWhileItCanBeSeen) {
  auto list = Put(R"("ScrollRect": {}, "ListScroller": {})")->GetComponent<ListScroller>();
  auto model = New<SceneObject>("Cell", New<RectTransform>());
  auto cell = model->AddComponent<ListCellView>();
  // A hundred cells of 50 make 5000, well beyond the positions scrolled to below.
  list->SetDelegate(New<SimpleScrollerDelegate>({.GetCellViewTemplate = [cell](int) { return cell; },
                                                 .GetCellsCount = [] { return 100; },
                                                 .GetCellSize = [](int) { return 50; }}));
  list->ReloadData();
  std::vector<float> told;
  auto logic =
      New<ObserveScrollPositionLogic>({.Scroller = list, .OnScrollUpdate = [&](float at) { told.push_back(at); }});
  auto scroll = [&](float position) {
    list->SetScrollPosition(position);
    Game.Frame();
  };
  // 0 is no change since construction, and 30 is told. 60 passes while the list is inactive, 90
  // only becomes the new base, and 120 is told again.
  scroll(0);
  scroll(30);
  list->Owner().SetActive(false);
  scroll(60);
  list->Owner().SetActive(true);
  scroll(90);
  scroll(120);
  EXPECT_THAT(told, testing::ElementsAre(30, 120));
}

}  // namespace ui::town
