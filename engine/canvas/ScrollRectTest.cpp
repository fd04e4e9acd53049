/*
 * Plays fingers, wheel and frames against a real scroll rect and reads the result mostly from the
 * content's place. The fixture builds a screen, a window and a content that hangs from the
 * window's top, so Top() runs from 0 at the start of the list to 500 at its end. The tests drive
 * it through the game's input or its own methods, and let frames pass where it needs them to act.
 */
#include "engine/canvas/ScrollRect.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// A list of 1,000 points in a window of 500, scrolled to its top.
struct ScrollRectTest : testing::Test {
  ScrollRectTest() {
    Screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(Screen);
    auto& window = Make(*Screen, {200, 500});
    window.Owner().AddComponent<Image>();
    List = window.Owner().AddComponent<ScrollRect>();
    auto& content = Make(window.Owner(), {200, 1000});
    // Pivot and anchors both lie at the top middle, so the anchored position is 0 there and grows
    // as the content moves up.
    content.SetPivot({0.5, 1});
    content.SetAnchors({0.5, 1});
    content.SetAnchoredPosition({0, 0});
    List->Content = &content;
    Game.Frame();
  }

  RectTransform& Make(SceneObject& parent, Vec2 size) {
    auto object = New<SceneObject>("rect", New<RectTransform>());
    auto& rect = RectOf(*object);
    rect.SetParent(&parent.GetTransform(), Transform::Keep::LocalPlace);
    rect.SetSize(size);
    return rect;
  }

  float Top() const { return List->Content->AnchoredPosition().y; }

  // Moves a finger that is on the middle of the screen; the first movement also takes hold.
  void Pull(std::initializer_list<float> heights) {
    // Heights are counted from the middle and not from the last one, so {10, 20} moves the finger
    // by 20 in all.
    for (float height : heights) Game.Move(Middle + Vec2(0, height));
  }

  TestGame Game;
  Vec2 Middle{187, 406};
  Ref<SceneObject> Screen = New<SceneObject>("Screen", New<RectTransform>());
  Ref<ScrollRect> List;
};

}  // namespace

TEST_F(ScrollRectTest, TheContentFollowsTheFingerAndResistsBeyondItsEnds) {
  Game.Press(Middle);
  // Eight points go into making it a drag: 38 - 8 = 30.
  Pull({38});
  EXPECT_NEAR(Top(), 30, 1e-3) << "all of the way, but for the few points that make it a drag";

  // The finger asks for -92 - 8 = -100, of which the content gives a little under half.
  Pull({-92});
  EXPECT_NEAR(Top(), -49.55, 0.01) << "a hundred points beyond the end";

  Game.Release();
  Game.Press(Middle);
  float caught = Top();
  EXPECT_LT(caught, -10);
  // Exactly the eight points that begin a drag, so nothing is left to move the content.
  Pull({8});
  EXPECT_NEAR(Top(), caught, 1e-3) << "stays where a finger catches it on its way back";

  Game.Release();
  Game.Run(1);
  EXPECT_NEAR(Top(), 0, 0.05);
}

TEST_F(ScrollRectTest, GoesOnWithTheFingerThatIsLeft) {
  Vec2 other = Middle + Vec2(50, 100);
  Game.Press(Middle, 0);
  Game.Move(Middle + Vec2(0, 28), 0);
  EXPECT_NEAR(Top(), 20, 1e-3);

  Game.Press(other, 1);
  // Adds its own 18 - 8 = 10 to the 20 that the first finger has reached.
  Game.Move(other + Vec2(0, 18), 1);
  EXPECT_NEAR(Top(), 30, 1e-3) << "the last one leads";
  Game.Move(Middle + Vec2(0, 100), 0);
  EXPECT_NEAR(Top(), 30, 1e-3);

  Game.Release(1);
  EXPECT_TRUE(List->IsDragging());
  // The first finger is at 100 by now and takes over from there, so only the 5 points to 105
  // count: 30 + 5 = 35.
  Game.Move(Middle + Vec2(0, 105), 0);
  EXPECT_NEAR(Top(), 35, 1e-3);
  Game.Release(0);
  EXPECT_FALSE(List->IsDragging());
}

TEST_F(ScrollRectTest, WhatIsLetGoFliesOnAndSlowsDown) {
  Game.Press(Middle);
  Pull({10, 20, 30, 40, 50, 60, 70, 80, 90, 100});
  Game.Release();
  float speed = List->Velocity.y, start = Top();
  EXPECT_GT(speed, 300);

  // Flying must go on while the game's time stands still.
  The<Clock>().SetTimeScale(0);
  Game.Run(0.5);
  // Half a second leaves 0.135^0.5, or about 0.37, of the speed.
  EXPECT_NEAR(List->Velocity.y, speed * std::pow(0.135, 0.5), speed * 0.01);
  EXPECT_GT(Top(), start + 50);

  int clicks = 0;
  List->Content->Owner().AddComponent<Image>();
  AddTo(Game, List->Content->Owner().AddComponent<Button>()->Clicked().Subscribe([&] { ++clicks; }));
  Game.Tap(Middle);
  EXPECT_EQ(List->Velocity.y, 0) << "a finger stops it";
  EXPECT_EQ(clicks, 0) << "and does nothing else";
  Game.Tap(Middle);
  EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollRectTest, ClampedContentNeverLeavesItsEnds) {
  List->Movement = ScrollMovement::Clamped;
  Game.Press(Middle);
  Pull({-20, -100});
  EXPECT_EQ(Top(), 0);

  Pull({100});
  Game.Release();
  // Far faster than the few hundred points left to go; the content must stop at 1,000 - 500 = 500.
  List->Velocity.y = 100'000;
  Game.Run(1);
  EXPECT_NEAR(Top(), 500, 0.01);
}

TEST_F(ScrollRectTest, TellsAndTakesItsPositionAsAFraction) {
  std::vector<float> told;
  AddTo(Game, List->ValueChanged().Subscribe([&](Vec2 position) { told.push_back(position.y); }));
  EXPECT_EQ(List->NormalizedPosition(), Vec2(0, 1));

  // Fractions count from the bottom: (1 - 0.25) * 500 = 375 points from the top.
  List->SetNormalizedPosition(0.25, AxisY);
  EXPECT_NEAR(Top(), 375, 1e-3);
  Game.Frame();
  // A second frame without movement must add nothing to what was told.
  Game.Frame();
  EXPECT_EQ(told, std::vector<float>{0.25f});
  for (bool isEnabled : {false, true}) List->SetEnabled(isEnabled);
  Game.Frame();
  EXPECT_EQ(told.size(), 1) << "coming back is no change";

  List->Velocity.y = 100;
  List->SetNormalizedPosition(0.25001f, AxisY);
  EXPECT_EQ(List->Velocity.y, 100) << "so small a step is none";

  List->Content->SetSize(AxisY, 300);
  List->Content->SetAnchoredPosition({0, 0});
  EXPECT_EQ(List->NormalizedPosition(AxisY), 0) << "all of it fits";
}

TEST_F(ScrollRectTest, TheWheelScrollsTheOnlyWayThereIs) {
  List->Horizontal = false;
  Game.Move(Middle);
  auto turn = [&](Vec2 notches) {
    float before = Top();
    The<Input>().Turn(notches);
    Game.Frame();
    return Top() - before;
  };
  EXPECT_GT(turn({0, -1}), 0);
  EXPECT_GT(turn({2, -1}), 50) << "a sideways tilt counts when it is the greater one";

  List->Horizontal = true;
  List->Vertical = false;
  List->Content->SetSize({400, 500});
  float before = List->Content->AnchoredPosition().x;
  turn({0, -1});
  EXPECT_LT(List->Content->AnchoredPosition().x, before) << "on towards the right end";
}

TEST_F(ScrollRectTest, TheWindowMakesRoomForABarThatIsNeeded) {
  auto& window = List->Owner();
  List->Viewport = &Make(window, {1, 1});
  List->Viewport->SetPivot({0, 1});
  List->Content->SetParent(List->Viewport.Get());
  auto bar = Make(window, {20, 500}).Owner().AddComponent<Scrollbar>();
  bar->Handle = &Make(bar->Owner(), {0, 0});
  List->SetBar(AxisY, {.Self = bar, .Visibility = ScrollbarVisibility::AutoHideAndExpandViewport, .Spacing = 5});
  Game.Frame();
  Game.Frame();
  // 200 less the bar's 20 and the spacing of 5.
  EXPECT_EQ(List->Viewport->Size(), Vec2(175, 500));
  EXPECT_TRUE(bar->Owner().IsActive());
  EXPECT_FLOAT_EQ(bar->Size(), 0.5);

  bar->SetValue(0.5);
  EXPECT_NEAR(List->NormalizedPosition(AxisY), 0.5, 1e-4);

  // 400 points fit into 500, so the bar goes and gives its room back.
  List->Content->SetSize(AxisY, 400);
  Game.Frame();
  EXPECT_EQ(List->Viewport->Size(), Vec2(200, 500));
  EXPECT_FALSE(bar->Owner().IsActive());
}

}  // namespace engine
