/*
 * Drives the mission screens by touch and by changes of the screen's size. Frames are run after
 * each change so that scrolling and layout can follow before something is checked. The first two
 * tests compare scroll positions in the details, and the last one compares row heights in the
 * list.
 */
#include "engine/canvas/ListScroller.h"
#include "engine/draw/Screen.h"
#include "game/town/missions/test/MissionFixture.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::missions {

namespace {

struct MissionGestures : MissionFixture {};

}  // namespace

TEST_F(MissionGestures, TheOwnersStayWithCardsThatAreHeldBeyondTheirEnd) {
  constexpr auto Granny =
      R"({"missionSpec": {"section": "special", "clientParameters": {"characterImageKey": "granny"}}})";
  Have({Granny, Granny, Granny});
  ShowCards(1);
  Game.Frame();
  auto &cards = *Details->MasterScroller, &owners = *Details->OwnersScroller;
  EXPECT_TRUE(owners.Scroll().IsLed);
  auto& rect = RectOf(cards);
  Vec2 middle(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
  Game.Press(middle);
  // The pointer goes 150 to the right in ten steps and isn't released, so the cards are held below
  // position 0 when they are compared.
  for (int i = 1; i <= 10; ++i) Game.Move(middle + Vec2(15 * i, 0));
  Game.Run(0.5f);
  EXPECT_LT(cards.ScrollPosition(), -30);
  EXPECT_NEAR(owners.ScrollPosition(), cards.ScrollPosition(), 1);
}

TEST_F(MissionGestures, ACardStaysInTheMiddleWhenThePhoneIsTurned) {
  Have({"{}", "{}", "{}", "{}", "{}", "{}"});
  ShowCards(3);
  Game.Frame();
  auto& snap = *Details->Snap;
  int card = snap.GetCurrentIndex();
  for (IntVec2 size : {IntVec2(812, 375), IntVec2(600, 812), IntVec2(375, 812)}) {
    The<Screen>().SetSize(size);
    Game.Run(1);
    EXPECT_EQ(snap.GetCurrentIndex(), card) << size.x;
    // The cell's position is asked for anew at each size, because it may change with the width
    // while the index must not.
    EXPECT_NEAR(snap.GetCurrentPosition(), snap.GetCellPosition(card), 2) << size.x;
  }
}

TEST_F(MissionGestures, RowsGrowWhenTheWindowGetsSlimmer) {
  Have(
      {R"({"missionTextsView": {"name": "Build a house, and then another, and then a road between the two, and a shop beside that road"}})"});
  The<Screen>().SetSize({900, 812});
  Game.Frame();
  auto view = Make<MissionsUIView>(Config->MissionsUIView);
  auto rows = AddTo(Game, New<MissionsScrollLogic>({view, Missions, AddTo(Game, New<DailyRewardsLogic>({})), Load}));
  rows->UpdateScroller();
  Game.Frame();
  The<Screen>().SetSize({360, 780});
  Game.Run(0.5f);
  auto& list = *view->Scroller;
  auto height = [&](int row) {
    return list.PositionOf(row, ListScroller::Edge::After) - list.PositionOf(row, ListScroller::Edge::Before);
  };
  // Taken before UpdateScroller, so this is the height the list reached by itself when the width
  // fell from 900 to 360. The rebuild below must arrive at the same one.
  float given = height(3);
  rows->UpdateScroller();
  EXPECT_NEAR(given, height(3), 1) << "what it needs";
}

}  // namespace town::missions
