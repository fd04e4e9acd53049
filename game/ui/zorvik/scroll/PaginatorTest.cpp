/*
 * Runs a paginator, a snapper and a list of titles together in one small scene. The fixture reads
 * the scene from JSON, fills the list of things with five letters and draws a frame. The tests
 * then move that list, either directly or with a finger, and check what the pages were told, where
 * the titles went and where the list came to rest.
 */
#include "game/ui/zorvik/scroll/Paginator.h"

#include "engine/assets/ObjectReader.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/ui/zorvik/scroll/PaginatorCell.h"
#include "game/ui/zorvik/scroll/PaginatorScrollerDelegate.h"
#include "game/ui/zorvik/scroll/Snapper.h"
#include "game/ui/zorvik/scroll/SpacingCell.h"

namespace ui::zorvik {

namespace {

// A letter for each thing, and "_" for a spacer of 40 points.
struct Letters : Object, IListDelegate {
  explicit Letters(std::string cells) : Cells(std::move(cells)) {
    Thing->AddComponent<ListCellView>();
    Spacer->AddComponent<SpacingCell>();
  }

  bool IsSpacer(int index) const { return Cells[size_t(index)] == '_'; }
  int GetNumberOfCells(ListScroller&) override { return int(Cells.size()); }
  float GetCellViewSize(ListScroller&, int index) override { return IsSpacer(index) ? 40 : 200; }
  Ref<ListCellView> GetCellView(ListScroller& list, int index) override {
    // Each kind has its own prototype, so a spacer's cell is still a SpacingCell when the snapper
    // looks at it.
    return list.GetCellView((IsSpacer(index) ? Spacer : Thing)->GetComponent<ListCellView>());
  }

  std::string Cells;
  Ref<SceneObject> Thing = New<SceneObject>("Thing", New<RectTransform>());
  Ref<SceneObject> Spacer = New<SceneObject>("Spacer", New<RectTransform>());
};

// A list of things, 200 points each, which come to rest ten points from its left, and one with titles for its pages.
struct PaginatorTest : testing::Test {
  PaginatorTest() {
    // The window is 320 wide, so the list looks for its cell at 0.3125 * 320 = 100 points and
    // brings it to 0.03125 * 320 = 10, which is the left padding. Things then rest at 0, 210, 420,
    // 630 and 840. The right padding of 110 makes the content 1160 long, just enough for the last
    // one to reach 840.
    Screen = ObjectReader("pages.json").ReadOne(ParseJson(R"({
      "RectTransform": {}, "Canvas": {}, "children": [
        {
          "name": "Things", "RectTransform": {"Size": [320, 200]}, "Image": {}, "ui.zorvik.Paginator": {},
          "ListScroller": {
            "Direction": "AxisX", "Spacing": 10, "Padding": {"Left": 10, "Right": 110},
            "SnapWatchOffset": 0.3125, "SnapJumpToOffset": 0.03125, "SnapCellCenterOffset": 0
          },
          "ui.zorvik.Snapper": {"Scroller": "."}
        },
        {
          "name": "Titles", "RectTransform": {"Position": [0, 300], "Size": [200, 40]},
          "ListScroller": {"Direction": "AxisX"},
          "ui.zorvik.PaginatorScrollerDelegate": {
            "Scroller": ".", "Paginator": "Things", "AddDataToPaginator": true, "CellPrototype": "Title"
          },
          "children": [{
            "name": "Title", "active": false, "RectTransform": {}, "Image": {},
            "ui.zorvik.UIButton": {}, "ui.zorvik.PaginatorCell": {"Button": "."}
          }]
        }
      ]
    })"));
    The<World>().ActiveScene().Add(Screen);
    Things = Get<ListScroller>("Things");
    Fill("ABCDE");
    Game.Frame();
  }

  template <class T>
  Ref<T> Get(std::string_view name) {
    return Screen->GetTransform().Find(name)->Owner().GetComponent<T>();
  }

  void Fill(std::string cells) {
    Things->SetDelegate(New<Letters>(std::move(cells)));
    Things->ReloadData();
  }

  void ScrollTo(float position) {
    Things->SetScrollPosition(position);
    // The frame lets those who follow the list catch up before anything is checked.
    Game.Frame();
  }

  // Draws a finger over the list in even steps, lifts it and lets the list settle.
  float Drag(float way, float seconds) {
    // A point over the list of things.
    Vec2 finger{187, 406};
    Game.Press(finger);
    for (int i = 0; i < 4; ++i) {
      finger.x += way / 4;
      The<Input>().Move(0, finger);
      Game.Frame(seconds);
    }
    Game.Release();
    // Longer than the snapper's tween of 0.2 seconds.
    Game.Run(0.5f);
    return Things->ScrollPosition();
  }

  using Pages = std::vector<Ref<PaginatorData>>;
  static Pages MakePages(std::initializer_list<DataRange> ranges) {
    Pages pages;
    for (auto range : ranges) pages.push_back(New<PaginatorData>(range));
    return pages;
  }
  // A shown page reads as its factor and direction, such as 0.50<, and a hidden one as a dash.
  static std::string Told(const Pages& pages) {
    std::string told;
    for (auto& page : pages) {
      told += page->IsShown() ? fmt::format("{:.2f}{} ", page->PositionFactor(), page->Direction() ? '>' : '<') : "- ";
    }
    return told;
  }

  TestGame Game;
  Ref<SceneObject> Screen;
  Ref<ListScroller> Things;
};

}  // namespace

TEST_F(PaginatorTest, TellsPagesHowNearTheyAre) {
  auto paginator = Get<Paginator>("Things");
  auto single = MakePages({{0, 0}, {1, 1}, {2, 2}, {4, 4}}), wide = MakePages({{0, 1}, {2, 4}});
  paginator->AddElements(single);
  paginator->AddElements(wide);
  // Halfway from the first thing to the second, at 210. The wide page holds both, so it stays at
  // 1.00.
  ScrollTo(105);
  EXPECT_EQ(Told(single), "0.50< 0.50> 0.00> - ");
  EXPECT_EQ(Told(wide), "1.00> 0.00> ");
  ScrollTo(210);
  EXPECT_EQ(Told(single), "0.00< 1.00< 0.00> - ") << "the second one rests";
  // The way from 210 to 420 is (366 - 210) / 210 = 0.74 done.
  ScrollTo(366);
  EXPECT_EQ(Told(single), "- 0.26< 0.74> - ");
  EXPECT_EQ(Told(wide), "0.26< 0.74> ");
  ScrollTo(840);
  EXPECT_EQ(Told(single), "- - - 1.00> ");
  // The second thing starts at 10 + 210 = 220 in the content and is 200 long. An index beyond the
  // data gives zeros.
  EXPECT_EQ(paginator->GetLastPositionsFor(1), Vec2(220, 420));
  EXPECT_EQ(paginator->GetLastPositionsFor(9), Vec2(0, 0));
}

TEST_F(PaginatorTest, PassesOverSpacers) {
  auto pages = MakePages({{0, 0}, {2, 2}});
  Get<Paginator>("Things")->AddElements(pages);
  Fill("A_BCD");
  // The spacer of 40 and two gaps of 10 put B 260 points after A, so 130 is halfway. Ranges count
  // the spacers too, hence B is 2.
  ScrollTo(130);
  EXPECT_EQ(Told(pages), "0.50< 0.50> ");

  pages[1]->SetDataRange({1, 1});
  Fill("_ABCD");
  // A rests at 50 here, but with only a spacer before it its page is already full at 5.
  ScrollTo(5);
  EXPECT_EQ(Told(pages), "0.00< 1.00> ") << "nothing comes before it";
}

TEST_F(PaginatorTest, TellsAPageOnceThatItWentAndNothingAfterThat) {
  auto page = MakePages({{0, 0}})[0];
  auto paginator = Get<Paginator>("Things");
  paginator->AddElement(page);
  int told = 0;
  AddTo(Game, page->Changed().Subscribe([&] { ++told; }));
  // The first thing ends at 210, so its page is out of the window before any frame has shown it.
  ScrollTo(300);
  EXPECT_EQ(told, 0);
  ScrollTo(0);
  EXPECT_EQ(std::exchange(told, 0), 2) << "that it came, and where it is";
  // Only the first of these steps takes the page out of the window. The other two have nothing to
  // tell.
  for (float position : {300, 400, 500}) ScrollTo(position);
  EXPECT_EQ(told, 1);
}

TEST_F(PaginatorTest, APageBelongsToOnePaginator) {
  auto page = MakePages({{0, 0}})[0];
  auto first = Get<Paginator>("Things"), second = Get<ListScroller>("Titles")->Owner().AddComponent<Paginator>();
  // Adding it a second time must not list it twice.
  for (int i = 0; i < 2; ++i) first->AddElement(page);
  EXPECT_EQ(first->Elements().size(), 1u);
  second->AddElement(page);
  EXPECT_TRUE(first->Elements().empty());
  EXPECT_EQ(page->CurrentPaginator(), second);
}

TEST_F(PaginatorTest, TheTitlesGoAlong) {
  auto titles = Get<PaginatorScrollerDelegate>("Titles");
  auto place = [&] { return titles->Scroller()->ScrollPosition(); };
  // The titles are 200 wide, as CellSize is below 0 and the window leaves 320 - 120. The second
  // page holds two things, so the titles stand still at 200 while the list goes from 210 to 420.
  // At 525, halfway to the fourth thing, they are halfway from 200 to 400.
  titles->SetData(MakePages({{0, 0}, {1, 2}, {3, 3}, {4, 4}}));
  for (auto [things, title] :
       {std::pair(0, 0), {105, 100}, {210, 200}, {315, 200}, {420, 200}, {525, 300}, {840, 600}}) {
    ScrollTo(float(things));
    EXPECT_NEAR(place(), title, 0.01) << things;
  }
  for (float position : {740, 525, 420, 105}) ScrollTo(position);
  EXPECT_NEAR(place(), 100, 0.01) << "back again";

  ScrollTo(840);
  // Data is copied into the argument, so the delegate can be given its own pages again.
  titles->SetData(titles->Data());
  EXPECT_NEAR(place(), 600, 0.01) << "filled anew, it is still there";

  int clicked = -1;
  auto cell = titles->Scroller()->CellViewAt(3).As<PaginatorCell>();
  AddTo(Game, cell->Clicked().Subscribe([&](auto& self) { clicked = self->Data()->GetDataRange().First; }));
  // The titles lie 300 points from the list of things, whose middle is at 406.
  Game.Tap({187, 706});
  // The last title stands for the fifth thing, as the second page took two.
  EXPECT_EQ(clicked, 4);

  // A single page has no neighbour to move towards, so the titles go to their start.
  titles->SetData(MakePages({{0, 4}}));
  ScrollTo(0);
  EXPECT_EQ(place(), 0);
}

TEST_F(PaginatorTest, TheListComesToRestWithAThingAtItsStart) {
  for (float seconds : {0.008f, 1.0f / 60, 0.1f}) {
    // Near 150 the list looks at about 250, which is in the second thing, from 220 to 420.
    EXPECT_NEAR(Drag(-150, seconds), 210, 0.01) << seconds;
    // Back from 210 to about 150, it still looks into the second thing.
    EXPECT_NEAR(Drag(60, seconds), 210, 0.01) << "too little to get away from it";
    // Near 60 it looks at about 160, inside the first thing, which ends at 210.
    EXPECT_NEAR(Drag(150, seconds), 0, 0.01) << seconds;
  }
  EXPECT_NEAR(Drag(200, 0.016f), 0, 0.01) << "pulled beyond its end";

  Fill("A_BC_");
  // It looks at about 230, in the spacer from 220 to 260, so the next thing, which starts at 270,
  // is brought to 10.
  EXPECT_NEAR(Drag(-130, 0.016f), 260, 0.01) << "not on a spacer";
}

TEST_F(PaginatorTest, AFingerMayCatchTheListOnItsWay) {
  Vec2 finger{187, 406};
  Game.Press(finger);
  Game.Move(finger - Vec2(128, 0));
  Game.Release();
  // A quarter of the tween's time, so the list is still on its way to 210.
  Game.Run(0.05f);
  float caught = Things->ScrollPosition();
  EXPECT_GT(caught, 121);
  EXPECT_LT(caught, 209);

  Game.Press(finger, 0);
  Game.Press(finger, 1);
  Game.Move(finger + Vec2(20, 0), 0);
  float held = Things->ScrollPosition();
  // The second finger moves across the list's direction and lifts, which must not start a snap
  // while the first is down.
  Game.Move(finger + Vec2(0, 20), 1);
  Game.Release(1);
  Game.Run(0.5f);
  EXPECT_NEAR(Things->ScrollPosition(), held, 0.01) << "the other finger still holds it";
  Game.Release(0);
  Game.Run(0.5f);
  EXPECT_NEAR(Things->ScrollPosition(), 210, 0.01);
}

}  // namespace ui::zorvik
