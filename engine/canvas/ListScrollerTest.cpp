/*
 * Checks a scrolling list of a thousand cells by its numbers: which rows have views, where they
 * lie, and where the list stands after drags, flings, jumps and reloads. The fixture puts a list
 * of 200 by 300 points on a canvas, gives it a delegate with one kind of cell, and loads it once.
 * The tests then move the list by calls or by a finger of the test game, and read the result back
 * from the list. A new Count reaches the list with the next reload.
 */
#include "engine/canvas/ListScroller.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace engine {

namespace {

// Ten points of padding, then cells of 50, or of 100 where the number ends with 5, five points apart.
struct Numbers : Object, IListDelegate {
  int GetNumberOfCells(ListScroller&) override { return Count; }
  float GetCellViewSize(ListScroller&, int dataIndex) override { return dataIndex % 10 == 5 ? 100 : 50; }
  Ref<ListCellView> GetCellView(ListScroller& list, int) override { return list.GetCellView(Model); }

  int Count = 1000;
  Ref<ListCellView> Model;
};

struct ListScrollerTest : testing::Test {
  ListScrollerTest() {
    auto screen = New<SceneObject>("Screen", New<RectTransform>());
    screen->AddComponent<Canvas>();
    The<World>().ActiveScene().Add(screen);
    auto window = New<SceneObject>("List", New<RectTransform>());
    window->GetTransform().SetParent(&screen->GetTransform(), Transform::Keep::LocalPlace);
    RectOf(*window).SetSize({200, 300});
    window->AddComponent<Image>();
    List = window->AddComponent<ListScroller>();
    List->Padding = {.Left = 4, .Right = 6, .Top = 10, .Bottom = 20};
    List->Spacing = 5;

    Template->AddComponent<Image>();
    Source->Model = Template->AddComponent<ListCellView>();
    // The delegate needs its model, and the list its delegate, before the first reload asks for
    // cells.
    List->SetDelegate(Source);
    List->ReloadData();
  }

  std::string Shown() const { return fmt::format("{}..{}", List->FirstDataIndex(), List->LastDataIndex()); }

  // Stands first, so that it is built before the members below it and destroyed after them.
  TestGame Game;
  Ref<SceneObject> Template = New<SceneObject>("Cell", New<RectTransform>());
  Ref<Numbers> Source = New<Numbers>();
  Ref<ListScroller> List;
};

}  // namespace

TEST_F(ListScrollerTest, HasViewsOnlyForWhatIsInTheWindow) {
  // Cell 5 runs from 285 to 385, so the window of 300 points ends within it.
  EXPECT_EQ(Shown(), "0..5");
  auto& third = RectOf(*List->CellViewAt(2));
  EXPECT_EQ(third.Size(), Vec2(190, 50));
  EXPECT_EQ(third.OffsetMin().x, 4);
  // Two cells with their gaps lie above: 10 + 2 * 55 = 120, counted downwards from the top.
  EXPECT_EQ(third.OffsetMax().y, -120);

  int made = List->Scroll().Content->ChildCount();
  for (float position = 0; position < 5000; position += 30) List->SetScrollPosition(position);
  // Six rows show at the start, but a stretch without a tall cell can show seven: a window from
  // 435 to 735 touches cells 6 to 12.
  EXPECT_LE(List->Scroll().Content->ChildCount(), made + 1) << "views are used again";
  EXPECT_EQ(List->CellViewAt(List->FirstDataIndex())->DataIndex(), List->FirstDataIndex());
  EXPECT_FALSE(List->CellViewAt(0));

  List->SetScrollPosition(1e9);
  EXPECT_EQ(List->LastDataIndex(), 999);
  EXPECT_EQ(List->ScrollPosition(), List->ScrollSize());

  Source->Count = 2;
  List->ReloadData();
  EXPECT_EQ(Shown(), "0..1");
  List->ClearAll();
  EXPECT_EQ(List->Scroll().Content->ChildCount(), 0);
}

TEST_F(ListScrollerTest, FollowsTheFingerAndTellsOfItsViews) {
  std::string told;
  AddTo(Game, List->CellViewVisibilityChanged().Subscribe([&](const Ref<ListCellView>& cell) {
    told += fmt::format("{}{} ", cell->IsActive() ? "+" : "-", cell->DataIndex());
  }));
  float position = 0;
  AddTo(Game, List->Scrolled().Subscribe([&](float now) { position = now; }));
  Game.Frame();

  // Of the 108 points that the finger goes up, 8 are lost to the drag threshold, so the list
  // stands at 100. Cell 0, which ends at 60, has left, and cell 6, which starts at 390, has come
  // into the window from 100 to 400.
  Game.Press({187, 406});
  Game.Move({187, 514});
  EXPECT_EQ(told, "-0 +6 ");
  EXPECT_NEAR(position, 100, 0.01);
}

TEST_F(ListScrollerTest, ARowThatOutlastsAReloadStaysWithTheFingerThatPullsIt) {
  auto strip = Template->AddComponent<ScrollRect>();
  strip->Vertical = false;
  strip->Content = &RectOf(*Template);
  Source->Model->OutlastsReload = true;
  // The views made so far came from the cell before it had a strip, so they have to go first.
  List->ClearAll();
  List->ReloadData();
  Game.Frame();

  Game.Press({187, 406});
  Game.Move({150, 406});
  auto isPulled = [&](int row) { return List->CellViewAt(row)->Owner().GetComponent<ScrollRect>()->IsDragging(); };
  EXPECT_TRUE(isPulled(2));
  List->ReloadData();
  EXPECT_TRUE(isPulled(2));

  // Held here, since a list of two rows has no row 5 to ask for. Its view must be put away even
  // though it outlasts reloads.
  auto last = List->CellViewAt(5);
  Source->Count = 2;
  List->ReloadData();
  EXPECT_FALSE(last->Owner().IsActive());
}

TEST_F(ListScrollerTest, AReloadUnderTheFingerEndsNoFlightAndBeginsNone) {
  // Calls `reload` twice: just before the release, and again 0.05 seconds after it. Each fling
  // starts from 0, so it doesn't matter which of two in one expectation runs first.
  auto fling = [&](float way, auto reload) {
    List->SetScrollPosition(0);
    Game.Press({187, 406});
    for (int step = 1; step <= 5; ++step) Game.Move({187, 406 + way * float(step) / 5});
    reload();
    Game.Release();
    Game.Run(0.05f);
    reload();
    Game.Run(3);
    return List->ScrollPosition();
  };
  auto reload = [&] { List->ReloadDataAt(List->ScrollPosition()); };
  EXPECT_NEAR(fling(100, reload), fling(100, [] {}), 1);
  EXPECT_NEAR(fling(-100, reload), 0, 1) << "It springs back";
}

TEST_F(ListScrollerTest, KnowsWhereItsElementsAre) {
  using enum ListScroller::Edge;
  EXPECT_EQ(List->PositionOf(0, Before), 0) << "the start of the list, without the padding";
  EXPECT_EQ(List->PositionOf(0, After), 60);
  EXPECT_EQ(List->PositionOf(1, Before), 65);
  // Cell 5 is 50 points taller than its neighbours, hence the last term.
  EXPECT_EQ(List->PositionOf(6, Before), 10 + 6 * 55 + 50);
  EXPECT_EQ(List->IndexAt(-10), 0);
  EXPECT_EQ(List->IndexAt(60), 0);
  // The gap from 60 to 65 counts as part of the cell after it.
  EXPECT_EQ(List->IndexAt(61), 1);
  EXPECT_EQ(List->IndexAt(1e9), 999);
}

TEST_F(ListScrollerTest, JumpsToAnElement) {
  bool isThere = false;
  ListScroller::Jump jump{.ScrollerOffset = 0.5, .CellOffset = 0.5, .Completed = [&] { isThere = true; }};
  List->JumpTo(100, jump);
  EXPECT_TRUE(isThere) << "at once";
  float middle =
      (List->PositionOf(100, ListScroller::Edge::Before) + List->PositionOf(100, ListScroller::Edge::After)) / 2;
  // Half the window is 150. Cell 100 runs from 6010 to 6060, so the list stands at 6035 - 150 =
  // 5885.
  EXPECT_FLOAT_EQ(List->ScrollPosition() + 150, middle);

  isThere = false;
  jump.Duration = 0.5;
  // Cell 0 can't come to the middle of the window, as that would take a position below 0. The jump
  // ends at the start instead.
  List->JumpTo(0, jump);
  Game.Run(0.3);
  EXPECT_TRUE(List->IsJumping());
  EXPECT_FALSE(isThere);
  Game.Run(0.3);
  EXPECT_EQ(List->ScrollPosition(), 0);
  EXPECT_TRUE(isThere);

  isThere = false;
  List->JumpTo(500, jump);
  Game.Press({187, 406});
  Game.Move({187, 456});
  EXPECT_FALSE(List->IsJumping()) << "a finger on the list is stronger";
  // A jump that is cut short reports its end too, so nobody waits for it in vain.
  EXPECT_TRUE(isThere);
}

TEST_F(ListScrollerTest, JumpsBackFromBeyondItsEndsWithoutALeap) {
  Game.Press({187, 406});
  Game.Move({187, 206});
  Game.Release();
  float position = List->ScrollPosition();
  EXPECT_LT(position, -50);

  List->JumpTo(0, {.Duration = 0.3f});
  // These uneven frames add up to 0.19 seconds, so all of them fall within the jump of 0.3. The
  // limit grows with the frame: 4.8 points for 0.008 seconds, 60 for 0.1.
  for (float seconds : {0.008f, 0.1f, 0.008f, 0.016f, 0.05f, 0.008f}) {
    Game.Frame(seconds);
    EXPECT_GE(List->ScrollPosition(), position);
    EXPECT_LT(List->ScrollPosition() - position, 600 * seconds);
    position = List->ScrollPosition();
  }
  Game.Run(0.3);
  EXPECT_EQ(List->ScrollPosition(), 0);
}

TEST_F(ListScrollerTest, CanBeReloadedWhileItIsToldOfItsViews) {
  int reloads = 0;
  AddTo(Game, List->CellViewVisibilityChanged().Subscribe([&] {
    // The reload changes views itself and may lead back here, so only the first call starts one.
    if (++reloads == 1) List->ReloadData(0.5);
  }));
  List->SetScrollPosition(200);
  EXPECT_NEAR(List->ScrollPosition(), List->ScrollSize() / 2, 1);
  // All cells, gaps and padding take 60025 points. Without the window 59725 are left, and half of
  // that, 29862.5, is inside cell 497, which starts at 29845.
  EXPECT_NEAR(List->FirstDataIndex(), 497, 5);
}

}  // namespace engine
