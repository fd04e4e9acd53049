/*
 * Plays gestures on lists that are read from JSON and run in a whole test game, with frames of the
 * length that each test asks for. Read puts the list into the active scene, and Cells then fills
 * it, after which a frame lets it lay itself out. One test checks that a flick is known by its
 * speed and not by the number of frames, the other that a list has its views after a reload under
 * a finger.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/canvas/ListScroller.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace ui::quor {

namespace {

// A list of cells of one size, as wide as the screen.
struct Cells : Object, IListDelegate {
  Cells(int count, float size) : Count(count), Size(size) {}
  int GetNumberOfCells(ListScroller&) override { return Count; }
  float GetCellViewSize(ListScroller&, int) override { return Size; }
  Ref<ListCellView> GetCellView(ListScroller& list, int) override { return list.GetCellView(Model); }

  // Card must stay before Model, which is made from it; members are initialised in the order of
  // their declaration.
  int Count;
  float Size;
  Ref<SceneObject> Card = New<SceneObject>("Card", New<RectTransform>());
  Ref<ListCellView> Model = Card->AddComponent<ListCellView>();
};

// Takes the JSON of one object and returns that object, not the screen around it. The doubled
// braces are those that fmt leaves in the text as single ones.
Ref<SceneObject> Read(std::string_view list) {
  auto screen = ObjectReader("list.json")
                    .ReadOne(ParseJson(fmt::format(
                        R"({{"name": "Screen", "RectTransform": {{}}, "Canvas": {{}}, "children": [{}]}})", list)));
  The<World>().ActiveScene().Add(screen);
  return &screen->GetTransform().Child(0).Owner();
}

}  // namespace

TEST(ListGestures, AFlickCountsHoweverSlowTheFrames) {
  TestGame game;
  auto carousel = Read(R"({
    "name": "Carousel", "RectTransform": {"Size": [375, 300]}, "Image": {}, "ScrollRect": {},
    "ListScroller": {"Direction": "AxisX", "Spacing": 10, "Padding": {"Left": 60, "Right": 60}},
    "ui.quor.UiSwipe": {"MinDelta": 6}, "ui.quor.ScrollSnapView": {"ListScroller": ".", "Swipe": "."}})");
  auto list = carousel->GetComponent<ListScroller>();
  auto snap = carousel->GetComponent<ScrollSnapView>();
  list->SetDelegate(New<Cells>(7, 255.0f));
  list->ReloadData();
  game.Frame();
  for (float seconds : {0.05f, 0.1f, 0.12f, 0.15f}) {
    // Each round starts from the first card, at once.
    snap->JumpTo(0, 0);
    Vec2 finger{187, 406};
    game.Press(finger);
    for (int i = 0; i < 2; ++i) {
      // The finger goes 400 points a second at any frame rate: two steps of 20 at 0.05, two of 60
      // at 0.15. Even 120 is less than half of the 265 between two cards, so only the flick can
      // lead to the next one.
      The<Input>().Move(0, finger -= Vec2(400 * seconds, 0));
      game.Frame(seconds);
    }
    The<Input>().Release(0);
    game.Frame(seconds);
    game.Run(0.5f);
    EXPECT_EQ(snap->GetCurrentIndex(), 1) << seconds;
  }
}

// It is moved by code and moved back by the finger in one frame, which looks like no news.
TEST(ListGestures, AListThatIsMovedUnderAFingerIsNotLeftWithoutViews) {
  TestGame game;
  auto object = Read(R"({"name": "List", "RectTransform": {"Size": [375, 600]}, "Image": {}, "ScrollRect": {},
    "ListScroller": {}})");
  auto list = object->GetComponent<ListScroller>();
  list->SetDelegate(New<Cells>(200, 50.0f));
  list->ReloadData();
  list->SetScrollPosition(3000);
  game.Frame();
  Vec2 finger{187, 406};
  game.Press(finger);
  // Small steps downwards make this a drag, so that the finger holds the list at a place far from
  // its start.
  for (int i = 0; i < 20; ++i) game.Move(finger += Vec2(0, 2));
  // No frame is asked for between this and the next move, so that the finger puts the list back
  // before it can notice.
  list->ReloadData();
  // Sideways only: the height of the finger, and with it the place where it holds the list, stays
  // the same.
  game.Move(finger += Vec2(2, 0));
  game.Run(0.5f);
  // The window is 600 high, so 300 below its upper edge there must be a cell with a view.
  EXPECT_TRUE(list->CellViewAt(list->IndexAt(list->ScrollPosition() + 300))) << "in the middle of the window";
}

}  // namespace ui::quor
