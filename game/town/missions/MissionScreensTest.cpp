/*
 * Checks what the mission list and the cards of the details put on show. The fixture supplies
 * missions from JSON, and Picture stands for a picture that is still being loaded, which a test
 * completes when it wants the answer to come. Most checks look at cells by index or at objects by
 * their path inside a cell, so they depend on the order of rows and on the names in the scene. The
 * last test needs no screen and checks calculations alone.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/town/missions/card/QuestCardRequirementView.h"
#include "game/town/missions/parts/ImageView.h"
#include "game/town/missions/test/MissionFixture.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::missions {

namespace {

struct MissionScreens : MissionFixture {
  // Gives the component T of the object at a path inside a cell. The path must exist and its
  // object must have a T, since both are dereferenced at once.
  template <class T>
  static T& Part(const Ref<ListCellView>& cell, const std::string& path) {
    return *cell->GetTransform().Find(path)->Owner().template GetComponent<T>();
  }
};

constexpr auto Reached = R"({"status": "PROGRESS_REACHED"})", Special = R"({"missionSpec": {"section": "special"}})";

}  // namespace

TEST_F(MissionScreens, AMissionHasTheUsualPictureWhileItsOwnCannotBeHad) {
  Have({R"({"missionSpec": {"clientParameters": {"viewElements": ["Image_AssetKet_previews/well"]}}})"});
  auto view = Make<MissionsUIView>(Config->MissionsUIView);
  auto list = AddTo(Game, New<MissionsScrollLogic>({view, Missions, AddTo(Game, New<DailyRewardsLogic>({})), Load}));
  list->UpdateScroller();
  // Picture isn't completed during this run, so the image has to be enabled without it, and has to
  // stay so when the rows are filled again.
  Game.Run(5);
  list->UpdateScroller();
  auto image = The<World>().Find<ImageView>()->Owner().GetComponent<Image>();
  EXPECT_TRUE(image->IsEnabled()) << "Also when the missions have been read anew";
  // The answer comes after the second update and must still reach the image found before it.
  Picture.Complete(The<Assets>().Load<Sprite>("taxi"));
  EXPECT_EQ(image->GetSprite(), The<Assets>().Load<Sprite>("taxi"));
}

TEST_F(MissionScreens, RowsGrowWithTheirTextsAndFurtherSectionsHaveTheLastTitle) {
  Have(
      {Reached, "{}",
       R"({"missionTextsView": {"name": "Build a house, and then another, and then a road between the two, and a shop beside that road"}})",
       Special});
  auto view = Make<MissionsUIView>(Config->MissionsUIView);
  auto rows = AddTo(Game, New<MissionsScrollLogic>({view, Missions, AddTo(Game, New<DailyRewardsLogic>({})), Load}));
  rows->UpdateScroller();

  auto& list = *view->Scroller;
  auto height = [&](int row) {
    return list.PositionOf(row, ListScroller::Edge::After) - list.PositionOf(row, ListScroller::Edge::Before);
  };
  // The header, the days, and three sections.
  ASSERT_EQ(list.NumberOfCells(), 2 + 2 + 3 + 2);
  // Counted from 0, the titles are rows 2, 4 and 7. Row 5 is the plain mission and row 6 the one
  // with the long name.
  EXPECT_EQ(height(5), 84);
  EXPECT_GT(height(6), 100);
  EXPECT_LT(height(2), height(4));
  EXPECT_EQ(height(4), height(7));
  EXPECT_TRUE(list.CellViewAt(1)->GetTransform().Find("Nothing")->Owner().IsActive());

  // The list is moved off its top first, or a jump back to 0 during the update would go unnoticed.
  list.SetScrollPosition(40);
  rows->UpdateScroller();
  EXPECT_NEAR(list.ScrollPosition(), 40, 0.1);
}

TEST_F(MissionScreens, CardsLieInSectionsAndTheirOwnersGoAlong) {
  Have({R"({"missionSpec": {"section": "special", "clientParameters": {"characterImageKey": "granny"}}})", Special,
        "{}", Reached, Special, Special, Special});
  ShowCards(1);
  auto &cards = *Details->MasterScroller, &owners = *Details->OwnersScroller;
  // There are two cells more than missions, so a cell's index is not a place among the seven
  // missions.
  EXPECT_EQ(cards.NumberOfCells(), 7 + 2);
  // One header for the reached mission, one for the plain one and one for the five special ones.
  EXPECT_EQ(Details->HeaderScroller->NumberOfCells(), 3);
  EXPECT_TRUE(cards.CellViewAt(4)->GetTransform().Find("Pose/Card/Flag")->Owner().IsActive());
  EXPECT_FALSE(cards.CellViewAt(5)->GetTransform().Find("Pose/Card/Flag")->Owner().IsActive());

  // Her picture comes when her place shows somebody else.
  Details->Snap->JumpTo(7);
  Game.Run(1);
  Picture.Complete(The<Assets>().Load<Sprite>("taxi"));
  Game.Frame();
  EXPECT_EQ(Target, 6);
  EXPECT_NEAR(owners.ScrollPosition(), cards.ScrollPosition(), 0.1);
  // The late picture must not appear at the current cell or at its neighbours.
  for (int cell : {6, 7, 8}) EXPECT_FALSE(Part<Image>(owners.CellViewAt(cell), "Figure").IsEnabled());

  // Back at cell 4 the figure is there without a second Complete, so the late answer was kept.
  Details->Snap->JumpTo(4);
  Game.Run(1);
  EXPECT_TRUE(Part<Image>(owners.CellViewAt(4), "Figure").IsEnabled());
}

TEST_F(MissionScreens, ALoneRewardHasNoTitleAndPlaysItsCompletion) {
  Have({Reached});
  ShowCards(1, true);
  // Counts can't be negative, so a sum of 0 means that both scrollers are empty.
  EXPECT_EQ(Details->HeaderScroller->NumberOfCells() + Details->IndexersScroller->NumberOfCells(), 0);

  auto card = Details->MasterScroller->CellViewAt(0);
  // Reads the five things that the animation changes into one tuple, so that a single comparison
  // covers them.
  auto pose = [&] {
    return std::tuple(Part<RectTransform>(card, "Pose/Card/Task/Numbers/Current/Window/Rolling").AnchoredPosition().y,
                      Part<RectTransform>(card, "Pose/Card/Emblem/Headers/Done").AnchoredPosition().y,
                      Part<CanvasGroup>(card, "Pose/Card/Task/Progress/Stamp").Alpha,
                      Part<Image>(card, "Pose/Card/Buttons").FillAmount(),
                      card->GetTransform().Find("Pose/Card/Emblem/Glow")->Owner().IsActive());
  };
  // The number starts 24 and the heading 44 below their places, with the stamp and the button area
  // empty and the glow off. At the end both offsets are 0 and the rest is fully shown.
  auto atStart = std::tuple(-24, -44, 0, 0, false), atEnd = std::tuple(0, 0, 1, 1, true);
  EXPECT_EQ(pose(), atStart);
  Game.Run(2);
  EXPECT_EQ(pose(), atEnd);
  EXPECT_EQ(Part<Text>(card, "Pose/Card/Task/Numbers/Current/Window/Rolling").GetText(), "<b>3</b>");

  // An animation that is cut short leaves nothing behind for the next mission.
  card.As<CardCellView>()->SetCompleted(true);
  // Shorter than the 2 that the whole animation was given above, so SetInProgress interrupts it.
  Game.Run(0.7f);
  card.As<CardCellView>()->SetInProgress();
  Game.Run(2);
  // The number and the buttons keep their final values, while the heading, the stamp and the glow
  // are back where they started.
  EXPECT_EQ(pose(), std::tuple(0, -44, 0, 1, false));
  EXPECT_EQ(Part<RectTransform>(card, "Pose").AnchoredPosition(), Vec2(0));
}

TEST_F(MissionScreens, SizesAndTheRequirementAreWorkedOut) {
  MasterScrollSizeConfig phone(360);
  // A card of 300 with 30 on either side fills the width of 360.
  EXPECT_EQ(std::tuple(phone.Margin, phone.SpacerCellSize, phone.CardCellViewSize), std::tuple(30, 30, 300));
  EXPECT_FLOAT_EQ(phone.Spacing, 630.0f / 31);

  // Twenty marks still fit in one row with the gap down to 9, while 26 are split into two rows of
  // 13 and have the gap of 14 again.
  for (auto [count, columns, gap] : {std::tuple{1, 1, 6}, {3, 3, 14}, {20, 20, 9}, {26, 13, 14}}) {
    IndexerGrid grid(count, 360);
    EXPECT_EQ(std::pair(grid.Columns, grid.Gap), std::pair(columns, gap)) << count;
  }

  using testing::Pair;
  // The text is split around its placeholder, which must occur exactly once. With none or with
  // two, both halves are empty.
  EXPECT_THAT(QuestCardRequirementView::ParseText("From level $LEVEL on"), Pair("From level ", " on"));
  for (auto text : {"Soon", "$LEVEL or $LEVEL"}) EXPECT_THAT(QuestCardRequirementView::ParseText(text), Pair("", ""));
}

}  // namespace town::missions
