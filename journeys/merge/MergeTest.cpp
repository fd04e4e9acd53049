#include "journeys/player/MergeGame.h"
#include "journeys/player/Town.h"

namespace journeys {

TEST(Merge, ANewPlayerFillsTheirFirstOrderAndComesBackRicher) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Picture("merge/board");
  int coins = Owned(player, "Coins");
  // Both of what they have make one that wakes the next, which makes saplings.
  DragItem(player, {2, 4}, {4, 4});
  DragItem(player, {4, 4}, {1, 5});
  player.Wait(1s);
  for (int tap = 0; tap < 2; ++tap) TapCell(player, {1, 5});
  auto saplings = CellsWith(player, "Tree1");
  ASSERT_EQ(saplings.size(), 2);
  DragItem(player, saplings[0], saplings[1]);
  DragItem(player, saplings[1], {5, 5});
  player.Wait(1s);
  player.Picture("merge/order");
  player.Tap("Orders/Card");
  player.Wait(0.3s);
  player.Picture("merge/claim");
  player.Tap("Stage/Close");

  player.WaitFor("Games/Merge/Play");
  EXPECT_EQ(player.Servers().State()["MergeGame"]["Inventory"], Json{"ChestBoosters1"});
  EXPECT_GT(Owned(player, "Coins"), coins);
  EXPECT_EQ(SavedItemAt(player, {5, 5}), "");
}

TEST(Merge, AFinishedQuestLeadsToItsRewardInTheTown) {
  Player player("new", {.Language = "ru", .ShowsFinishedMissions = true});
  player.Servers().Change(ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 971, "Current": 19}]}})"));
  EnterTheMergeGame(player);
  player.Tap("Stage/Quest");
  player.Wait(0.5s);
  player.Picture("merge/quest-ru");
  DragItem(player, {2, 4}, {4, 4});
  player.Wait(1s);
  player.Picture("merge/quest-done-ru");
  player.Tap("Stage/Quest");
  player.WaitFor(Text("Соедините 20 предметов"));
  player.Wait(2s);
  player.Picture("merge/quest-reward-ru");
}

TEST(Merge, AFailureShowsOneErrorScreenAndThenTheLastGoodBoard) {
  Player player("new");
  auto goOnAfterError = [&] {
    player.WaitFor("Host/Error/Button");
    player.Servers().Revive();
    player.Tap("Host/Error/Button");
    WaitForTheMergeGame(player);
  };
  // At the start, and for something that could be done without.
  for (auto* route : {"merge/v1/items/sequence", "merge/v1/game/start", "merge/v1/game/tutorial/steps"}) {
    player.Servers().Break({.Route = route, .Times = 1});
    player.Tap("Hud/MiniGames/Button");
    player.Tap("Games/Merge/Play");
    goOnAfterError();
    player.Tap("Stage/Close");
    player.Tap("BackButton/Button");
  }
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 3);

  EnterTheMergeGame(player);
  DragItem(player, {2, 4}, {3, 4});
  player.Wait(11s);
  player.Servers().Kill();
  DragItem(player, {3, 4}, {4, 4});
  goOnAfterError();
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 4);
  DragItem(player, {3, 4}, {3, 5});
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  EXPECT_EQ(SavedItemAt(player, {3, 5}), "ParkGen1");
  player.Game().TakeErrors();
}

}  // namespace journeys
