/*
 * Puts a list of rows that scroll sideways on a page that scrolls up and down, and plays fingers
 * and the wheel over them. The tests compare the scroll position of the page and the place of a
 * row's content before and after, to see which of the two an input has reached. The last one is
 * about the gaps between the rows instead.
 */
#include "game/core/scroll/NestedScroll.h"

#include "engine/assets/ObjectReader.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/ListScroller.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/core/scroll/ContentRaycaster.h"

namespace core {

namespace {

// A hundred rows of 150 points, each of which can be scrolled sideways.
struct Rows : Object, IListDelegate {
  int GetNumberOfCells(ListScroller&) override { return 100; }
  float GetCellViewSize(ListScroller&, int) override { return 150; }
  Ref<ListCellView> GetCellView(ListScroller& list, int) override { return list.GetCellView(Model); }

  Ref<SceneObject> Row = ObjectReader("row.json").ReadOne(ParseJson(R"({
    "name": "Row", "RectTransform": {}, "Image": {}, "ListCellView": {},
    "core.NestedScroll": {"Content": "Things", "Vertical": false},
    "children": [{"name": "Things", "RectTransform": {"Anchors": "Left", "Size": [900, 100]}}]
  })"));
  // Taken from `Row`, so it has to stay declared after it: members are initialized in the order of
  // their declaration.
  Ref<ListCellView> Model = Row->GetComponent<ListCellView>();
};

// A page that leaves 100 points of the screen free above it.
struct NestedScrollTest : testing::Test {
  NestedScrollTest() {
    auto screen = ObjectReader("page.json").ReadOne(ParseJson(R"({
      "name": "Screen", "RectTransform": {}, "Canvas": {}, "children": [
        {"name": "Page", "RectTransform": {"Anchors": "Fill", "Position": [0, -50], "Size": [0, -100]},
         "ScrollRect": {}, "ListScroller": {}}
      ]})"));
    The<World>().ActiveScene().Add(screen);
    Page = screen->GetTransform().Find("Page")->Owner().GetComponent<ListScroller>();
    Page->SetDelegate(New<Rows>());
    Page->ReloadData();
    Game.Frame();
  }

  // Only for rows that have a view at the moment, since the view is used without a check.
  Ref<NestedScroll> Row(int index) { return Page->CellViewAt(index)->Owner().GetComponent<NestedScroll>(); }

  TestGame Game;
  Ref<ListScroller> Page;
};

}  // namespace

TEST_F(NestedScrollTest, EachDragScrollsWhatGoesItsWay) {
  auto row = Row(1);
  std::string told;
  AddTo(Game, row->DragBegin().Subscribe([&] { told += "begin "; }));
  AddTo(Game, row->DragEnd().Subscribe([&] { told += "end "; }));
  // Plays one drag and answers with what was told and what moved. The steps are offsets from the
  // point of the press, not from each other.
  auto drag = [&](std::initializer_list<Vec2> way) {
    Vec2 rowBefore = row->Content->AnchoredPosition();
    float pageBefore = Page->ScrollPosition();
    Game.Press({187, 500});
    for (Vec2 step : way) Game.Move(Vec2(187, 500) + step);
    // Looked at before the finger is lifted, so that nothing that happens after the release counts
    // as moved by the drag.
    bool hasRowMoved = row->Content->AnchoredPosition() != rowBefore;
    bool hasPageMoved = Page->ScrollPosition() != pageBefore;
    Game.Release();
    // Puts the page back to its start, so that the next drag finds the same row under the finger.
    Page->SetScrollPosition(0);
    // Reading `told` also empties it, and it is read after the release because "end " is only told
    // then.
    return fmt::format("{}{}{}", std::exchange(told, ""), hasRowMoved ? "row" : "", hasPageMoved ? "page" : "");
  };

  EXPECT_EQ(drag({{-10, 3}, {-60, 40}}), "begin end row");
  // The way is 3 across and 10 up. The row isn't scrolled vertically and 10 is more than 3, so it
  // leaves the drag to the page and tells nothing.
  EXPECT_EQ(drag({{3, 10}, {40, 60}}), "page");
  // From (-7, 0) to (-8, 2) the finger goes 1 across and 2 up, which alone would look like the
  // page's direction. The whole way is 8 by 2 and belongs to the row.
  EXPECT_EQ(drag({{-7, 0}, {-8, 2}, {-20, 2}}), "begin end row") << "the last bit of the way may point anywhere";
  EXPECT_EQ(drag({{-20, 20}, {-40, 40}}), "begin end row") << "what goes both ways is its own";
}

TEST_F(NestedScrollTest, ThePageFollowsAFingerWhoseRowHasLeftTheWindow) {
  Game.Press({187, 600});
  Game.Move({187, 608});
  // The first 8 points only begin the drag, so the page counts from 608. At 808 it has gone 200
  // points, more than the 150 of the first row.
  for (float y = 608; y <= 808; y += 10) {
    Game.Move({187, y});
    EXPECT_NEAR(Page->ScrollPosition(), y - 608, 0.01f);
  }
  EXPECT_GT(Page->FirstDataIndex(), 0) << "the row under the finger is gone";
  Game.Release();
  Game.Run(0.1f);
  // Beyond the 200 points of the drag itself: the page flies on after the release.
  EXPECT_GT(Page->ScrollPosition(), 210);
}

TEST_F(NestedScrollTest, AFingerOnARowStopsThePageThatFlies) {
  Page->Scroll().Velocity.y = 2000;
  Game.Run(0.1f);
  Game.Press({187, 300});
  float caught = Page->ScrollPosition();
  Game.Run(0.1f);
  EXPECT_EQ(Page->ScrollPosition(), caught);
}

TEST_F(NestedScrollTest, TwoFingersScrollARowAndThePage) {
  auto row = Row(2);
  Game.Press({187, 300}, 0);
  Game.Press({187, 500}, 1);
  // One finger goes sideways on a row while the other goes up on the page. Of its 58 points the
  // first 8 begin the drag, which leaves 50 for the page.
  for (float way : {8.0f, 58.0f}) {
    The<Input>().Move(0, {187 - way, 300});
    Game.Move({187, 500 + way}, 1);
  }
  EXPECT_NEAR(Page->ScrollPosition(), 50, 0.01f);
  Game.Release(1);
  Game.Release(0);
  EXPECT_FALSE(Page->Scroll().IsDragging());
  EXPECT_FALSE(row->IsDragging());
}

TEST_F(NestedScrollTest, TheWheelScrollsThePageAndATiltTheRow) {
  The<Input>().Move(0, {187, 500});
  The<Input>().Turn({0, -1});
  Game.Frame();
  EXPECT_EQ(Page->ScrollPosition(), 50);
  auto row = Row(1);
  float before = row->Content->AnchoredPosition().x;
  // A turn without a vertical part is the row's own. Its content goes 50 points to the left and
  // the page stays where the first turn has brought it.
  The<Input>().Turn({1, 0});
  Game.Frame();
  EXPECT_EQ(row->Content->AnchoredPosition().x, before - 50);
  EXPECT_EQ(Page->ScrollPosition(), 50);
}

TEST_F(NestedScrollTest, GapsInAListCanBeDraggedToo) {
  auto& content = Page->Scroll().Content->Owner();
  EXPECT_FALSE(content.GetComponent<Graphic>());
  // The second call finds the image of the first and must not add another.
  for (int i = 0; i < 2; ++i) AddContentRaycaster(Page->Scroll());
  auto isGraphic = [](auto& component) { return bool(component.template As<Graphic>()); };
  EXPECT_EQ(std::ranges::count_if(content.Components(), isGraphic), 1);
  EXPECT_EQ(content.GetComponent<Graphic>()->Alpha(), 0);
}

}  // namespace core
