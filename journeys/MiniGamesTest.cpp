/*
 * Plays the match-three game from the town's sheet of games to the win or lose screen and back,
 * with healthy servers and with failing ones. A test first sets the player's state on the
 * simulated servers, then opens the games, starts a level and plays it, ends it at once or closes
 * it. Faults stay in force until they are repaired, unless they are limited to a number of times,
 * so where a fault is set decides which request meets it. The results are compared on the screen,
 * in the servers' state and in the recorded requests and messages. The levels list is shared with
 * the running game, so a change to it has to be undone.
 */
#include "engine/assets/Assets.h"
#include "engine/net/Network.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/match3/levels/LevelConfig.h"
#include "game/minigames/match3/stage/BoardCameraSystem.h"
#include "game/minigames/match3/test/TestScreens.h"
#include "journeys/player/Games.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

using testing::Contains;
using testing::HasSubstr;

Ref<match3::LevelsListConfig> AllLevels() {
  return The<Assets>().Load<match3::LevelsListConfig>("config/match3/Levels");
}

void OpenTheGames(Player& player) { player.Tap("Hud/MiniGames/Button"); }

// Needs a screen whose button is ready, so it doesn't get past a button that shows the energy is
// short. Waiting for the loader keeps a following wait for the board from being met by the level
// that has just ended.
void PlayOn(Player& player, const std::string& screen) {
  player.Tap(screen + "/Play/Ready");
  player.WaitFor("Host/Loader");
}

void WaitForNumber(Player& player, const std::string& counter, int number) {
  player.WaitUntil(fmt::format("{} shows {}", counter, number), [&] {
    auto digits = player.Read(counter);
    // Keeps the digits alone, so a label such as "1 400" equals 1400. A label without digits
    // becomes empty and matches no number, and the wait goes on.
    std::erase_if(digits, [](char letter) { return letter < '0' || letter > '9'; });
    return digits == std::to_string(number);
  });
}

// Of a guided level, for journeys that are about what follows.
void WinAtOnce(Player& player) {
  player.WaitFor(Text("Try it"));
  // A card that is still coming isn't sent away.
  player.Wait(1s);
  // Ends the level as won without any moves, so the goals on the board don't matter.
  WaitForTheBoard(player)->End(true);
}

// Selects the booster on its panel and then presses on one cell and releases on the other. With
// two equal cells this is a tap, as for Cell and RowColumn; Swap needs two different ones.
void UseBooster(Player& player, match3::BoosterType type, IntVec2 from, IntVec2 to) {
  player.Wait(5s);
  auto board = WaitForTheBoard(player);
  match3::TapOn(player.Game(), board->Scene->BoosterPanelUiView->AddOrGetButton(type));
  player.Wait(0.5s);
  auto& cells = *board->RunningLevel()->OnScreen();
  player.Game().Press(cells.CellCoordToScreenPos(from));
  player.Game().Move(cells.CellCoordToScreenPos(to));
  player.Game().Release();
}

// Erasers, brushes, hooks.
std::string CountsOnTheBoard(Player& player) {
  // The three numbers are joined without a separator, so 0, 2 and 4 give "024". This is
  // unambiguous as long as each has one digit.
  auto& board = *WaitForTheBoard(player)->Channels();
  return fmt::format("{}{}{}", board.ErasersAvailable->Value(), board.BrushesAvailable->Value(),
                     board.HooksAvailable->Value());
}

}  // namespace

TEST(MiniGames, ANewPlayerWinsTheGuidedLevelsAndComesBackToTheSheet) {
  Player player("new", {.ShowsFinishedMissions = true});
  OpenTheGames(player);
  StartMatch3(player);
  player.WaitFor(Text("Try it"));
  ASSERT_TRUE(PlayTheLevel(player));
  EXPECT_EQ(player.Read("WinScreen/Coins/Count"), "300");
  EXPECT_EQ(player.Read("WinScreen/Reward/Amount"), "100");
  // The counter starts at the 300 from before the win and runs up by the reward of 100, so the
  // final number has to be waited for.
  WaitForNumber(player, "WinScreen/Coins/Count", 400);
  player.Picture("games/won");
  EXPECT_THAT(player.Messages().With("MiniGames.Match3.WinScreen.Showed"),
              Contains(testing::AllOf(HasSubstr("coins_available"), HasSubstr("400"))));

  // Level 1 is already won, so five more wins lead to level 7.
  for (int level = 2; level <= 6; ++level) {
    PlayOn(player, "WinScreen");
    WaitForTheBoard(player);
    EXPECT_EQ(player.Read("LevelNumber/Current"), fmt::format("Level {}", level));
    WinTheLevel(player);
  }
  player.Tap("WinScreen/Quit");

  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 7");
  EXPECT_EQ(player.Read("Games/Erasers/Count"), "3");
  player.Wait(5s);
  player.Picture("games/sheet");
  player.Tap("BackButton/Button");
  player.WaitFor(Text("Win 3 levels"));
  player.Wait(3s);
  player.Picture("games/mission");
  // The pay of the six levels is 100 for the first and then 105, 110, 115, 120 and 125, which with
  // the initial 300 makes 975. The mission shown on the sheet's closing is not claimed and adds
  // nothing.
  EXPECT_EQ(Owned(player, "Coins"), 300 + 100 + 105 + 110 + 115 + 120 + 125);
}

TEST(MiniGames, WhoLosesTriesAgainUntilTheEnergyIsShort) {
  Player player("new", {.Language = "kk", .Screen = {320, 568}});
  // An energy of 25 is enough for two attempts here: after the first loss the play button is still
  // ready, after the second it shows that the energy is short.
  player.Servers().Change({{"Match3", {{"Level", 10}}}, {"Energy", {{"Amount", 25}}}});
  player.Host().SendDeepLink("solvarn://game/miniGame/stack");
  OpenTheGames(player);
  player.Tap("Games/Match3/Play");
  player.Wait(1s);
  player.Picture("games/hard-kk");
  player.Tap("Card/Play");

  LoseTheLevel(player);
  player.WaitFor("FirstLooseBubble/Confirm");
  player.Wait(1s);
  player.Tap("FirstLooseBubble/Confirm");
  PlayOn(player, "LoseScreen");
  LoseTheLevel(player);
  player.WaitFor("LoseScreen/Play/Short");
  player.Tap("LoseScreen/Quit");

  player.Tap("Games/Match3/Play");
  player.Wait(1s);
  player.Picture("games/no-energy-kk");
  player.Tap("NoEnergyDialogue/Back");
  player.Tap("BackButton/Button");
  player.Tap("Hud/Energy");
  player.WaitFor("Games/Match3/Play");
  // Two levels were lost, and each loss is reported once. The attempt that the missing energy
  // prevented must not add a third.
  EXPECT_EQ(player.Servers().Requests().Count("/fail?"), 2);
  EXPECT_EQ(Owned(player, "Coins"), 300);
}

TEST(MiniGames, PastTheLastLevelComeRandomOnesUntilTheGameIsReset) {
  Player player("new", {.Language = "ru"});
  // The level number starts at 1, so the size of the list is the number of the last level. Winning
  // it leads past the end of the list.
  int last = int(AllLevels()->Levels.size());
  player.Servers().Change({{"Match3", {{"Level", last}}}, {"LegacyTown", {{"Spots", {{"s1", "mill"}}}}}});
  player.Host().SendDeepLink("solvarn://game/miniGame/match3");
  WinTheLevel(player);
  PlayOn(player, "WinScreen");

  // It has the moves and the pay of the level that was drawn, and not of the one before.
  auto board = WaitForTheBoard(player);
  EXPECT_TRUE(player.Sees("LevelNumber/Infinity"));
  // The draw can't be predicted, so the level is looked up by the attempt that the servers have
  // noted, and the board has to run that same configuration.
  auto drawn = AllLevels()->Find(player.Servers().State()["Match3"]["Attempt"]);
  EXPECT_EQ(board->RunningLevel()->Parts().Config, drawn);
  EXPECT_EQ(board->Channels()->MovesAvailable->Value(), drawn->TaskConfig.MaximumNumberSteps);
  // The pay depends on the level drawn, so the purse is noted before the win and the reward on the
  // screen is compared with the difference.
  int coins = Owned(player, "Coins");
  WinTheLevel(player);
  std::string shown = player.Read("WinScreen/Reward/Amount");
  EXPECT_EQ(shown, std::to_string(Owned(player, "Coins") - coins));
  player.Tap("WinScreen/Quit");

  player.Tap("Games/Match3/Play");
  player.Wait(1s);
  player.Picture("games/all-passed-ru");
  player.Tap("LevelsCompletedDialogue/Back");
  player.Drag("Games/Snail", {0, 300});
  player.Tap("Games/Reset");
  player.Wait(1s);
  player.Picture("games/reset-ru");
  player.Tap("ResetInfo/Match3/Reset");
  player.WaitFor("ResetConfirm/Ok");
  player.Wait(1s);
  player.Tap("ResetConfirm/Ok");
  player.Tap("ResetDone/Ok");
  player.Drag("ResetInfo/DontShow", {0, -500});
  EXPECT_EQ(player.Read("Games/Level/Label"), "Уровень 1");
  EXPECT_FALSE(player.SeesNow("Games/Reset"));
  StartMatch3(player);
  WaitForTheBoard(player);
  EXPECT_EQ(player.Read("LevelNumber/Current"), "Уровень 1");
}

TEST(MiniGames, ALevelThatBeginsWithoutItsSoundsIsHeardAsSoonAsTheyCome) {
  auto isThemePlaying = [] { return The<Sounds>().IsPlaying("event:/MiniGames/Match3/Theme"); };
  Player player("new");
  OpenTheGames(player);
  // The sheet is open before the catalogs break, and the fault has no limit of times, so the level
  // starts while they are still out of reach.
  player.Servers().Break({.Route = "catalogs/*"});
  StartMatch3(player);
  WaitForTheBoard(player);
  EXPECT_FALSE(isThemePlaying());
  player.Servers().Repair();
  // The level isn't started again: the theme has to begin in the one that is already running.
  player.WaitUntil("the theme is heard", isThemePlaying);
  EXPECT_THAT(player.Game().TakeErrors(), Contains(HasSubstr("catalogs/main")));
}

TEST(MiniGames, ABackendThatFailsLeavesNoLoaderForEverAndInventsNoReward) {
  Player player("new");
  auto& servers = player.Servers();
  // The error has to be on the screen before the servers are repaired, or the request might
  // succeed on a later try and the button would not come. The tap then finds working servers.
  auto restartAfterError = [&] {
    player.WaitFor("Host/Error/Button");
    servers.Repair();
    player.Tap("Host/Error/Button");
    OpenTheGames(player);
  };
  // Taking the errors also clears the way for the next section, which looks for its own message. A
  // null reference is not accepted at any stage.
  auto takeErrors = [&] {
    auto errors = player.Game().TakeErrors();
    EXPECT_THAT(errors, testing::Each(testing::Not(HasSubstr("NullReference"))));
    return errors;
  };
  OpenTheGames(player);

  // A win that the backend can't take, and that comes before the purse is known; and no sounds.
  servers.Break({.Route = "catalogs/*"});
  servers.Break({.Route = "v1/user/resources", .How = Fault::Kind::Slow, .Seconds = 28, .Times = 1});
  servers.Break({.Route = "v1/mini-game/success"});
  StartMatch3(player);
  WinAtOnce(player);
  player.WaitFor("WinScreen/NotSaved");
  EXPECT_FALSE(player.SeesNow("WinScreen/Reward/Amount"));
  // The 100 of this win must not be counted in, as the backend has not confirmed it.
  EXPECT_EQ(player.Read("WinScreen/Coins/Count"), "300");
  EXPECT_THAT(takeErrors(), Contains(HasSubstr("catalogs/main")));
  servers.Repair();
  // Nothing is tapped between the repair and this line, so the game has to send the win again by
  // itself.
  player.WaitFor("WinScreen/NotSaved/Saved");

  // A slow start, and then a level that isn't there.
  servers.Break({.Route = "v1/mini-game/start", .How = Fault::Kind::Slow, .Seconds = 10, .Times = 1});
  PlayOn(player, "WinScreen");
  WinAtOnce(player);
  // The list counts from 0, so index 2 is level 3. It is emptied in the shared list while the game
  // runs, which sends the player back to the sheet, and is put back below before anything else
  // starts that level.
  auto third = std::exchange(AllLevels()->Levels.at(2), "");
  PlayOn(player, "WinScreen");
  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 3");
  AllLevels()->Levels.at(2) = third;
  EXPECT_THAT(takeErrors(), Contains(HasSubstr("LevelConfig not available:3")));

  // No answer at the start.
  servers.Break({.Route = "v1/mini-game/start", .How = Fault::Kind::Silence});
  StartMatch3(player);
  player.WaitFor("Host/Error/Button");
  // A start without an answer must not leave half a game behind in the world.
  EXPECT_FALSE(The<World>().Find<match3::EntryPoint>());
  restartAfterError();
  EXPECT_THAT(takeErrors(), Contains(HasSubstr("has not started the level")));

  // Gone at the result, which the player is told of, and again on the way out.
  StartMatch3(player);
  WaitForTheBoard(player);
  // The board is already there, so the start has gone through and just the result is lost.
  servers.Kill();
  WinAtOnce(player);
  player.WaitFor("WinScreen/NotSaved");
  player.Tap("WinScreen/Quit");
  player.WaitFor("Host/Error/Button");
  servers.Revive();
  player.Tap("Host/Error/Button");
  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 4");
  // The win that was made while the servers were down has arrived after all, and once: 300 + 100 +
  // 105 + 110 is 615.
  EXPECT_EQ(Owned(player, "Coins"), 300 + 100 + 105 + 110);

  // A win that has arrived, but whose answer is lost.
  servers.Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Truncated, .Times = 1});
  StartMatch3(player);
  WinAtOnce(player);
  player.WaitFor("WinScreen/Reward/Amount");

  // The next level is won and left before the purse is known.
  servers.Break({.Route = "v1/user/resources", .How = Fault::Kind::Slow, .Seconds = 28, .Times = 1});
  PlayOn(player, "WinScreen");
  WinAtOnce(player);
  EXPECT_EQ(player.Read("LevelNumber/Current"), "Level 5");
  player.Wait(1s);
  player.Tap("Panels/Close");
  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 6");
  // Five wins are in the purse, each of them once: the 615 from above, 115 for level 4 and 120 for
  // level 5 make 850.
  EXPECT_EQ(Owned(player, "Coins"), 300 + 100 + 105 + 110 + 115 + 120);
  takeErrors();
}

TEST(MiniGames, TheNextLevelOpensAfterATunnelInTheLastOne) {
  Player player("new");
  OpenTheGames(player);
  StartMatch3(player);
  WaitForTheBoard(player);
  The<Network>().SetOffline(true);
  player.Wait(12s);
  // The connection is back before the level ends, so the win itself is sent online. What is tested
  // is that the pause has not spoilt the attempt.
  The<Network>().SetOffline(false);
  WinAtOnce(player);
  WaitForNumber(player, "WinScreen/Coins/Count", 400);
  PlayOn(player, "WinScreen");
  WaitForTheBoard(player);
  EXPECT_EQ(player.Read("LevelNumber/Current"), "Level 2");
}

TEST(MiniGames, ALevelThatCannotBeginInATunnelCostsNothing) {
  Player player("new");
  OpenTheGames(player);
  player.WaitFor("Games/Match3/Play");
  // Noted while still online and before the start, since the failed start has to leave this number
  // as it was.
  int energy = EnergyOf(player);
  The<Network>().SetOffline(true);
  StartMatch3(player);
  player.WaitFor("Host/Error/Button");
  The<Network>().SetOffline(false);
  player.Tap("Host/Error/Button");
  WaitForTheTown(player);
  EXPECT_EQ(EnergyOf(player), energy);
  player.Game().TakeErrors();
}

TEST(MiniGames, ALevelGoesOnToItsEndWhileTheServersFail) {
  Player player("new");
  player.Servers().Change({{"Match3", {{"Level", 6}}}, {"Belongings", {{"Erasers", 1}}}});
  OpenTheGames(player);
  StartMatch3(player);
  // The first move has to be spent and the lesson over before the servers fail, so that the
  // booster and the loss fall into free play.
  PlayUntil(player, [](auto& board) { return board.MovesSpent->Value() > 0 && !board.IsTutorMode->Value(); });
  // Without a limit of times this hits all requests until the repair.
  player.Servers().Break({.Route = "*", .Status = 503});
  UseBooster(player, match3::BoosterType::Cell, {1, 1}, {1, 1});
  LoseTheLevel(player);
  player.Tap("FirstLooseBubble/Confirm");
  player.WaitFor("LoseScreen/Play/Ready");
  // The whole level was played against failing servers, and yet the host was not asked to show an
  // error.
  EXPECT_EQ(player.CountRequests("SHOW_ERROR"), 0);
  player.Servers().Repair();
  PlayOn(player, "LoseScreen");
  WaitForTheBoard(player);
  player.Game().TakeErrors();
}

TEST(MiniGames, BoostersAreCountedAlikeEverywhereAndTheBoardCanBeClosedInMidExplosion) {
  Player player("new");
  player.Servers().Change({{"Match3", {{"Level", 6}}}, {"Belongings", {{"Erasers", 1}, {"Brushes", 3}, {"Hooks", 5}}}});
  auto countsOnTheSheet = [&] {
    return player.Read("Games/Erasers/Count") + player.Read("Games/Brushes/Count") + player.Read("Games/Hooks/Count");
  };
  OpenTheGames(player);
  // One eraser, three brushes and five hooks. After one use of each, the board and the sheet both
  // have to read "024".
  EXPECT_EQ(countsOnTheSheet(), "135");
  StartMatch3(player);
  PlayUntil(player, [](auto& board) { return board.MovesSpent->Value() > 0 && !board.IsTutorMode->Value(); });
  UseBooster(player, match3::BoosterType::Swap, {3, 3}, {3, 4});
  UseBooster(player, match3::BoosterType::Cell, {1, 1}, {1, 1});
  UseBooster(player, match3::BoosterType::RowColumn, {6, 6}, {6, 6});
  player.Wait(1s);
  EXPECT_EQ(CountsOnTheBoard(player), "024");
  player.Tap("Panels/Close");
  EXPECT_EQ(countsOnTheSheet(), "024");
  EXPECT_EQ(player.Messages().Count("MiniGames.Match3.Booster.Used"), 3);

  // The lesson of this level is a pair of bonuses.
  StartMatch3(player);
  // A second start reads the counts again, so the used boosters must have been saved although the
  // level was closed unfinished.
  EXPECT_EQ(CountsOnTheBoard(player), "024");
  // Stops at the moment when rockets are on their way, so the board is taken down while its
  // effects still run.
  PlayUntil(player, [](auto& board) { return board.ActiveRockets->Value() > 0; });
  player.Tap("Panels/Close");
  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 6");
  EXPECT_EQ(player.Messages().Count("MiniGames.Match3.Board.ExitButton.Clicked"), 2);
  // Closing a level is neither a win nor a loss, so neither of the two closings may report a
  // result.
  EXPECT_EQ(player.Servers().Requests().Count("/success?") + player.Servers().Requests().Count("/fail?"), 0);
}

TEST(MiniGames, WhoLeavesMatchThreeAsTheLastGoalIsReachedHasWon) {
  Player player("new");
  player.Servers().Change({{"Match3", {{"Level", 2}}}});
  OpenTheGames(player);
  StartMatch3(player);
  PlayUntil(player, [](auto& board) { return board.GoalsLeft == 0; });
  auto board = WaitForTheBoard(player);
  // The goals are reached but the level has not ended yet. This check makes sure that the button
  // is tapped in that gap and not after the win.
  EXPECT_FALSE(board->Channels()->IsOver());
  match3::TapOn(player.Game(), board->Scene->CloseButton);
  EXPECT_EQ(player.Read("Games/Level/Label"), "Level 3");
  // Level 2 pays 105, so leaving in the gap still earns the full reward.
  EXPECT_EQ(Owned(player, "Coins"), 300 + 105);
}

}  // namespace journeys
