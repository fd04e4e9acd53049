/*
 * Plays whole gestures on a popup, frame by frame, and checks how high the sheet stands and which
 * reasons it gave for closing. SheetTest sets up the screen, the view and the popup, and its two
 * children choose the template, one of them with a list to scroll. The finger's place is kept
 * between calls, so Press() or Hold() comes before Move() and Drag(). Durations are fixed and the
 * main eases linear, so that the height at a given moment can be worked out.
 */
#include "game/ui/quor/popup/PopupEntity.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace ui::quor {

namespace {

using CloseReason = PopupEntity::CloseReason;
using Reasons = std::vector<CloseReason>;

// A sheet as designers use it, 400 points high on a screen that has a pixel for each point, and a player's finger.
struct SheetTest : testing::Test {
  explicit SheetTest(std::string_view templateKey) {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    View =
        Instantiate(The<Assets>().Load<SceneObject>(templateKey)->GetComponent<UiPopupView>(), &screen->GetTransform());
    // Set before the popup is made, because its constructor works out the positions.
    View->ContainerRect->SetSize(AxisY, Height);
    View->ShowDuration = View->HideDuration = 0.4f;
    View->SnapDuration = 0.2f;
    View->ShowEase = View->HideEase = View->SnapUpEase = {.Ease = Ease::Linear};
    Popup = New<PopupEntity>(View);
    // Subscribed after the constructor, whose Hide() therefore doesn't appear in Closed.
    AddTo(Game, Popup->Closed().Subscribe([this](CloseReason reason) { Closed.push_back(reason); }));
  }

  // How far the sheet is open, in points.
  float Open() const { return std::round(Height + View->ContainerRect->AnchoredPosition().y); }

  void Press(float height) { Game.Press(_finger = {187, height}); }
  void Move(Vec2 way, float seconds = 1.0f / 60) {
    // The frame's length sets the speed: the same way in a shorter frame is a faster finger.
    The<Input>().Move(0, _finger += way);
    Game.Frame(seconds);
  }
  // Moves the finger sideways until it counts as a drag, so that it loses nothing of its way up or down.
  void Hold(float height) {
    Press(height);
    Move({8, 0});
  }
  void Drag(float way) {
    // Ten frames of a sixtieth: a way of -100 is 10 points a frame, or 600 a second. Tests that
    // don't want a swipe call Rest() before they release.
    for (int i = 0; i < 10; ++i) Move({0, way / 10});
  }
  // So long that nothing is left of its speed.
  void Rest() { Game.Run(0.2f); }

  static constexpr float Height = 400;

  // Declared first, so that it is there before the view and the popup and goes after them.
  TestGame Game;
  Ref<UiPopupView> View;
  Ref<PopupEntity> Popup;
  Reasons Closed;

 private:
  Vec2 _finger{0, 0};
};

struct PopupEntityTest : SheetTest {
  PopupEntityTest() : SheetTest("ui/Sheet") {}
};

// A sheet with a page of 1,000 points to scroll.
struct PopupScrollerTest : SheetTest {
  PopupScrollerTest() : SheetTest("ui/ScrollSheet") {
    auto words = New<SceneObject>("Words", New<RectTransform>());
    RectOf(*words).SetSize({300, 1000});
    words->GetTransform().SetParent(View->ContentRect.Get(), Transform::Keep::LocalPlace);
    Popup->Show();
    // Lets a late update write the openness that the scroller reads.
    Game.Frame();
  }

  // Is 0 at the top, grows as the list scrolls on, and is negative when it is pulled beyond its
  // top.
  float Scrolled() { return std::round(View->ContentRect->AnchoredPosition().y); }
};

}  // namespace

TEST_F(PopupEntityTest, ASheetNeedsLessTimeForLessOfTheWay) {
  EXPECT_FALSE(Popup->IsEnabled());
  Popup->PlayShow();
  Game.Run(0.2f);
  EXPECT_TRUE(Popup->IsEnabled());
  EXPECT_EQ(Open(), 200);
  EXPECT_NEAR(Popup->NormalizedPosition()->Value(), 0.5f, 0.01f);
  EXPECT_NEAR(View->BackgroundButton->Owner().GetComponent<CanvasGroup>()->Alpha, 0.5f, 0.01f) << "it gets dark behind";

  // Half of the way is left, so hiding takes 0.2 seconds instead of 0.4: 100 points remain after
  // 0.1, and the rest is gone a little after 0.2.
  Popup->PlayHide();
  EXPECT_EQ(Closed, Reasons{CloseReason::MethodCall});
  Game.Run(0.1f);
  EXPECT_EQ(Open(), 100);
  Game.Run(0.11f);
  EXPECT_EQ(Open(), 0);
  EXPECT_FALSE(Popup->IsEnabled());
}

TEST_F(PopupEntityTest, EveryoneWhoWaitsIsCalledOnceInTheirOrder) {
  std::string called;
  auto note = [&](std::string name) { return [&, name] { called += name; }; };
  // The first callback sends the sheet down while the second still waits. That one is called all
  // the same, since the list was taken out before anyone was called.
  Popup->PlayShow([&] {
    called += "a";
    Popup->PlayHide(note("c"));
  });
  Game.Run(0.1f);
  Popup->PlayShow(note("b"));
  EXPECT_EQ(called, "");
  Game.Run(0.32f);
  EXPECT_EQ(called, "ab");

  // Joins the hiding that "a" began, so it comes after "c" and Closed isn't told again.
  Popup->PlayHide(note("d"));
  Game.Run(0.42f);
  EXPECT_EQ(called, "abcd");
  EXPECT_EQ(Closed, Reasons{CloseReason::MethodCall}) << "it was closing already";
}

TEST_F(PopupEntityTest, ANewWayEndsTheOldOne) {
  int shown = 0, hidden = 0;
  Popup->PlayShow([&] { ++shown; });
  Game.Run(0.2f);
  Popup->PlayHide([&] { ++hidden; });
  EXPECT_EQ(shown, 1) << "nobody waits for ever";
  Game.Run(0.1f);
  // Interrupts the hiding and calls its waiter, so hidden becomes 1 though the sheet never got
  // down.
  Popup->PlayShow([&] { ++shown; });
  Game.Run(1);
  EXPECT_EQ(Open(), Height);
  EXPECT_TRUE(Popup->IsEnabled());
  EXPECT_EQ(std::pair(shown, hidden), std::pair(2, 1));
}

TEST_F(PopupEntityTest, HidingAtOnceForgetsWhoWaited) {
  bool isShown = false;
  Popup->PlayShow([&] { isShown = true; });
  Game.Run(0.2f);
  Popup->Hide();
  EXPECT_EQ(Open(), 0);
  EXPECT_EQ(Closed, Reasons{CloseReason::MethodCall});
  // Long enough to show that no tween is left which would still move the sheet or call back.
  Game.Run(1);
  EXPECT_EQ(Open(), 0);
  EXPECT_FALSE(isShown);
}

TEST_F(PopupEntityTest, AnAnimationCanBeCompletedWithOrWithoutItsCallbacks) {
  int shown = 0;
  Popup->PlayShow([&] { ++shown; });
  Popup->CompleteAnimation(false);
  EXPECT_EQ(Open(), Height);
  EXPECT_EQ(shown, 0);

  // The first callback is still in the list, so completing this movement calls both and shown goes
  // from 0 to 2.
  Popup->PlayShow([&] { ++shown; });
  Popup->CompleteAnimation(true);
  EXPECT_EQ(shown, 2);
  Popup->CompleteAnimation(true);
  EXPECT_EQ(shown, 2);
}

TEST_F(PopupEntityTest, ATapBesideTheSheetClosesIt) {
  Popup->Show();
  // A height of 200 is on the sheet, which is 400 high; 700 is beside it, on the background.
  Game.Tap({187, 200});
  EXPECT_EQ(Closed, Reasons());
  Game.Tap({187, 700});
  EXPECT_EQ(Closed, Reasons{CloseReason::Button});

  // Show() tells no reason, so the single one from the first tap is still all there is.
  Popup->Show();
  Popup->SetInteractable(false);
  Game.Tap({187, 700});
  EXPECT_EQ(Closed.size(), 1);
}

TEST_F(PopupEntityTest, StandsAboveTheBarOfTheSystem) {
  The<Screen>().SetSafeArea({{0, 34 / Canvas::Height}, {1, 0.9f}});
  auto view = Instantiate(The<Assets>().Load<SceneObject>("ui/Sheet")->GetComponent<UiPopupView>(),
                          View->GetTransform().Parent());
  auto popup = New<PopupEntity>(view);
  // The closed place is a whole sheet below the edge, whatever the safe area is.
  EXPECT_EQ(view->ContainerRect->AnchoredPosition().y, -view->ContainerRect->Size().y);

  popup->Show();
  Game.Frame();
  EXPECT_NEAR(view->ContainerRect->AnchoredPosition().y, 34, 0.01f);

  // A phone that is turned has another bar there.
  The<Screen>().SetSafeArea({{0, 45 / Canvas::Height}, {1, 0.9f}});
  Game.Frame();
  Game.Frame();
  EXPECT_NEAR(view->ContainerRect->AnchoredPosition().y, 45, 0.01f);
  popup->PlayHide();
  Game.Run(1);
  // Changed while the sheet is disabled and the late update passes it by. PlayShow() has to follow
  // the screen itself before it takes its target.
  The<Screen>().SetSafeArea({{0, 34 / Canvas::Height}, {1, 0.9f}});
  popup->PlayShow();
  Game.Run(1);
  EXPECT_NEAR(view->ContainerRect->AnchoredPosition().y, 34, 0.01f);
}

TEST_F(PopupEntityTest, FollowsTheFingerAndSnapsToTheNearerEnd) {
  Popup->Show();
  Hold(350);
  Drag(-100);
  EXPECT_EQ(Open(), 300);
  // Only 100 of these 200 points can be used. The others aren't owed: the next 120 down bring the
  // sheet straight from 400 to 280.
  Drag(200);
  EXPECT_EQ(Open(), Height) << "no farther than open";
  Drag(-120);
  Rest();
  Game.Release();
  EXPECT_EQ(Open(), 280);
  // The sheet is 0.7 open, so the snap takes 0.7 of 0.2 seconds, which is 0.14. Half of that
  // brings it half of the missing 120 points.
  Game.Run(0.07f);
  EXPECT_EQ(Open(), 340) << "0.7 of the whole time brings it up";
  Game.Run(0.08f);
  EXPECT_EQ(Open(), Height);
  EXPECT_EQ(Closed, Reasons());

  Hold(350);
  // Leaves 240 of 400 points, or 0.6. As 0.7 went up and 0.6 goes down, the template's threshold
  // lies between them.
  Drag(-160);
  Rest();
  Game.Release();
  EXPECT_EQ(Closed, Reasons{CloseReason::Snap});
  EXPECT_TRUE(Popup->IsEnabled());
  Game.Run(0.2f);
  EXPECT_FALSE(Popup->IsEnabled());

  Popup->Show();
  Hold(350);
  // Leaves 2 points, or 0.005, which is under TweenThreshold, so it closes without a tween.
  Drag(-398);
  Rest();
  Game.Release();
  EXPECT_FALSE(Popup->IsEnabled()) << "nothing was left to go";
}

TEST_F(PopupEntityTest, AFlickClosesItAtAnyFrameRate) {
  for (float seconds : {0.008f, 1.0f / 60, 0.1f}) {
    Popup->Show();
    Press(350);
    // The speed is 800 points a second in each round, though a step is 6.4 points in the shortest
    // frame and 80 in the longest.
    for (int i = 0; i < 3; ++i) Move({0, -800 * seconds}, seconds);
    Game.Release();
    EXPECT_EQ(std::exchange(Closed, {}), Reasons{CloseReason::Swipe}) << seconds;
  }

  Popup->Show();
  Press(350);
  The<Input>().Move(0, {187, 250});
  The<Input>().Release(0);
  Game.Frame(0.1f);
  EXPECT_EQ(Closed, Reasons{CloseReason::Swipe}) << "all of it between two frames";
}

TEST_F(PopupEntityTest, ASidewaysSwipeLeavesItOpen) {
  std::vector<PopupEntity::SnappedDirection> snapped;
  AddTo(Game, Popup->Snapped().Subscribe([&](auto direction) { snapped.push_back(direction); }));
  Popup->Show();
  for (float way : {-20, 20}) {
    Press(350);
    // Four times as far sideways as down, so that the swipe counts as a sideways one.
    for (int i = 0; i < 4; ++i) Move({way, -5});
    Game.Release();
    Game.Run(0.3f);
    // Whatever the sheet came down with the finger, SnapLeft() and SnapRight() also take it up
    // again.
    EXPECT_EQ(Open(), Height);
  }
  EXPECT_EQ(snapped, (std::vector{PopupEntity::SnappedDirection::Left, PopupEntity::SnappedDirection::Right}));
  EXPECT_EQ(Closed, Reasons());
}

TEST_F(PopupEntityTest, AFingerCatchesAnOpeningSheetButNoneThatLeaves) {
  bool isShown = false;
  Popup->PlayShow([&] { isShown = true; });
  Game.Run(0.3f);
  // Caught on its way up: TakeHold() interrupts the showing, which calls its waiter before the
  // sheet has arrived.
  Hold(100);
  float caught = Open();
  EXPECT_LT(caught, Height);
  EXPECT_TRUE(isShown);
  Drag(-50);
  EXPECT_EQ(Open(), caught - 50);
  Rest();
  Game.Release();
  // Where that release led the sheet isn't the matter of the second half.
  Closed.clear();

  Popup->Show();
  Popup->PlayHide();
  // TakeHold() refuses while the hiding runs, so the finger's way up changes nothing.
  Hold(100);
  Drag(100);
  Game.Release();
  Game.Run(1);
  EXPECT_EQ(Open(), 0);
  EXPECT_EQ(Closed, Reasons{CloseReason::MethodCall});
}

TEST_F(PopupEntityTest, ASheetThatIsHiddenSlipsFromTheFinger) {
  Popup->Show();
  Hold(350);
  Drag(-100);
  // Disabling the sheet also switches off its position constraint, so the finger that is still
  // down has lost it when it is shown again.
  Popup->Hide();
  Popup->Show();
  Drag(-100);
  EXPECT_EQ(Open(), Height);

  Popup->Hide();
  Game.Release();
  View->ShowEase = {.Ease = Ease::OutBack};
  Popup->PlayShow();
  // The overshoot goes beyond the open place, where a dragged sheet would be held back.
  Game.Run(0.3f);
  EXPECT_GT(Open(), Height) << "it swings beyond its place as ever";
}

TEST_F(PopupScrollerTest, TheListHandsTheFingerOverAtItsTopAndTakesItBack) {
  Hold(200);
  Drag(-100);
  EXPECT_EQ(Open(), 300);
  EXPECT_EQ(Scrolled(), 0);

  for (float seconds : {0.1f, 0.008f}) {
    // Of 160 points up, the sheet takes the 100 that it lacks and the list the other 60. The way
    // back is shared in the same manner, so each round ends where it began.
    Move({0, 160}, seconds);
    EXPECT_EQ(Open(), Height);
    EXPECT_EQ(Scrolled(), 60);
    Move({0, -160}, seconds);
    EXPECT_EQ(Open(), 300) << "however far it went in one frame";
    EXPECT_EQ(Scrolled(), 0);
  }
  Rest();
  Game.Release();
  Game.Run(0.3f);
  EXPECT_EQ(Open(), Height);
}

TEST_F(PopupScrollerTest, AListThatIsFurtherDownScrollsAndTheSheetStays) {
  Hold(200);
  Drag(150);
  Rest();
  Game.Release();
  EXPECT_NEAR(Scrolled(), 150, 2);

  Hold(200);
  // This drag began with the list 150 points down, so it stays with the list, which is pulled
  // beyond its top while the sheet keeps still.
  Drag(-250);
  EXPECT_EQ(Open(), Height);
  EXPECT_LT(Scrolled(), 0);
  Game.Release();
  Game.Run(1);
  EXPECT_EQ(Open(), Height);
  EXPECT_EQ(Scrolled(), 0);
  EXPECT_EQ(Closed, Reasons()) << "however fast the list was flicked";
}

TEST_F(PopupScrollerTest, OneFlickInASlowFrameIsEnoughToCloseIt) {
  Press(200);
  // Press, 120 points of way and release all reach the scroller before a frame has passed.
  The<Input>().Move(0, {187, 80});
  The<Input>().Release(0);
  Game.Frame(0.1f);
  EXPECT_EQ(Closed, Reasons{CloseReason::Swipe});
}

TEST_F(PopupScrollerTest, ASecondFingerStopsItWithoutALeap) {
  Hold(200);
  Drag(-50);
  Game.Press({50, 100}, 1);
  // With two fingers down this way is skipped, so the sheet stays at 350. The next 50 points count
  // from there and not from the finger's whole way.
  Drag(-50);
  EXPECT_EQ(Open(), 350);
  Game.Release(1);
  Drag(-50);
  EXPECT_EQ(Open(), 300);

  for (int finger : {1, 2}) Game.Press({50, 100}, finger);
  Rest();
  // Two others are still down, but the drag ends with the finger that began it, and 300 of 400
  // points snap up.
  Game.Release(0);
  Game.Run(0.5f);
  EXPECT_EQ(Open(), Height) << "the one that held it is gone";
}

TEST_F(PopupScrollerTest, ComesToRestHoweverWildlyAPlayerPaws) {
  // The fixed seed gives the same gestures in each run, so a failing one can be repeated.
  std::mt19937 dice(7);
  auto roll = [&](int from, int to) { return std::uniform_int_distribution(from, to)(dice); };
  auto& input = The<Input>();
  for (int gesture = 0; gesture < 300; ++gesture) {
    Popup->PlayShow();
    // Between 0.1 and 0.5 seconds, so that the fingers meet sheets on their way as well as open
    // ones.
    Game.Run(float(roll(1, 5)) / 10);
    std::array<Vec2, 3> fingers;
    for (int step = roll(2, 20); step > 0; --step) {
      int finger = roll(0, 2);
      if (roll(0, 3) == 0) input.Press(finger, fingers[finger] = {187, roll(20, 390)});
      if (roll(0, 9) == 0) input.Release(finger);
      input.Move(finger, fingers[finger] += Vec2(roll(-10, 10), roll(-60, 50)));
      Game.Frame(float(roll(8, 100)) / 1000);
    }
    for (int finger : {0, 1, 2}) input.Release(finger);
    Game.Run(1);
    // Open or disabled are the two states of rest; anything between means that a gesture left the
    // sheet hanging.
    ASSERT_TRUE(Open() == Height || !Popup->IsEnabled()) << "gesture " << gesture << " left it at " << Open();
  }
}

TEST(PopupEntity, ASheetThatNobodyHasDesignedYetWorks) {
  TestGame game;
  auto popup = New<PopupEntity>(game.Blank<UiPopupView>());
  popup->PlayShow();
  game.Run(0.4f);
  EXPECT_EQ(popup->NormalizedPosition()->Value(), 1);
  popup->PlayHide();
  game.Run(0.4f);
  EXPECT_EQ(popup->NormalizedPosition()->Value(), 0);
}

TEST_F(PopupEntityTest, WhoWaitedForTheInterruptedWayMayDisposeIt) {
  for (bool wasShowing : {true, false}) {
    Popup = New<PopupEntity>(View);
    auto dispose = [this] { std::exchange(Popup, nullptr)->Dispose(); };
    if (!wasShowing) Popup->Show();
    wasShowing ? Popup->PlayShow(dispose) : Popup->PlayHide(CloseReason::Button, dispose);
    Game.Run(0.2f);
    float halfWay = Open();

    // The interrupted waiter disposes the popup inside this call, which must then return without
    // starting a tween. So the sheet stays half way.
    wasShowing ? Popup->PlayHide() : Popup->PlayShow();
    Game.Run(1);

    EXPECT_EQ(Open(), halfWay) << wasShowing;
  }
}

}  // namespace ui::quor
