/*
 * Drives a snapping carousel through the real input of a test game, with fingers and the wheel,
 * and checks on which cards it comes to rest. A test calls Make first, then plays a gesture, and
 * Settle waits for the end and hands over the cards that were reported since the last time. Cards
 * are 265 apart from centre to centre, so a slow drag changes the card beyond 132.5, while a flick
 * does so however short it is.
 */
#include "game/ui/quor/scroll/ScrollSnapView.h"

#include "engine/assets/ObjectReader.h"
#include "engine/canvas/ListScroller.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace ui::quor {

namespace {

// Seven cards of 255 points, ten apart, in a window as wide as the screen. The first and the last can be in its middle.
struct Cards : Object, IListDelegate {
  int GetNumberOfCells(ListScroller&) override { return 7; }
  float GetCellViewSize(ListScroller&, int) override { return 255; }
  Ref<ListCellView> GetCellView(ListScroller& list, int) override { return list.GetCellView(Model); }

  // Has to be declared before Model, whose initialiser uses it.
  Ref<SceneObject> Card = New<SceneObject>("Card", New<RectTransform>());
  Ref<ListCellView> Model = Card->AddComponent<ListCellView>();
};

struct ScrollSnapViewTest : testing::Test {
  // What is given goes in behind the last property of the snap view, so it must begin with a
  // comma.
  void Make(std::string_view snap = "") {
    auto screen = ObjectReader("carousel.json")
                      .ReadOne(ParseJson(fmt::format(R"({{
      "name": "Screen", "RectTransform": {{}}, "Canvas": {{}}, "children": [{{
        "name": "Carousel", "RectTransform": {{"Size": [375, 300]}}, "Image": {{}}, "ScrollRect": {{}},
        "ListScroller": {{"Direction": "AxisX", "Spacing": 10, "Padding": {{"Left": 60, "Right": 60}}}},
        "ui.quor.UiSwipe": {{"MinDelta": 6}},
        "ui.quor.ScrollSnapView": {{"ListScroller": ".", "Swipe": "."{}}}
      }}]}})",
                                                     snap)));
    The<World>().ActiveScene().Add(screen);
    auto& carousel = screen->GetTransform().Find("Carousel")->Owner();
    Snap = carousel.GetComponent<ScrollSnapView>();
    List = carousel.GetComponent<ListScroller>();
    List->SetDelegate(New<Cards>());
    List->ReloadData();
    Snap->SetCellCount(7);
    // Reached collects every card that a jump has arrived at, also those of jumps that a test asks
    // for itself.
    AddTo(Game, Snap->SnapCompleted().Subscribe([this](int index) { Reached.push_back(index); }));
    Game.Frame();
  }

  // Draws a finger sideways in even steps, each of which takes that many seconds, and lifts it.
  void Drag(float way, int steps, float seconds = 1.0f / 60, float restBefore = 0) {
    Vec2 at = Middle;
    Game.Press(at);
    for (int i = 0; i < steps; ++i) {
      at.x += way / float(steps);
      // The finger moves before each frame, so its speed is the way of one step divided by the
      // length of the frame.
      The<Input>().Move(0, at);
      Game.Frame(seconds);
    }
    // A finger that rests before it is lifted has lost its speed, so this is a drag and no swipe.
    if (restBefore > 0) Game.Run(restBefore);
    Game.Release();
  }
  void Flick(float way, float seconds = 1.0f / 60) { Drag(way, 3, seconds); }

  // Lets the carousel settle and tells where it has stopped.
  std::vector<int> Settle() {
    // Longer than any jump of these tests takes.
    Game.Run(0.5f);
    EXPECT_NEAR(Snap->GetCurrentPosition(), Snap->GetCellPosition(Snap->GetCurrentIndex()), 0.01f);
    // Leaves the list of reached cards empty, so that each gesture is judged alone.
    return std::exchange(Reached, {});
  }

  using Indexes = std::vector<int>;

  TestGame Game;
  Vec2 Middle{187, 406};
  Ref<ScrollSnapView> Snap;
  Ref<ListScroller> List;
  Indexes Reached;
};

}  // namespace

TEST_F(ScrollSnapViewTest, RestsOnTheCardThatIsInTheMiddleAfterADrag) {
  Make();
  for (float seconds : {0.008f, 0.033f, 0.1f}) {
    // 150 is more than half of 265, so the next card is nearer; the 100 below are not enough to
    // leave it.
    Drag(-150, 10, seconds, 0.2f);
    EXPECT_EQ(Settle(), Indexes{1}) << seconds;
    Drag(100, 10, seconds, 0.2f);
    EXPECT_EQ(Settle(), Indexes{1}) << "too little to get away from it";
    Drag(150, 10, seconds, 0.2f);
    EXPECT_EQ(Settle(), Indexes{0}) << seconds;
  }
  Drag(200, 10);
  // There is nothing before the first card, but the list gives way while the finger holds it.
  EXPECT_LT(List->ScrollPosition(), -50) << "pulled beyond its end";
  EXPECT_EQ(Settle(), Indexes{0});

  Snap->JumpTo(5);
  // The list is moved without the snap view, which must start from where it is now and not from
  // card 5.
  List->JumpTo(2, {});
  Drag(-50, 10, 1.0f / 60, 0.2f);
  EXPECT_EQ(Settle(), Indexes{2}) << "after somebody else has led the list away";
}

TEST_F(ScrollSnapViewTest, AFlickGoesOneCardOnAtAnyFrameRate) {
  Make();
  for (float seconds : {0.008f, 1.0f / 60, 0.1f}) {
    // Always 500 points a second: 12 points in three frames of 0.008, or 150 in three of 0.1. The
    // latter is past the middle between two cards by itself, and must still lead only one card on.
    Flick(-1500 * seconds, seconds);
    EXPECT_EQ(Settle(), Indexes{1}) << seconds;
    Flick(1500 * seconds, seconds);
    EXPECT_EQ(Settle(), Indexes{0}) << seconds;
  }
  Flick(60);
  EXPECT_EQ(Settle(), Indexes{0}) << "there is none before the first";
  Snap->JumpTo(6, 0);
  Flick(-60);
  // The first 6 is from the jump, the second from the flick, which finds no card behind the last
  // and returns.
  EXPECT_EQ(Settle(), (Indexes{6, 6}));
}

TEST_F(ScrollSnapViewTest, AFlickAgainstTheWayOfTheDragBringsTheCardBack) {
  Make();
  Game.Press(Middle);
  // At the end the finger is still 80 to the left of where it began, but its last moves went
  // right, and these tell the way of the flick.
  for (float x : {-100, -110, -100, -80}) Game.Move(Middle + Vec2(x, 0));
  Game.Release();
  EXPECT_EQ(Settle(), Indexes{0});
}

TEST_F(ScrollSnapViewTest, OneSwipeIsOneCardHoweverFarTheDrag) {
  Make(R"(, "OneSwipeOneCell": true)");
  // 350 is 1.3 cards, so the list already stands nearest to card 1 when the finger lifts, and the
  // swipe must not add another.
  Drag(-350, 10);
  EXPECT_EQ(Settle(), Indexes{1});
  Drag(-350, 10, 1.0f / 60, 0.2f);
  EXPECT_EQ(Settle(), Indexes{2}) << "which was no swipe";
}

TEST_F(ScrollSnapViewTest, NeverStopsAtWhatIsToBeIgnored) {
  Make(R"(, "OneSwipeOneCell": true)");
  Snap->SetIndexesToIgnore(std::set{1, 3});
  Flick(-60);
  EXPECT_EQ(Settle(), Indexes{2});
  Flick(60);
  EXPECT_EQ(Settle(), Indexes{0});
  // This ends just on card 1, which is ignored, with 0 and 2 equally far away; the way of the drag
  // decides for 2.
  Drag(-265, 10, 1.0f / 60, 0.2f);
  EXPECT_EQ(Settle(), Indexes{2});

  Snap->SetIndexesToIgnore(std::set{3, 4});
  Flick(-60);
  EXPECT_EQ(Settle(), Indexes{5}) << "two in a row";
}

TEST_F(ScrollSnapViewTest, AFingerTakesItWithoutALeapWhereverItIs) {
  Make(R"(, "JumpTime": 0.35, "JumpTweenType": "OutCubic")");
  int ended = 0;
  // The second jump starts before a frame has passed, so the first ends where it began.
  for (int index : {5, 3}) Snap->JumpTo(index, 0.35f, [&] { ++ended; });
  EXPECT_EQ(ended, 1) << "the second took the place of the first";
  Game.Run(0.1f);
  float position = List->ScrollPosition();
  // Each frame may go as far as the jump did at its fastest.
  auto follow = [&](float seconds) {
    // OutCubic is fastest at its start, with three times the mean speed: 3 * 795 / 0.35 is about
    // 6800 points a second for three cards. So 8000 lets the jump pass, but no leap.
    EXPECT_LT(std::abs(List->ScrollPosition() - position), 8000 * seconds + 1);
    position = List->ScrollPosition();
  };
  Game.Press(Middle);
  follow(1.0f / 60);
  Game.Move(Middle + Vec2(8, 0));
  // The drag has broken off the second jump, which calls back but is not reported as reached.
  EXPECT_EQ(ended, 2);
  EXPECT_EQ(Reached, Indexes()) << "it didn't get there";
  float caught = List->ScrollPosition();
  Game.Move(Middle + Vec2(38, 0));
  // From 8 to 38 the finger goes 30 to the right, and the scroll position falls by as much.
  EXPECT_NEAR(List->ScrollPosition(), caught - 30, 0.01f);

  Game.Press(Middle + Vec2(0, 50), 1);
  Game.Move(Middle + Vec2(0, 80), 1);
  EXPECT_NEAR(List->ScrollPosition(), caught - 30, 0.01f) << "a second finger that only goes up";
  Game.Release(0);
  Game.Run(0.3f);
  // The list may not settle before the last finger is lifted.
  EXPECT_NEAR(List->ScrollPosition(), caught - 30, 0.01f) << "it still holds the list";
  Game.Release(1);
  // Where it rests depends on how far the jump had come, so only a single arrival is checked.
  EXPECT_EQ(Settle().size(), 1u);
}

TEST_F(ScrollSnapViewTest, TheWheelGoesFromCardToCard) {
  Make();
  auto turn = [&](Vec2 notches) {
    // The wheel turns what is under the pointer, so that has to be over the list.
    The<Input>().Move(0, Middle);
    for (int i = 0; i < 3; ++i) {
      The<Input>().Turn(notches);
      Game.Frame();
    }
    return Settle();
  };
  // Down and right lead to the next card, up leads back.
  EXPECT_EQ(turn({0, -1}), Indexes{1}) << "one, however many little turns a touch pad reports";
  EXPECT_EQ(turn({1, 0}), Indexes{2});
  EXPECT_EQ(turn({0, 1}), Indexes{1});
}

TEST_F(ScrollSnapViewTest, ComesToRestOnACardWhateverTwoFingersDo) {
  Make();
  // A fixed seed, so that a gesture that fails can be played again.
  std::mt19937 dice(7);
  auto roll = [&](int from, int to) { return std::uniform_int_distribution(from, to)(dice); };
  auto& input = The<Input>();
  for (int gesture = 0; gesture < 200; ++gesture) {
    std::array<Vec2, 2> fingers;
    for (int step = roll(2, 20); step > 0; --step) {
      int finger = roll(0, 1);
      // Fingers are pressed twice, lifted when they aren't down and moved without touching, as the
      // dice have it; the list must bear every order.
      if (roll(0, 3) == 0) input.Press(finger, fingers[size_t(finger)] = {roll(20, 350), 406});
      if (roll(0, 9) == 0) input.Release(finger);
      input.Move(finger, fingers[size_t(finger)] += Vec2(roll(-80, 80), roll(-10, 10)));
      Game.Frame(float(roll(8, 100)) / 1000);
    }
    // Whatever is still down is lifted, or the list would be held and could not settle.
    for (int finger : {0, 1}) input.Release(finger);
    Settle();
    ASSERT_FALSE(List->Scroll().IsDragging()) << "gesture " << gesture;
    // Settle only notes a failure and goes on, so this stops at the first gesture that went wrong.
    ASSERT_FALSE(HasFailure()) << "gesture " << gesture;
  }
}

TEST_F(ScrollSnapViewTest, AJumpThatIsReplacedCallsBackOnceButReachesNothing) {
  Make();
  std::string called;
  Snap->JumpTo(5, 0.2f, [&] { called += '5'; });
  Snap->JumpTo(3, 0.2f, [&] { called += '3'; });
  // The callback comes at once, within the call that replaces the jump.
  EXPECT_EQ(called, "5");
  List->JumpTo(0, {});
  EXPECT_EQ(called, "53") << "also when somebody else leads the list away";
  Snap->JumpTo(1, 0.2f, [&] { called += '1'; });
  // Neither 5 nor 3 is here, as only a jump that arrives is reported.
  EXPECT_EQ(Settle(), Indexes{1});
  EXPECT_EQ(called, "531");
}

}  // namespace ui::quor
