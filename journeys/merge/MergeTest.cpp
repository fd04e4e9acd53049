/*
 * Plays the merge-two game through its screen while the line, the servers, the token or the app
 * fail at awkward moments. The tests prepare the servers' state, touch the board, and compare what
 * is saved, what the player owns and how often SHOW_ERROR was requested. The order of steps
 * counts: pieces are laid while the game is closed, a fault is set before the step it should hit,
 * and the tutorial is skipped before free moves, since its hand allows only its own.
 */
#include "engine/frame/Calendar.h"
#include "engine/host/Application.h"
#include "engine/net/Network.h"
#include "engine/scene/World.h"
#include "game/minigames/merge/root/EntryPoint.h"
#include "journeys/player/MergeGame.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

// Side by side from (0, 4) on, for the next game. The first customer wants a "Tree3", and a "Tree9" is worth 128 coins.
void Lay(Player& player, const std::vector<std::string>& items) {
  // The size before each push gives both the id and the column: the first item gets id 60 at (0,
  // 4), the third gets id 62 at (2, 4).
  Json pieces = Json::array();
  for (auto& item : items) {
    pieces.push_back({{"Id", 60 + pieces.size()}, {"Item", item}, {"At", {pieces.size(), 4}}});
  }
  player.Servers().Change({{"MergeGame", {{"Pieces", pieces}}}});
}

void EnterTheMergeGameWith(Player& player, const std::vector<std::string>& items) {
  EnterTheMergeGame(player);
  // The first visit serves to get rid of the tutorial. The pieces are laid once it is closed, and
  // the second visit finds them on the board.
  player.Tap("TutorialSkip");
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  Lay(player, items);
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
}

void Sell(Player& player, IntVec2 cell) {
  // The button acts on the selected item, so the cell has to be tapped first.
  TapCell(player, cell);
  player.Tap("Info/Sell");
}

}  // namespace

// The hand allows nothing else until the order is filled.
TEST(Merge, ANewPlayerFollowsTheHandToTheFirstRewardAndComesBackRicher) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Picture("merge/first-merge");
  int coins = Owned(player, "Coins");
  // The hand doesn't let this one through, so the piece is still at (2, 4) for the next drag.
  DragItem(player, {2, 4}, {3, 4});
  DragItem(player, {2, 4}, {4, 4});
  player.Wait(1s);
  player.Picture("merge/onto-locked");
  DragItem(player, {4, 4}, {1, 5});
  player.Wait(1s);
  player.Picture("merge/generator");
  // The first tap selects.
  for (int tap = 0; tap < 3; ++tap) TapCell(player, {1, 5});
  auto saplings = CellsWith(player, "Tree1");
  // Stops the test here if there are fewer, since both are read by index below.
  ASSERT_EQ(saplings.size(), 2);
  // By column, then by row, so that the same sapling is dragged in each run. The merged one lies
  // where the second was.
  std::ranges::sort(saplings, {}, [](IntVec2 cell) { return std::pair(cell.x, cell.y); });
  DragItem(player, saplings[0], saplings[1]);
  player.Wait(1s);
  DragItem(player, saplings[1], {5, 5});
  player.Wait(1s);
  player.Picture("merge/order");
  player.Tap("Orders/Card");
  player.Wait(0.3s);
  player.Picture("merge/claim");

  player.Wait(2s);
  for (int tap = 0; tap < 2; ++tap) TapCell(player, {1, 5});
  player.Wait(1s);
  player.Picture("merge/inventory");
  player.Tap("Inventory/Slot");
  player.Tap("UpBubble/Card");
  player.Tap("Stage/Close");

  player.WaitFor("Games/Merge/Play");
  // The tap on the slot has taken the reward out, so none may be left. Further down, (5, 5) has to
  // be empty because the customer has got the tree.
  EXPECT_EQ(player.Servers().State()["MergeGame"]["Inventory"], Json::array());
  EXPECT_GT(Owned(player, "Coins"), coins);
  EXPECT_EQ(SavedItemAt(player, {5, 5}), "");
}

// Chests open by that.
TEST(Merge, ItsClockIsRightHoweverLongItHasLoaded) {
  Player player("new");
  player.WaitFor("Hud/MiniGames/Button");
  player.Servers().Break({.Route = "merge/v1/items/sequence", .How = Fault::Kind::Slow, .Seconds = 10, .Times = 1});
  EnterTheMergeGame(player);
  auto game = The<World>().Find<minigames::merge::EntryPoint>()->Rules.Lock();
  // This is positive when the game is behind. If the 10 seconds of loading were missing from its
  // clock, it would be far over the 2 that are allowed.
  std::chrono::duration<double> lag = The<Calendar>().UtcNow() - game->Parts().GetCurrentUtcTime();
  EXPECT_LT(lag.count(), 2);
}

TEST(Merge, AChestThatWasBegunJustBeforeTheGameWasPutAwayIsOpenAfterANight) {
  Player player("new");
  EnterTheMergeGameWith(player, {"ChestPark1", "ChestPark1"});
  auto tapTwice = [&](IntVec2 cell) {
    for (int tap = 0; tap < 2; ++tap) TapCell(player, cell);
  };
  for (int x : {0, 1}) {
    // The first chest is begun with a good line, the second without one. That line comes back only
    // after the nine hours, so the backend hears of the second chest when the night is over.
    bool isInATunnel = x == 1;
    The<Network>().SetOffline(isInATunnel);
    tapTwice({x, 4});
    player.LeaveFor(9h);
    The<Network>().SetOffline(false);
    tapTwice({x, 4});
    player.Wait(15s);
  }
  EXPECT_EQ(player.Servers().State()["MergeGame"]["Pieces"].size(), 4);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Merge, ASlowLineBringsTheBoardFirstAndThePicturesLater) {
  constexpr auto Sign = "Orders/Card/Items/Item/Icon/Spinner";
  Player player("new");
  player.WaitFor("Hud/MiniGames/Button");
  // Set before the game is entered, and for the pictures alone, so the board's own requests are as
  // fast as ever.
  player.Servers().Break({.Route = "catalogs/{id}/{version}/merge2/*", .How = Fault::Kind::Slow, .Seconds = 20});
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  EXPECT_TRUE(player.SeesNow(Sign));
  player.Picture("merge/late-pictures");
  player.Wait(20s);
  EXPECT_FALSE(player.SeesNow(Sign));
}

TEST(Merge, AFinishedQuestLeadsToItsRewardInTheTown) {
  Player player("new", {.Language = "ru", .ShowsFinishedMissions = true});
  // One short of the 20 that the quest asks for, so the single merge below finishes it.
  player.Servers().Change(ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 971, "Current": 19}]}})"));
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  player.Tap("Stage/Quest");
  player.Wait(0.5s);
  player.Picture("merge/quest-ru");
  DragItem(player, {2, 4}, {4, 4});
  player.Wait(1s);
  player.Tap("TutorialSkip");
  player.Wait(2s);
  player.Picture("merge/quest-done-ru");
  player.Tap("Stage/Quest");
  player.WaitFor(Text("Соедините 20 предметов"));
  player.Wait(2s);
  player.Picture("merge/quest-reward-ru");
}

// The customer pays also when the player leaves at that moment.
TEST(Merge, AClaimThatIsLeftInItsMidstIsKept) {
  Player player("new");
  int coins = Owned(player, "Coins");
  EnterTheMergeGameWith(player, {"Tree3"});
  player.Tap("Orders/Card");
  // The first test still takes its picture of the claim after 0.3 seconds, so at 0.1 it is well
  // under way.
  player.Wait(0.1s);
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  EXPECT_EQ(player.Servers().State()["MergeGame"]["Inventory"], Json{"ChestBoosters1"});
  EXPECT_EQ(Owned(player, "Coins"), coins + 24);
}

// The town shows at its end what the backend has.
TEST(Merge, WhatACustomerHasPaidReachesTheTownWhenTheLineIsGoodAgain) {
  Player player("new");
  int coins = Owned(player, "Coins");
  EnterTheMergeGameWith(player, {"Tree3"});
  // The claim gets no answer until Repair, so the coins have to stay as they were before that and
  // be 24 more afterwards.
  player.Servers().Break({.Route = "merge/v3/game/changeset", .How = Fault::Kind::Silence});
  player.Tap("Orders/Card");
  player.Wait(2s);
  player.Tap("Stage/Close");
  player.Wait(10s);
  EXPECT_EQ(Owned(player, "Coins"), coins);
  player.Servers().Repair();
  player.Tap("BackButton/Button");
  player.Wait(60s);
  EXPECT_EQ(Owned(player, "Coins"), coins + 24);
  player.Game().TakeErrors();
}

TEST(Merge, ASaleIsPaidOnceHoweverTheGameEnds) {
  Player player("new");
  EnterTheMergeGameWith(player, {"Tree9"});
  int coins = Owned(player, "Coins");
  // Each way comes right after the sale, without a wait for it to be told. In the last one, the
  // pause is all that the game hears before the crash.
  std::function<void()> waysToEnd[] = {
      [&] { player.Restart(); },
      [&] { player.Servers().ExpireToken(); },
      [&] {
        The<Application>().SetPaused(true);
        player.Crash();
      },
  };
  for (auto& end : waysToEnd) {
    Sell(player, {0, 4});
    end();
    player.WaitFor("Hud/MiniGames/Button");
    player.Wait(3s);
    // The expected sum grows inside the check, by one sale a round: 128, 256 and 384 above the
    // start. A sale that was lost or paid twice would miss it by 128.
    EXPECT_EQ(Owned(player, "Coins"), coins += 128);
    player.CheckUp();
    // The sale took the piece from (0, 4), so the next round needs another one there before the
    // game opens.
    Lay(player, {"Tree9"});
    EnterTheMergeGame(player);
  }
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

// They wait for it for a while, and begin again before it has come.
TEST(Merge, TheLastAnswerMayTakeItsTime) {
  Player player("new");
  EnterTheMergeGameWith(player, {"Tree9"});
  int coins = Owned(player, "Coins");
  // With Times at 1, this holds up just one changeset, the one that tells of the sale.
  player.Servers().Break({.Route = "merge/v3/game/changeset", .How = Fault::Kind::Slow, .Seconds = 12, .Times = 1});
  Sell(player, {0, 4});
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  player.CheckUp();
  Lay(player, {"Tree9"});
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
  // Longer than the 12 seconds before, and this time the game is opened again without a check in
  // between.
  player.Servers().Break({.Route = "merge/v3/game/changeset", .How = Fault::Kind::Slow, .Seconds = 40, .Times = 1});
  Sell(player, {0, 4});
  player.Tap("Stage/Close");
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  // Two sales of 128, each paid once although its answer was late.
  EXPECT_EQ(Owned(player, "Coins"), coins + 256);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Merge, AQuestKnowsWhatWasDoneInTheLastVisitHoweverLateThatIsTold) {
  Player player("new");
  player.Servers().Change(ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 971, "Current": 5}]}})"));
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  // Changesets fail for the rest of this visit, so the merge can be told only after Repair, around
  // the start of the next game. If that game read its quests before the merge was told, the bar
  // would say 5/20.
  player.Servers().Break({.Route = "merge/v3/game/changeset"});
  DragItem(player, {2, 4}, {4, 4});
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  player.Servers().Repair();
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
  player.Tap("TutorialSkip");
  EXPECT_EQ(player.Read("Quest/Bar/Progress"), "6/20");
  player.Game().TakeErrors();
}

// Whether it was the answer that was lost on the way, or what the player did.
TEST(Merge, ABadLineIsNotNoticed) {
  using enum Fault::Kind;
  Player player("new");
  player.WaitFor("Hud/MiniGames/Button");
  // Each of the two is cut off once, so the game opens only if it asks again.
  for (auto* route : {"merge/v1/game/start", "merge/v1/meta/version"}) {
    player.Servers().Break({.Route = route, .How = CutOff, .Times = 1});
  }
  // Six pieces make three pairs, one for each kind of fault: column 0 goes onto 1, then 2 onto 3
  // and 4 onto 5. Two "Tree8" become the "Tree9" that is sold for 128.
  EnterTheMergeGameWith(player, std::vector<std::string>(6, "Tree8"));
  int coins = Owned(player, "Coins"), x = 0;
  for (auto kind : {CutOff, Truncated, Garbage}) {
    player.Servers().Break({.Route = "merge/v3/game/changeset", .How = kind, .Times = 1});
    DragItem(player, {x, 4}, {x + 1, 4});
    Sell(player, {x + 1, 4});
    player.Wait(15s);
    // The changeset has to be sent again after the fault, and that may neither lose the sale nor
    // pay it twice.
    EXPECT_EQ(Owned(player, "Coins"), coins += 128) << NameOf(kind);
    x += 2;
  }
  EXPECT_FALSE(player.SeesNow("Stage/Restart")) << "Nothing is new";
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Merge, ALessonThatTheBackendCannotTakeEndsNoGame) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Servers().Break({.Route = "merge/v1/game/tutorial/steps/{step}", .Status = 503});
  player.Tap("TutorialSkip");
  player.Wait(5s);
  // Exactly one, so the step isn't tried again within these five seconds.
  EXPECT_EQ(player.Servers().Requests().Count("[Error] 503"), 1);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
}

// The host has a new one, with which the town begins.
TEST(Merge, WhatWasDoneWithAnExpiredTokenIsToldInTheTown) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  player.Servers().ExpireToken();
  DragItem(player, {2, 4}, {2, 3});
  // Nothing is tapped to get here. The refused token alone ends the game and brings the town.
  player.WaitFor("Hud/MiniGames/Button");
  player.Wait(2s);
  EXPECT_EQ(SavedItemAt(player, {2, 3}), "ParkGen1");
  EnterTheMergeGame(player);
  // Looked at once more because a game that began from an older state could have put the piece
  // back.
  EXPECT_EQ(SavedItemAt(player, {2, 3}), "ParkGen1");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Merge, ATokenThatExpiresOnTheWayThereIsRenewed) {
  Player player("new");
  player.Tap("Hud/MiniGames/Button");
  player.WaitFor("Games/Merge/Play");
  // The list of games is already open, so it is the way into the merge game that meets the old
  // token.
  player.Servers().ExpireToken();
  player.Tap("Games/Merge/Play");
  EnterTheMergeGame(player);
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Game().TakeErrors();
}

TEST(Merge, OnlyALongTunnelIsNoticedBeforeThePlayerLeaves) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  The<Network>().SetOffline(true);
  DragItem(player, {2, 4}, {2, 3});
  // Both moves are made without a line, and after 60 seconds they still get through with no error
  // shown. The 80 seconds further down are too many.
  player.Wait(60s);
  DragItem(player, {2, 3}, {3, 3});
  The<Network>().SetOffline(false);
  player.Wait(15s);
  EXPECT_EQ(SavedItemAt(player, {3, 3}), "ParkGen1");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);

  The<Network>().SetOffline(true);
  DragItem(player, {3, 3}, {2, 3});
  player.Wait(80s);
  player.WaitFor("Host/Error/Button");
  // The error screen is left standing without a line for a while. The move has to outlast that as
  // well and be saved after the tap.
  player.Wait(40s);
  The<Network>().SetOffline(false);
  player.Tap("Host/Error/Button");
  WaitForTheMergeGame(player);
  EXPECT_EQ(SavedItemAt(player, {2, 3}), "ParkGen1");
  player.Game().TakeErrors();
}

TEST(Merge, WhatTheBackendNeverTakesLeadsBackToItsBoard) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  // Without Times the fault stays until Repair, so sending again can't help.
  player.Servers().Break({.Route = "merge/v3/game/changeset"});
  DragItem(player, {2, 4}, {2, 3});
  player.Wait(60s);
  player.Tap("Host/Error/Button");
  player.Wait(60s);
  WaitForTheMergeGame(player);
  // The move to (2, 3) was refused, so the piece is back where it began. The next drag starts from
  // (2, 4) and would move nothing if the screen still had the piece at (2, 3).
  EXPECT_EQ(SavedItemAt(player, {2, 4}), "ParkGen1");
  player.Servers().Repair();
  DragItem(player, {2, 4}, {3, 4});
  player.Wait(11s);
  EXPECT_EQ(SavedItemAt(player, {3, 4}), "ParkGen1");
  player.Game().TakeErrors();
}

TEST(Merge, WhoLeavesInATunnelComesOutWhereTheyWentAndLosesNoMove) {
  Player player("new", {.ShowsFinishedMissions = true});
  player.Servers().Change(ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 971, "Current": 19}]}})"));
  // Leaving without a line ends at the error screen. Its button, tapped when the line is back,
  // must lead on to where the given way goes: "Stage/Close" to the list of games, "Stage/Quest" to
  // the quest in the town.
  auto leaveInATunnel = [&](const Target& way) {
    The<Network>().SetOffline(true);
    player.Wait(2s);
    player.Tap(way);
    player.WaitFor("Host/Error/Button");
    The<Network>().SetOffline(false);
    player.Tap("Host/Error/Button");
  };
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  DragItem(player, {2, 4}, {2, 3});
  leaveInATunnel("Stage/Close");
  player.Tap("Games/Merge/Play");
  WaitForTheMergeGame(player);
  EXPECT_EQ(SavedItemAt(player, {2, 3}), "ParkGen1");

  // This one is a merge and takes the quest from 19 to 20. The 12 seconds let it be told before
  // the next tunnel.
  DragItem(player, {2, 3}, {4, 4});
  player.Wait(12s);
  player.Tap("TutorialSkip");
  leaveInATunnel("Stage/Quest");
  player.WaitFor(Text("Merge 20 items"));
  player.Game().TakeErrors();
}

TEST(Merge, ATunnelThatServersFollowLeadsBackToTheBoard) {
  Player player("new");
  EnterTheMergeGame(player);
  player.Tap("TutorialSkip");
  The<Network>().SetOffline(true);
  player.Wait(12s);
  // The servers go down before the line is back, so there is no moment between in which the game
  // could reach them.
  player.Servers().Kill();
  The<Network>().SetOffline(false);
  DragItem(player, {2, 4}, {2, 3});
  player.Wait(60s);
  player.WaitFor("Host/Error/Button");
  player.Servers().Revive();
  player.Tap("Host/Error/Button");
  WaitForTheMergeGame(player);
  EXPECT_EQ(SavedItemAt(player, {2, 3}), "ParkGen1");
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  player.Game().TakeErrors();
}

TEST(Merge, OneThatNeverBeginsLeadsBackToTheTown) {
  Player player("new");
  player.Servers().Break({.Route = "merge/v1/game/start"});
  player.Tap("Hud/MiniGames/Button");
  player.Tap("Games/Merge/Play");
  // The fault has no Times, so the start fails again. The first error's button leads to another
  // try, the second's to the town.
  for (int tries : {1, 2}) {
    player.WaitUntil("that is told", [&] { return player.CountRequests("SHOW_ERROR") == tries; });
    player.Tap("Host/Error/Button");
  }
  player.WaitFor("Games/Merge/Play");
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 2);
  player.Game().TakeErrors();
}

TEST(Merge, AFailureShowsOneErrorScreenAndThenTheBoardAsItWasLeft) {
  Player player("new");
  auto goOnAfterError = [&] {
    player.WaitFor("Host/Error/Button");
    // This matters for the last part, which kills the servers. In the loop, each fault is used up
    // after one request.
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
  player.Tap("TutorialSkip");
  DragItem(player, {2, 4}, {3, 4});
  // Time for the first move to be saved, so that only the merge after Kill is at stake.
  player.Wait(11s);
  player.Servers().Kill();
  DragItem(player, {3, 4}, {4, 4});
  player.Wait(60s);
  goOnAfterError();
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 4);
  player.Tap("TutorialSkip");
  DragItem(player, {4, 4}, {3, 5});
  player.Tap("Stage/Close");
  player.WaitFor("Games/Merge/Play");
  // The "ParkGen2" was made while the servers were down, so finding it here shows that the merge
  // outlived the error.
  EXPECT_EQ(SavedItemAt(player, {3, 5}), "ParkGen2");
  player.Game().TakeErrors();
}

}  // namespace journeys
