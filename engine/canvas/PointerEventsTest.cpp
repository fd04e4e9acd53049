/*
 * Checks which components hear of presses, clicks and drags, and in what order. Small handler
 * components write each event, with the name of their object, into one shared diary. A test puts
 * images of 100 by 100 pixels on a canvas, lets the fingers of the test game act on them, and
 * compares the text that Happened() hands over. As the entries of all objects stand in one row, a
 * single string shows both who got an event and who got it first.
 */
#include "engine/canvas/PointerEvents.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Outlives the single test, so the fixture clears it before each one.
std::string diary;

void Note(const Component& who, std::string_view what) {
  diary += fmt::format("{}{} {}", diary.empty() ? "" : ", ", who.Owner().Name(), what);
}

// Write down what happens to them.
struct Presses : Component, IPointerDownHandler, IPointerUpHandler {
  void OnPointerDown(PointerEvent&) override { Note(*this, "down"); }
  void OnPointerUp(PointerEvent&) override { Note(*this, "up"); }
};

// The entry is written before `Clicked` runs, so a callback that throws or hides the object still
// leaves its trace.
struct Clicks : Component, IPointerClickHandler {
  void OnPointerClick(PointerEvent&) override {
    Note(*this, "click");
    if (Clicked) Clicked();
  }
  std::function<void()> Clicked;
};

// The numbers are the sideways way since the last event. At the beginning of a drag that is the
// whole step of the frame, although the event's position is set back to the threshold.
struct Drags : Component, IInitializePotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler {
  void OnInitializePotentialDrag(PointerEvent&) override { Note(*this, "ready"); }
  void OnBeginDrag(PointerEvent& event) override { Note(*this, fmt::format("begins {}", event.Delta.x)); }
  void OnDrag(PointerEvent& event) override { Note(*this, fmt::format("drags {}", event.Delta.x)); }
  void OnEndDrag(PointerEvent&) override { Note(*this, "ends"); }
};

// Leaves what doesn't go sideways to others.
struct SidewaysOnly : Component, IDragFilter {
  // A way of (20, 2) is wanted and (2, 20) is not. An exact diagonal is left to others as well.
  bool Wants(const PointerEvent& event) const override {
    Vec2 way = event.Position - event.PressPosition;
    return std::abs(way.x) > std::abs(way.y);
  }
};

struct PointerEventsTest : testing::Test {
  PointerEventsTest() {
    diary.clear();
    Screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(Screen);
  }

  // An image that covers 100 by 100 pixels around a point of the screen.
  Ref<SceneObject> Make(std::string name, Vec2 center, SceneObject* parent = nullptr) {
    auto object = New<SceneObject>(std::move(name), New<RectTransform>());
    object->AddComponent<Image>();
    object->GetTransform().SetParent(&(parent ? parent : Screen.Get())->GetTransform(), Transform::Keep::LocalPlace);
    RectOf(*object).SetSize({100, 100});
    // Set in the world and after the parent, so that `center` means the same point of the screen
    // for a child as for an object right on the canvas.
    object->GetTransform().SetPosition({center, 0});
    return object;
  }

  // Empties the diary as well, so each expectation sees just what came after the one before.
  std::string Happened() { return std::exchange(diary, ""); }

  TestGame Game;
  Ref<SceneObject> Screen = New<SceneObject>("Screen", New<RectTransform>());
};

}  // namespace

TEST_F(PointerEventsTest, AClickComesAfterTheReleaseOverTheSameThing) {
  auto card = Make("card", {100, 100});
  card->AddComponent<Clicks>();
  card->AddComponent<Presses>();
  Make("icon", {100, 100}, card.Get());

  Game.Tap({110, 90});
  EXPECT_EQ(Happened(), "card down, card up, card click") << "the icon handles nothing";

  Game.Press({110, 90});
  // The card reaches from 50 to 150, so the finger is beside it when it goes up. The release still
  // goes to what was pressed, but there is no click.
  Game.Move({200, 90});
  Game.Release();
  EXPECT_EQ(Happened(), "card down, card up");
}

TEST_F(PointerEventsTest, AButtonIsClickedWhereverItSlidesOnTheScreenButNotBeyond) {
  auto button = Make("button", {100, 700});
  button->AddComponent<Clicks>();
  for (float height : {750, 900}) {
    button->GetTransform().SetPosition({100, 700, 0});
    Game.Press({100, 700});
    // The pressed spot moves along with the button and is what counts at the release. At 750 it is
    // still on the screen and gives the one click; at 900 it is beyond the edge, where nothing can
    // be touched.
    button->GetTransform().SetPosition({100, height, 0});
    Game.Release();
  }
  EXPECT_EQ(Happened(), "button click");
}

TEST_F(PointerEventsTest, AnEventGoesToAllHandlersOfOneObjectWhateverTheyDo) {
  Game.ExpectError("broken on purpose");
  auto card = Make("card", {100, 100});
  // Four handlers on one object: the first throws, which is logged and stops nobody; the second is
  // disabled and passed over; the third hides the card, so the fourth is no longer running when
  // its turn comes. The screen above hears nothing, as the event stays with the nearest object.
  card->AddComponent<Clicks>()->Clicked = [] { throw std::runtime_error("broken on purpose"); };
  card->AddComponent<Clicks>()->SetEnabled(false);
  card->AddComponent<Clicks>()->Clicked = [&] { card->SetActive(false); };
  card->AddComponent<Clicks>();
  Screen->AddComponent<Clicks>();

  Game.Tap({100, 100});
  EXPECT_EQ(Happened(), "card click, card click");
}

TEST_F(PointerEventsTest, AListTakesTheFingerFromTheButtonOnIt) {
  auto list = Make("list", {100, 100});
  list->AddComponent<Drags>();
  auto button = Make("button", {100, 100}, list.Get());
  button->AddComponent<Presses>();
  button->AddComponent<Clicks>();

  Game.Press({100, 100});
  Game.Move({105, 100});
  EXPECT_EQ(Happened(), "button down, list ready") << "a finger is never quite still";
  // 12 pixels from the press is past the threshold of 8, so the drag begins, with the 7 since the
  // last move. The button gets its release right then and loses its click.
  Game.Move({112, 100});
  // A frame in which the finger rests sends no drag.
  Game.Frame();
  Game.Move({115, 100});
  Game.Release();
  EXPECT_EQ(Happened(), "list begins 7, button up, list drags 7, list drags 3, list ends");
}

TEST_F(PointerEventsTest, ADragGoesToTheNearestThingThatWantsIt) {
  auto page = Make("page", {100, 100}), row = Make("row", {100, 100}, page.Get());
  page->AddComponent<Drags>();
  row->AddComponent<Drags>();
  row->AddComponent<SidewaysOnly>();
  auto drag = [&](Vec2 way) {
    Game.Press({100, 100});
    Game.Move(Vec2(100, 100) + way);
    // Comes in the middle of the drag. If the page has it, the drag goes on to its end; if the row
    // has it, the row is no longer running and hears neither the next step nor the end.
    row->SetActive(false);
    Game.Move(Vec2(101, 100) + way);
    Game.Release();
    row->SetActive(true);
    return Happened();
  };

  EXPECT_EQ(drag({2, 20}), "row ready, page ready, page begins 2, page drags 2, page drags 1, page ends")
      << "whatever becomes of the row";
  EXPECT_EQ(drag({20, 2}), "row ready, page ready, row begins 20, row drags 20");

  page->GetComponent<Drags>()->SetEnabled(false);
  // The filter refuses this way, but no handler above is running, so the drag falls back to the
  // nearest one.
  EXPECT_EQ(drag({2, 20}), "row ready, row begins 2, row drags 2") << "nobody else wants it";
}

TEST_F(PointerEventsTest, WhatIsDraggedItselfIsClickedAsWell) {
  auto card = Make("card", {100, 100});
  card->AddComponent<Presses>();
  card->AddComponent<Drags>();
  card->AddComponent<Clicks>();

  Game.Press({100, 100});
  Game.Move({120, 100});
  Game.Release();
  // The card is both pressed and dragged, so the drag takes nothing away from it. At 120 the
  // finger is still over it, and the release brings up, click and end in this order.
  EXPECT_EQ(Happened(), "card down, card ready, card begins 20, card drags 20, card up, card click, card ends");
}

TEST_F(PointerEventsTest, EachFingerGoesItsOwnWay) {
  for (auto [name, x] : {std::pair("left", 100), std::pair("right", 250)}) {
    auto card = Make(name, {x, 100});
    card->AddComponent<Clicks>();
    card->AddComponent<Drags>();
  }

  Game.Press({100, 100}, 0);
  Game.Press({250, 100}, 1);
  Game.Move({130, 100}, 0);
  // The fingers go up in separate frames, so each may make its click.
  Game.Release(1);
  Game.Release(0);
  EXPECT_EQ(Happened(), "left ready, right ready, left begins 30, left drags 30, right click, left click, left ends");
}

TEST_F(PointerEventsTest, TwoFingersThatGoUpTogetherMakeOneClick) {
  auto button = Make("button", {100, 100});
  button->AddComponent<Clicks>();

  Game.Press({100, 100}, 0);
  Game.Press({101, 100}, 1);
  // Goes to the input without running a frame, so that both releases are met in the one frame of
  // the next call.
  The<Input>().Release(0);
  Game.Release(1);
  EXPECT_EQ(Happened(), "button click");
  // The limit of one click holds for a single frame, so a later tap counts again.
  Game.Tap({100, 100});
  EXPECT_EQ(Happened(), "button click");
}

TEST_F(PointerEventsTest, TheUppermostThingThatCanBeTouchedIsTouched) {
  Screen->AddComponent<Clicks>();
  auto below = Make("below", {100, 100}), above = Make("above", {100, 100});
  below->AddComponent<Clicks>();
  above->AddComponent<Clicks>();
  auto group = above->AddComponent<CanvasGroup>();
  auto image = above->GetComponent<Image>();
  auto tap = [&](auto&& change) {
    change();
    Game.Tap({100, 100});
    return Happened();
  };

  EXPECT_EQ(tap([] {}), "above click");
  EXPECT_EQ(tap([&] { image->SetColor({0, 0, 0, 0}); }), "above click") << "also where nothing is seen";
  EXPECT_EQ(tap([&] { below->GetTransform().MoveToLastSibling(); }), "below click");
  // Scaled to nothing it has no area to be touched, though it is still the last sibling.
  EXPECT_EQ(tap([&] { below->GetTransform().SetLocalScale({0, 0, 1}); }), "above click");
  EXPECT_EQ(tap([&] { below->GetTransform().SetLocalScale({1, 1, 1}); }), "below click");
  EXPECT_EQ(tap([&] { above->GetTransform().MoveToLastSibling(); }), "above click");
  EXPECT_EQ(tap([&] { group->BlocksRaycasts = false; }), "below click");
  EXPECT_EQ(tap([&] { group->BlocksRaycasts = true; }), "above click");
  // The handler on `above` still runs, but with its image out of play no touch leads to it.
  EXPECT_EQ(tap([&] { image->IsRaycastTarget = false; }), "below click");

  auto other = New<SceneObject>("Other", New<RectTransform>());
  auto canvas = other->AddComponent<Canvas>();
  other->AddComponent<Image>();
  other->AddComponent<Clicks>();
  The<World>().ActiveScene().Add(other);
  EXPECT_EQ(tap([] {}), "Other click");
  // The second canvas now lies beneath the first. There the image of `above` is still no target,
  // so the tap reaches `below`.
  EXPECT_EQ(tap([&] { canvas->SortingOrder = -1; }), "below click");
}

TEST_F(PointerEventsTest, WhatAMaskHidesCantBeTouched) {
  auto window = Make("window", {100, 100});
  window->AddComponent<RectMask>();
  // The card reaches from 130 to 230 and the window from 50 to 150, so 140 is inside both, while
  // 170 is on the card but cut off by the mask.
  Make("card", {180, 100}, window.Get())->AddComponent<Clicks>();

  Game.Tap({140, 100});
  EXPECT_EQ(Happened(), "card click");
  Game.Tap({170, 100});
  EXPECT_EQ(Happened(), "");
}

TEST_F(PointerEventsTest, WhoseFingerIsTakenAwayMayTapAgain) {
  auto card = Make("card", {100, 100});
  card->AddComponent<Presses>();
  card->AddComponent<Clicks>();
  card->AddComponent<Drags>();
  Game.Press({100, 100});
  Game.Move({120, 100});
  Happened();

  The<PointerEvents>().TakeAllFingers();
  // Both the press and the drag are brought to an end, so the card isn't left waiting, but no
  // click follows.
  EXPECT_EQ(Happened(), "card up, card ends");
  // The finger is still down, but its press is forgotten, so its further moves and its release
  // reach nobody.
  Game.Move({130, 100});
  Game.Release();
  EXPECT_EQ(Happened(), "");

  Game.Tap({100, 100});
  EXPECT_EQ(Happened(), "card down, card ready, card up, card click");
}

}  // namespace engine
