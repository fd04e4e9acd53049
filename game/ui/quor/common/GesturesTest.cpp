/*
 * Plays finger strokes on a card and checks what its button, drag or swipe component tells. The
 * fixtures build on one another: the base puts the card into a scene and offers Press and Stroke,
 * while the drag and swipe fixtures add their component and collect its events in Told. Press
 * comes before Stroke, which moves finger 0 and runs one frame for each step, so that speed is the
 * step divided by the seconds of a frame. Tests then compare Told, and for drags also the card's
 * place.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::quor {

namespace {

// A card in the middle of the screen on which a player puts a finger.
struct GesturesTest : testing::Test {
  GesturesTest() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    Card->AddComponent<Image>();
    Card->GetTransform().SetParent(&screen->GetTransform(), Transform::Keep::LocalPlace);
    RectOf(*Card).SetSize({200, 200});
    The<World>().ActiveScene().Add(screen);
    Game.Frame();
  }

  // Draws a finger over the card in even steps, each of which takes that many seconds.
  void Stroke(Vec2 step, int steps, float seconds = 1.0f / 60) {
    // The finger moves before the frame runs, so each frame sees exactly one step: {0, -12} at
    // 1/60 s is a finger going down at 720 a second.
    for (int i = 0; i < steps; ++i) {
      _finger += step;
      The<Input>().Move(0, _finger);
      Game.Frame(seconds);
    }
  }

  // Puts _finger back to Middle, because Stroke goes on from wherever the last one ended. Middle
  // is read at the press, so a test may change it beforehand.
  void Press() { Game.Press(_finger = Middle); }

  // Declared before Card, so the game is there before the card is made and outlives it.
  TestGame Game;
  Vec2 Middle{187, 406};
  Ref<SceneObject> Card = New<SceneObject>("Card", New<RectTransform>());

 private:
  Vec2 _finger = Middle;
};

struct UiDragTest : GesturesTest {
  UiDragTest() {
    Drag->Vertical = true;
    AddTo(Game, Drag->Dragged().Subscribe([this](auto event) {
      // Dragging is left out, so that Told holds the same few states however many frames a drag
      // lasts.
      if (event.State != DragState::Dragging) Told.push_back(event.State);
    }));
  }

  // Moves the finger sideways until it counts as a drag, so that it loses nothing of its way up or down.
  void Hold() {
    Press();
    // The drag is vertical, so these 16 to the side leave the card at 0 and a later stroke of 20
    // up counts in full.
    Stroke({16, 0}, 1);
  }

  Vec2 Place() { return RectOf(*Card).AnchoredPosition(); }

  // The base class is built first, so Card is already in the scene when it gets this component.
  Ref<UiDrag> Drag = Card->AddComponent<UiDrag>();
  std::vector<DragState> Told;
};

struct UiSwipeTest : GesturesTest {
  UiSwipeTest() {
    Swipe->MinDelta = 8;
    AddTo(Game, Swipe->Swiped().Subscribe([this](auto event) { Told.push_back(event.Direction); }));
  }

  std::vector<SwipeDirection> Flick(Vec2 step, int steps, float seconds = 1.0f / 60) {
    Press();
    Stroke(step, steps, seconds);
    Game.Release();
    // Hands over what was told and empties Told, so that several flicks in one test are judged one
    // by one.
    return std::exchange(Told, {});
  }

  Ref<UiSwipe> Swipe = Card->AddComponent<UiSwipe>();
  std::vector<SwipeDirection> Told;
};

using Directions = std::vector<SwipeDirection>;
using States = std::vector<DragState>;

}  // namespace

TEST_F(GesturesTest, AButtonTellsClicksWhileItMay) {
  auto button = Card->AddComponent<UiButton>();
  int clicks = 0;
  AddTo(Game, button->Clicked().Subscribe([&] { ++clicks; }));

  Game.Tap(Middle);
  // The tap in between must be lost, not kept for later: the count stays 1 and goes to 2 only with
  // the third tap.
  button->SetInteractable(false);
  Game.Tap(Middle);
  EXPECT_EQ(clicks, 1);

  button->SetInteractable(true);
  Game.Tap(Middle);
  EXPECT_EQ(clicks, 2);
}

TEST_F(UiDragTest, TheCardFollowsTheFingerOnItsAxisHoweverUnevenTheFrames) {
  Hold();
  // Four steps of 25 make 100 upwards, whatever the length of each frame. The 20 to the left are
  // dropped, as the drag is vertical.
  for (float seconds : {0.008f, 0.1f, 0.016f, 0.05f}) Stroke({-5, 25}, 1, seconds);
  EXPECT_EQ(Place(), Vec2(0, 100));

  Game.Release();
  EXPECT_EQ(Told, (States{DragState::Started, DragState::Ended}));
}

TEST_F(UiDragTest, TheCardStaysUnderTheFingerAlsoOnASlimPhone) {
  The<Screen>().SetSize({750, 1750});
  Game.Frame();
  // The new middle of the screen, from which Hold presses. The 40 that the finger then goes on
  // this screen are 20 on the canvas.
  Middle = {375, 875};
  Hold();
  Stroke({0, 40}, 1);
  EXPECT_EQ(Place(), Vec2(0, 20));
}

TEST_F(UiDragTest, ASecondFingerStopsItAndTheFirstOneEndsIt) {
  // Finger 1 is down before finger 0 arrives, so the stroke of finger 0 never becomes a drag.
  Game.Press(Middle + Vec2(50, 0), 1);
  Hold();
  Stroke({0, 20}, 2);
  Game.Release(0);
  Game.Release(1);
  EXPECT_EQ(Told, States()) << "two fingers don't begin";

  Hold();
  Stroke({0, 20}, 1);
  // The fingers land in the middle of a running drag. Of the two strokes of 20 only the one before
  // them moves the card, hence 20 and not 40.
  for (int finger : {1, 2}) Game.Press(Middle, finger);
  Stroke({0, 20}, 1);
  EXPECT_EQ(Place(), Vec2(0, 20));

  Game.Release(0);
  EXPECT_EQ(Told, (States{DragState::Started, DragState::Ended})) << "whatever the others still do";
}

TEST_F(UiDragTest, WhatMayNoLongerBeDraggedStandsStillAndEndsInSilence) {
  Hold();
  Stroke({0, 20}, 1);
  // Switched off during the drag: the next 20 don't move the card, and lifting the finger tells no
  // Ended.
  Drag->SetInteractable(false);
  Stroke({0, 20}, 1);
  Game.Release();
  EXPECT_EQ(Place(), Vec2(0, 20));
  EXPECT_EQ(Told, States{DragState::Started});

  Drag->SetInteractable(true);
  Hold();
  Stroke({0, 20}, 1);
  // The card is hidden while held and the finger is lifted meanwhile. A drag still remembered from
  // then would keep the next Hold from telling Started.
  Card->SetActive(false);
  Game.Release();
  Card->SetActive(true);
  Told.clear();
  Hold();
  Stroke({0, 20}, 1);
  EXPECT_EQ(Told, States{DragState::Started}) << "it had been taken away under the finger";
}

TEST_F(UiSwipeTest, AFlickCountsAndNotTheWay) {
  // 36 in three frames, at 720 a second, is a flick; 75 in fifteen frames, at 300 a second, is
  // none, though it goes twice as far.
  EXPECT_EQ(Flick({0, -12}, 3), Directions{SwipeDirection::Down});
  EXPECT_EQ(Flick({0, -5}, 15), Directions()) << "far, but slow";

  Press();
  Stroke({0, -30}, 2);
  // Two fast steps of 30, then 0.2 s without movement before the finger is lifted: the early speed
  // must not count any more.
  Game.Run(0.2f);
  Game.Release();
  EXPECT_EQ(Told, Directions()) << "it came to rest before it was lifted";
}

TEST_F(UiSwipeTest, AFingerSlowsDownOrTurnsBackALittleAsItIsLifted) {
  // After three steps of 20 down, the last one goes only 3 further down or 2 back up. Judged by
  // that step alone, neither would be a flick down.
  for (float last : {-3, 2}) {
    Press();
    Stroke({0, -20}, 3);
    Stroke({0, last}, 1);
    Game.Release();
    EXPECT_EQ(std::exchange(Told, {}), Directions{SwipeDirection::Down}) << last;
  }
}

TEST_F(UiSwipeTest, AThumbThatSlipsAsItLeavesAButtonIsNoFlick) {
  // Both slips have the same speed: 19 in 1/30 s and 14.25 in 3/120 s are each 570 a second, one
  // seen in a single frame and the other spread over three.
  EXPECT_EQ(Flick({0, -19}, 1, 1.0f / 30), Directions());
  EXPECT_EQ(Flick({0, -4.75f}, 3, 1.0f / 120), Directions());
}

TEST_F(UiSwipeTest, TheSameSpeedIsTheSameFlickAtAnyFrameRate) {
  for (float seconds : {0.008f, 1.0f / 60, 0.05f, 0.1f}) {
    // At 900 a second a step is 7.2 in a frame of 0.008 s and 90 in one of 0.1 s. At 300 a second
    // the long frames still make 90 in all, which must not pass for a flick.
    EXPECT_EQ(Flick({900 * seconds, 0}, 3, seconds), Directions{SwipeDirection::Right}) << seconds;
    EXPECT_EQ(Flick({300 * seconds, 0}, 3, seconds), Directions()) << seconds;
  }
}

TEST(UiSwipe, DirectionsAreQuartersOfTheCircle) {
  // A border belongs to the quarter that begins there: -45 is Up, 45 Right, 135 Down and -135
  // Left. Both 180 and -180 point down, and an angle that is not a number has no direction.
  for (auto [angle, direction] : std::initializer_list<std::pair<float, SwipeDirection>>{
           {0, SwipeDirection::Up},
           {-45, SwipeDirection::Up},
           {45, SwipeDirection::Right},
           {90, SwipeDirection::Right},
           {135, SwipeDirection::Down},
           {180, SwipeDirection::Down},
           {-180, SwipeDirection::Down},
           {-90, SwipeDirection::Left},
           {-135, SwipeDirection::Left},
           {std::nanf(""), SwipeDirection::Unknown},
       }) {
    EXPECT_EQ(UiSwipe::GetSwipeDirection(angle), direction) << angle;
  }
}

TEST_F(UiDragTest, ASecondBeginIsIgnored) {
  Hold();
  PointerEvent again{.Position = Middle};
  again.PointerId = 0;
  // The same finger begins again while its drag is running. A second Started in Told would show
  // that the drag had been set up anew.
  Drag->OnBeginDrag(again);
  Game.Release();
  EXPECT_EQ(Told, (States{DragState::Started, DragState::Ended}));
}

}  // namespace ui::quor
