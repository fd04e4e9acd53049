/*
 * Builds small screens from JSON, drives them with simulated touches and frames, and checks the
 * views from outside: taps, locks, swipes, assets, bent and fitted texts, scrolling, particles and
 * layers. Tests that need a screen call Make first and then fetch components by their path below
 * it. Expected numbers follow from the sizes and settings in each test's JSON.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/core/legacy-ui/BaseView.h"
#include "game/core/legacy-ui/ClickButton.h"
#include "game/core/legacy-ui/CurvedText.h"
#include "game/core/legacy-ui/Gestures.h"
#include "game/core/legacy-ui/LayersConstants.h"
#include "game/core/legacy-ui/ScrollPositionHelper.h"
#include "game/core/legacy-ui/TextFitters.h"
#include "game/core/legacy-ui/UIFxEmitter.h"

namespace core {

namespace {

// A screen of 375 by 812 pixels with some views on it.
struct LegacyViews : testing::Test {
  // `children` is a JSON array that is pasted in as it stands; the doubled braces are fmt's way to
  // write single ones. The frame at the end gives late updates a turn, which the width of the pill
  // in the fitter test depends on.
  void Make(std::string_view children) {
    Screen = ObjectReader("views.json")
                 .ReadOne(ParseJson(fmt::format(
                     R"({{"name": "Screen", "RectTransform": {{}}, "Canvas": {{}}, "children": {}}})", children)));
    The<World>().ActiveScene().Add(Screen);
    Game.Frame();
  }

  template <class T>
  Ref<T> Get(std::string_view path) {
    // The path must lead to an existing child, as what Find returns is used at once.
    return Screen->GetTransform().Find(path)->Owner().GetComponent<T>();
  }

  // Declared before Screen and therefore destroyed after it.
  TestGame Game;
  Ref<SceneObject> Screen;
};

}  // namespace

TEST_F(LegacyViews, ClickButtonsTakeShortTapsInPlace) {
  Make(R"([{"name": "Ok", "RectTransform": {"Size": [200, 100]}, "Image": {},
            "core.ClickButton": {"Permission": true}}])");
  auto button = Get<ClickButton>("Ok");
  auto command = New<Command<>>();
  button->Init({.OnClick = command});
  std::string heard;
  AddTo(Game, command->Subscribe([&] { heard += "command "; }));
  AddTo(Game, button->Clicked().Subscribe([&] { heard += "clicked "; }));
  // Holds a press for some seconds, moves it by `way` and lets go, then returns only what was
  // heard during this one tap.
  auto press = [&](float seconds, Vec2 way) {
    heard.clear();
    Game.Press({180, 400});
    Game.Run(seconds);
    Game.Move(Vec2(180, 400) + way);
    Game.Release();
    return heard;
  };

  EXPECT_EQ(press(0.5f, {4, 0}), "command clicked ");
  // A whole second reaches the default time threshold of 1, which is already refused.
  EXPECT_EQ(press(1, {0, 0}), "");
  // The way is 5 pixels long, as 3 * 3 + 4 * 4 = 25, and has to be below the threshold of 5.
  EXPECT_EQ(press(0.1f, {3, 4}), "");
  // This takes the permission and leaves the object active, so the tap still arrives and Click
  // turns it down.
  button->ToBack();
  EXPECT_EQ(press(0.1f, {0, 0}), "");
  button->Hide();
  // Show permits as well as activates, which also undoes the ToBack above.
  button->Show();
  EXPECT_EQ(press(0.1f, {0, 0}), "command clicked ");
}

TEST_F(LegacyViews, ClickButtonsMayLockUntilTheyAreEnabledAgain) {
  Make(R"([{"name": "Ok", "RectTransform": {},
            "core.ClickButton": {"Permission": true, "LockUntilEnabled": true}}])");
  auto button = Get<ClickButton>("Ok");
  int clicks = 0;
  AddTo(Game, button->Clicked().Subscribe([&] { ++clicks; }));
  // Called directly, so time and distance play no part and only the lock can stop the second
  // click.
  button->Click();
  button->Click();
  EXPECT_EQ(clicks, 1);
  button->SetEnabled(false);
  // Enabling runs OnEnable, which opens the lock.
  button->SetEnabled(true);
  button->Click();
  EXPECT_EQ(clicks, 2);
}

TEST_F(LegacyViews, AFlickTellsItsAngleBeforeItsDirection) {
  Make(R"([{"name": "Card", "RectTransform": {"Size": [300, 300]}, "Image": {},
            "core.UiSwipe": {"MinDelta": 5}, "core.UiDrag": {"Horizontal": true}}])");
  std::string heard;
  auto swipe = Get<UiSwipe>("Card");
  AddTo(Game, swipe->SwipedAngle().Subscribe([&](float angle) { heard += fmt::format("{} ", angle); }));
  AddTo(Game, swipe->SwipedDirection().Subscribe([&](SwipeDirection direction) { heard += NameOf(direction); }));
  AddTo(Game,
        Get<UiDrag>("Card")->Dragged().Subscribe([&](DragState state) { heard += fmt::format("{} ", NameOf(state)); }));

  Game.Press({180, 400});
  Game.Move({200, 400});
  Game.Release();
  // The direction is added without a space, hence "RightEnded". The swipe is told before the drag
  // reports its end.
  EXPECT_EQ(heard, "Started Dragging 90 RightEnded ");
  // The finger went 20 to the right, and 20 - 8 = 12.
  EXPECT_EQ(Get<RectTransform>("Card")->AnchoredPosition(), Vec2(12, 0)) << "the first 8 points made it a drag";
}

TEST_F(LegacyViews, AnAssetThatWentElsewhereStaysAlive) {
  // The constructor of ViewWithAsset is protected, so the test needs a class of its own.
  struct HouseView : ViewWithAsset {};
  Make(R"([{"name": "House", "children": [{"name": "Own"}]}, {"name": "Lent"}])");
  auto view = Screen->GetTransform().Find("House")->Owner().AddComponent<HouseView>();
  auto own = Get<Transform>("House/Own"), lent = Get<Transform>("Lent");
  // The first asset lies directly below the house and is destroyed; the second has another parent
  // and is merely let go.
  for (auto& asset : {own, lent}) {
    view->Asset = &asset->Owner();
    view->UnbindAsset();
    EXPECT_FALSE(view->Asset);
  }
  // With no asset bound this has to do nothing.
  view->UnbindAsset();
  Game.Frame();
  EXPECT_FALSE(own);
  EXPECT_TRUE(lent);
}

TEST_F(LegacyViews, TextsBendAlongTheirCurve) {
  Make(R"([{"name": "Title", "RectTransform": {"Size": [300, 50]}, "Text": {"Text": "нон"},
            "core.CurvedText": {"VertexCurve": [[0, 0], [0.5, 2, 0, 0], [1, 0]], "CurveScale": 1.5}}])");
  auto text = Get<Text>("Title");
  auto curve = Get<CurvedText>("Title");
  // Gives the height of the middle of a letter's foot, and how far its right end is above its left
  // one.
  auto foot = [&](int letter) {
    auto& corners = text->Characters()[letter].Corners;
    return std::pair((corners[0].y + corners[3].y) / 2, corners[3].y - corners[0].y);
  };
  float baseline = text->Characters()[1].Baseline;
  auto expectBent = [&](float height) {
    Game.Frame();
    EXPECT_NEAR(foot(1).first, baseline + height, 0.2);
    EXPECT_NEAR(foot(1).second, 0, 0.01);
    EXPECT_GT(foot(0).second, 1) << "the curve rises here";
    EXPECT_LT(foot(2).second, -1);
  };
  // The outer letters are the same, so the middle one stands at the top of the curve: 2 * 1.5 * 10
  // = 30.
  expectBent(30);
  curve->CurveScale = 1;
  // Now 2 * 1 * 10 = 20. Bending the already bent text again would give 50.
  expectBent(20);
  // A new color must neither flatten the text nor bend it a second time.
  text->SetColor({1, 0, 0, 1});
  expectBent(20);
}

TEST_F(LegacyViews, FittersGiveTextsTheirRoom) {
  Make(R"([{"name": "Bubble", "RectTransform": {},
            "core.DialogueTextFitter":
              {"Text1": "Name", "Text2": "Words", "FlexibleRect": ".", "Padding": [10, 5]}},
           {"name": "Pill", "RectTransform": {"Size": [10, 30]},
            "core.HorizontalTextFitter": {"Text": "Name", "Rect": ".", "Margin": 12}},
           {"name": "Name", "RectTransform": {"Size": [300, 50]}, "Text": {"Text": "Лось"}},
           {"name": "Words", "RectTransform": {"Size": [300, 50]}, "Text": {"Text": "а<br>б"}}])");
  Vec2 name = Get<Text>("Name")->Bounds().Size, words = Get<Text>("Words")->Bounds().Size;
  Get<DialogueTextFitter>("Bubble")->Fit();
  // The name is the wider text and the two lines are the taller one, so each side comes from
  // another text. The padding counts twice: 2 * 10 and 2 * 5.
  EXPECT_EQ(Get<RectTransform>("Bubble")->Size(), Vec2(name.x + 20, words.y + 10));
  // The margin counts once, and the height of 30 is left alone.
  EXPECT_EQ(Get<RectTransform>("Pill")->Size(), Vec2(name.x + 12, 30));
}

TEST_F(LegacyViews, ListsScrollToWhatIsInThem) {
  Make(R"([{"name": "List", "RectTransform": {"Size": [100, 100]}, "ScrollRect": {"Content": "Content"},
            "core.ScrollRectPosition": {"ScrollRect": ".", "Content": "Content"},
            "children": [{"name": "Content", "RectTransform": {"Size": [100, 500]}, "children": [
              {"name": "Top", "RectTransform": {"Position": [0, 240]}},
              {"name": "Middle", "RectTransform": {"Position": [0, 100]}}]}]}])");
  auto list = Get<ScrollRect>("List");
  // The content reaches from -250 to 250. The top thing is at 490 from below, and (490 - 50) / 400
  // = 1.1 is clamped to 1; the middle one is at 350, which gives 0.75.
  for (auto [index, expected] : {std::pair(0, 1.0f), {1, 0.75f}}) {
    Get<ScrollRectPosition>("List")->SetPosition(index);
    EXPECT_NEAR(list->NormalizedPosition(AxisY), expected, 0.001);
  }
}

TEST_F(LegacyViews, AnEmitterStartsAndStopsItsEffects) {
  // The null entry checks that empty places in the list are passed over.
  Make(R"([{"name": "Fx", "RectTransform": {}, "core.UIFxEmitter": {"ParticleSystems": ["Sparks", null]},
            "children": [{"name": "Sparks", "RectTransform": {}, "CanvasParticles": {"Style": {"Rate": 60}}}]}])");
  // Each particle is drawn with four vertices.
  auto count = [&] { return Get<CanvasParticles>("Fx/Sparks")->Mesh().Vertices.size() / 4; };
  Get<UIFxEmitter>("Fx")->EmitFx();
  Game.Run(0.5f);
  // 60 a second for half a second makes 30.
  EXPECT_NEAR(count(), 30, 1);
  Get<UIFxEmitter>("Fx")->ResetFx();
  Game.Run(0.2f);
  // Further emission would have made about 42 by now, and removing the particles would have left
  // 0.
  EXPECT_NEAR(count(), 30, 1);
}

TEST_F(LegacyViews, TheInterfaceAndTheSceneShareNoLayer) {
  EXPECT_EQ(LayersConstants::Ui().Bits, 1u << The<Layers>().Find("UI"));
  // The exclusive or gives all bits only if each layer is in exactly one of the two masks.
  EXPECT_EQ(LayersConstants::Ui().Bits ^ LayersConstants::Scene().Bits, LayersConstants::Everything().Bits);
}

}  // namespace core
