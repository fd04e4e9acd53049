/*
 * Tests the common elements: clicks and series of clicks, being enabled, the order of siblings, a
 * hint that follows a point of the scene, and the limits of a gradient. Most tests share a screen
 * with one button, which also carries a counter that wants three clicks. They tap it or move
 * things, let frames or seconds pass where the result depends on them, and look at what was told
 * or where it is.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/zorvik/common/Gradient.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/common/UIButtonCounter.h"
#include "game/ui/zorvik/common/UISceneConstraint.h"

namespace ui::zorvik {

namespace {

// A screen with a button in its middle.
struct ElementsTest : testing::Test {
  ElementsTest() {
    Screen = ObjectReader("screen.json").ReadOne(ParseJson(R"({
      "name": "Screen", "RectTransform": {}, "Canvas": {}, "children": [{
        "name": "Button", "RectTransform": {"Size": [200, 60]}, "Image": {}, "ui.zorvik.UIButton": {},
        "ui.zorvik.UIButtonCounter": {"Button": ".", "Count": 3}
      }]
    })"));
    The<World>().ActiveScene().Add(Screen);
    Button = Screen->GetTransform().Child(0).Owner().GetComponent<UIButton>();
    Game.Frame();
  }

  TestGame Game;
  // Where the taps go. The button reaches 100 to each side of it and 30 up and down.
  Vec2 Middle{187, 406};
  Ref<SceneObject> Screen;
  Ref<UIButton> Button;
};

}  // namespace

TEST_F(ElementsTest, AButtonTellsClicksWhileItMay) {
  int clicks = 0;
  AddTo(Game, Button->Clicked().Subscribe([&] { ++clicks; }));
  // Clicks in both ways, by a tap and by a direct call, and begins the count anew. A result of 2
  // means that both got through.
  auto clickBoth = [&] {
    Game.Tap(Middle);
    Button->Click();
    return std::exchange(clicks, 0);
  };
  EXPECT_EQ(clickBoth(), 2);
  Button->SetInteractable(false);
  EXPECT_EQ(clickBoth(), 0);
  Button->SetInteractable(true);
  EXPECT_EQ(clickBoth(), 2);

  // Both fingers are down before either is lifted. The second is 40 to the right, still on the
  // button.
  for (int finger : {0, 1}) Game.Press(Middle + Vec2(finger * 40, 0), finger);
  for (int finger : {0, 1}) Game.Release(finger);
  EXPECT_EQ(clicks, 2) << "each finger clicks";
}

TEST_F(ElementsTest, AnElementIsThereOnlyWithEverythingAboveIt) {
  Button->Disable();
  EXPECT_FALSE(Button->IsEnabled());
  Button->Enable();
  EXPECT_TRUE(Button->IsEnabled());
  // The button's own object stays switched on here; it is the one above that makes the difference.
  Screen->SetActive(false);
  EXPECT_FALSE(Button->IsEnabled());
}

TEST_F(ElementsTest, CountsOnlyQuickClicks) {
  int series = 0;
  auto counter = Button->Owner().GetComponent<UIButtonCounter>();
  AddTo(Game, counter->Clicked().Subscribe([&] { ++series; }));
  // Waits before each tap, so the first pause follows the last tap of the call before.
  auto tap = [&](std::initializer_list<float> pauses) {
    for (float pause : pauses) {
      Game.Run(pause);
      Game.Tap(Middle);
    }
    return std::exchange(series, 0);
  };
  EXPECT_EQ(tap({0.5f, 0.5f, 0.5f}), 1);
  EXPECT_EQ(tap({0.5f, 0.5f}), 0) << "a new series";
  // A pause of 1.1 exceeds the default interval of 1, so these are clicks 1 and 2, and the single
  // tap below is the third.
  EXPECT_EQ(tap({1.1f, 0.5f}), 0) << "the late click is the first one again";
  EXPECT_EQ(tap({0.5f}), 1);

  // Two clicks count, and the third comes while the counter isn't subscribed. The fourth completes
  // the series, as only about 0.2 seconds have gone by since the last one that counted.
  tap({0.5f, 0.5f});
  counter->SetEnabled(false);
  tap({0.1f});
  counter->SetEnabled(true);
  EXPECT_EQ(tap({0.1f}), 1) << "it remembers, but what came meanwhile doesn't count";
}

TEST(UIElement, ChangesPlacesWithWhatCoversIt) {
  TestGame game;
  // Builds A to D anew, lets `move` act on B, and spells the children from back to front.
  auto orderAfter = [](auto move) {
    auto parent = New<SceneObject>("parent", New<RectTransform>());
    std::map<char, Ref<UIElement>> all;
    for (char name : {'A', 'B', 'C', 'D'}) {
      auto object = New<SceneObject>(std::string(1, name), New<RectTransform>());
      all[name] = object->AddComponent<UIElement>();
      object->GetTransform().SetParent(&parent->GetTransform());
    }
    move(*all['B'], [&](char name) { return &all[name]->GetTransform(); });
    std::string order;
    for (int i = 0; i < 4; ++i) order += parent->GetTransform().Child(i).Owner().Name();
    return order;
  };
  EXPECT_EQ(orderAfter([](auto& b, auto) { b.SendToFront(); }), "ACDB");
  EXPECT_EQ(orderAfter([](auto& b, auto) { b.SendToBack(); }), "BACD");
  // It is D that moves, to just behind B. Where the other is behind already, as A is below,
  // nothing changes.
  EXPECT_EQ(orderAfter([](auto& b, auto other) { b.SendToFront(other('D')); }), "ADBC");
  EXPECT_EQ(orderAfter([](auto& b, auto other) { b.SendToFront(other('A')); }), "ABCD");
  EXPECT_EQ(orderAfter([](auto& b, auto other) { b.SendToBack(other('A')); }), "BACD");
  EXPECT_EQ(orderAfter([](auto& b, auto other) { b.SendToBack(other('D')); }), "ABCD");
}

TEST_F(ElementsTest, AHintStaysOverAPointOfTheTown) {
  auto hint = Button->Owner().AddComponent<UISceneConstraint>();
  // The hint is placed in `OnLateUpdate`, so a frame has to pass first.
  auto settle = [&] {
    Game.Frame();
    return glm::round(RectOf(*hint).AnchoredPosition());
  };
  EXPECT_EQ(settle(), Vec2(0, 0)) << "nobody looks";

  auto eye = New<SceneObject>("Eye"), house = New<SceneObject>("House");
  for (auto& thing : {eye, house}) The<World>().ActiveScene().Add(thing);
  eye->SetTag("MainCamera");
  eye->AddComponent<Camera>()->FieldOfView = 90;
  // With 90 degrees at a distance of 100, the view reaches 100 units up, which are 406 on the
  // canvas, or 4.06 for each unit. So 50 units down are -203.
  eye->GetTransform().SetPosition({0, 0, -100});

  hint->SetTarget({0, 100, 0});
  EXPECT_EQ(settle(), Vec2(0, 406)) << "the upper edge";
  house->GetTransform().SetPosition({0, -50, 0});
  hint->SetTarget(&house->GetTransform());
  EXPECT_EQ(settle(), Vec2(0, -203));
  hint->SelfPosition = {20, 50, 0};
  // 20 units to the right are 81.2, rounded to 81, and the 50 up make good the house's 50 down.
  EXPECT_EQ(settle(), Vec2(81, 0));
  hint->SetTarget({0, 0, 0});
  EXPECT_EQ(settle(), Vec2(81, 203)) << "it has let go of the house";
}

TEST(Gradient, HasTwoToFourColors) {
  TestGame game;
  // What the file says, and what `OnFieldsSet` leaves of it: 7 is cut to 4, and -5 raised to 2.
  for (auto [set, kept] : {std::pair(7, 4), {3, 3}, {1, 2}, {0, 2}, {-5, 2}}) {
    auto object = ObjectReader("gradient.json")
                      .ReadOne(ParseJson(fmt::format(R"({{"ui.zorvik.Gradient": {{"ColorCount": {}}}}})", set)));
    EXPECT_EQ(object->GetComponent<Gradient>()->ColorCount(), kept) << set;
  }
}

}  // namespace ui::zorvik
