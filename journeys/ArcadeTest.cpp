/*
 * Plays arcade levels through the whole game by taps, from the town to the cards for win and loss
 * and back. The tests compare energy, coins and the number of requests with servers that they can
 * change, slow down, silence or stop. A start costs a point of energy and a win brings 20 coins.
 * Faults are set before the step that is to meet them, and last until Repair or for the given
 * number of times.
 */
#include "engine/net/Network.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Town.h"

namespace journeys {

using testing::HasSubstr;

TEST(Arcade, TwoPointsOfEnergyAreTwoLevelsAndTheThirdComesWhileOneWaits) {
  Player player("gamer");
  // From the panel for developers. No countdown may be longer for that.
  player.Servers().LetTimePass(1h);
  int coins = Owned(player, "Coins");
  EnterThePracticeGame(player);
  player.WaitFor("Practice/Win");
  // The running level is already paid for.
  EXPECT_EQ(EnergyOf(player), 1);
  player.Picture("arcade/level");
  player.Tap("Practice/Win");
  EXPECT_EQ(player.Read("WinScreen/Reward/Won"), "20");
  EXPECT_EQ(player.Read("WinScreen/Purse/Coins"), std::to_string(coins + 20));
  player.Wait(1s);
  player.Picture("arcade/won");

  player.Tap("WinScreen/Continue");
  // Continue has started the second level, with the last point.
  player.WaitFor(Text("2").In("Practice/Level"));
  player.Tap("Practice/Lose");
  player.WaitFor("FailScreen/Continue/Short");
  player.Wait(1s);
  // The countdown to the next point has just begun, so any second of its second minute will do.
  EXPECT_THAT(player.Read("FailScreen/Continue/Time"), testing::MatchesRegex("01:.."));
  player.Picture("arcade/lost");
  // Long enough for the point to return, after which the card offers to go on.
  player.LeaveFor(2min);
  player.Tap("FailScreen/Continue/Ready");

  // What is left in the middle is lost.
  player.Tap("Practice/Leave");
  // The returned point has paid for the third level, and leaving that doesn't refund it.
  EXPECT_EQ(player.Read("Hud/Energy"), "0");
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins + 20));
  EXPECT_EQ(player.Servers().Requests().Count("/success?"), 1);
  // One for the level that was lost, one for the level that was left.
  EXPECT_EQ(player.Servers().Requests().Count("/fail?"), 2);
}

TEST(Arcade, APointThatReturnsDuringTheLastLevelPaysForAnotherTry) {
  Player player("gamer");
  // A single point, so the first level leaves none.
  player.Servers().Change({{"Energy", {{"Amount", 1}}}});
  EnterThePracticeGame(player);
  player.WaitFor("Practice/Lose");
  EXPECT_EQ(EnergyOf(player), 0);
  // The time passes in frames of a second within the open level, not while the player is away.
  for (int seconds = 0; seconds < 125; ++seconds) player.Frame(1s);
  player.Tap("Practice/Lose");
  player.Tap("FailScreen/Continue/Ready");
  player.Tap("Practice/Leave");
  // The point that came back was spent on the second try.
  EXPECT_EQ(player.Read("Hud/Energy"), "0");
}

TEST(Arcade, WhoAsksToQuitOrForHelpFindsAllAsItWas) {
  Player player("gamer", {.Language = "kk", .Screen = {320, 568}});
  EnterThePracticeGame(player);
  player.Tap("QuitButton/Content");
  player.WaitFor("QuitDialogue/Cancel");
  // From the host, which doesn't know that the player is there already.
  player.Host().SendDeepLink("solvarn://game/miniGame/stack");
  player.Wait(0.5s);
  player.Picture("arcade/quit-kk");
  player.Tap("QuitDialogue/Cancel");
  player.Tap("HelpButton/Content");
  player.Wait(1s);
  player.Picture("arcade/help-kk");
  // The help takes two taps to close, here and in the next test.
  player.Tap("Help/Continue");
  player.Wait(1s);
  player.Tap("Help/Continue");
  player.Tap("Practice/Win");
  player.Wait(1s);
  player.Picture("arcade/won-kk");
  player.Tap("WinScreen/Exit");
  player.WaitFor("Hud/Coins");
  player.Wait(2s);
  // Neither the link, the cancelled quitting nor the help has started another level.
  EXPECT_EQ(player.Servers().Requests().Count("/start?"), 1);
}

// The help stops the time by which the card moves.
TEST(Arcade, TheCardComesAfterTheHelpThatWasOpenedJustBeforeIt) {
  Player player("gamer");
  EnterThePracticeGame(player);
  // The answer takes 0.4 s, so it arrives while the help is open.
  player.Servers().Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Slow, .Seconds = 0.4f, .Times = 1});
  player.Tap("Practice/Win");
  player.Tap("HelpButton/Content");
  player.Wait(1s);
  // The answer has been there for a while, but the card still waits for the help to close.
  EXPECT_FALSE(player.SeesNow("WinScreen/Exit"));
  player.Tap("Help/Continue");
  player.Wait(1s);
  player.Tap("Help/Continue");
  EXPECT_EQ(player.Read("WinScreen/Reward/Won"), "20");
  player.Tap("WinScreen/Exit");
  player.WaitFor("Hud/Player");
}

TEST(Arcade, WithoutEnergyThePlayerIsToldAlsoWhenItWasSpentElsewhere) {
  Player player("gamer");
  player.WaitFor("Hud/Energy");
  // Lets the town learn of its energy first, so that the change below happens without its
  // knowledge.
  player.Wait(3s);
  player.Servers().Change({{"Energy", {{"Amount", 0}}}});
  EnterThePracticeGame(player);
  player.Wait(1s);
  player.Picture("arcade/no-energy");
  player.Tap("NoEnergyDialogue/Back");
  // The count so far, to show that the second refusal needs no loader.
  int loaders = player.CountRequests("SHOW_LOADER");

  // This time the town knows.
  player.Tap("BackButton/Button");
  EnterThePracticeGame(player);
  player.Tap("NoEnergyDialogue/Back");
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Player");
  EXPECT_EQ(player.CountRequests("SHOW_LOADER"), loaders);
  // Neither try got as far as asking for a start.
  EXPECT_EQ(player.Servers().Requests().Count("/start?"), 0);
}

TEST(Arcade, ABackendThatIsGoneKeepsNobodyWaitingAndInventsNoReward) {
  Player player("gamer");
  auto& servers = player.Servers();
  // Plenty of energy, so that no start below fails for want of it.
  servers.Change({{"Energy", {{"Amount", 10}}}});
  int coins = Owned(player, "Coins");

  // At the start.
  servers.Break({.Route = "v1/mini-game/start", .How = Fault::Kind::Silence});
  EnterThePracticeGame(player);
  player.WaitFor("Host/Error/Button");
  EXPECT_THAT(player.Game().TakeErrors(), testing::Contains(HasSubstr("has not started stack")));
  servers.Repair();
  player.Tap("Host/Error/Button");

  // A game that can't be loaded gives the started level up.
  EnterThePracticeGame(player, "widgets/Poses");
  player.Tap("Host/Error/Button");
  EXPECT_THAT(player.Game().TakeErrors(), testing::Contains(HasSubstr("has no entry point")));
  // The level had been started on the backend, so it has to be ended there too.
  EXPECT_EQ(servers.Requests().Count("/fail?"), 1);

  // At the result, in a game that has no sounds.
  servers.Break({.Route = "catalogs/main/*"});
  EnterThePracticeGame(player);
  player.WaitFor("Practice/Win");
  // Set only once the level is running, so it is the result that gets no answer.
  servers.Break({.Route = "v1/mini-game/success", .How = Fault::Kind::Silence});
  player.Tap("Practice/Win");
  player.WaitFor("Host/Loader");
  player.WaitFor("WinScreen/NotSaved");
  player.Wait(2s);
  player.Picture("arcade/not-saved");
  // As long as the win isn't saved, the card must not promise a reward.
  EXPECT_FALSE(player.SeesNow("WinScreen/Reward"));
  servers.Repair();
  // No tap comes between the repair and this: the win is sent again by itself, and only then do
  // the coins appear.
  player.WaitFor("WinScreen/NotSaved/Saved");
  player.WaitFor(Text(std::to_string(coins + 20)).In("WinScreen/Purse"));
  player.Picture("arcade/saved-late");

  // At the exit.
  player.Tap("WinScreen/Continue");
  player.WaitFor("Practice/Leave");
  servers.Break({.Route = "v1/mini-game/fail", .How = Fault::Kind::Silence});
  // An unanswered end of a level still lets the player go back to the town.
  player.Tap("Practice/Leave");
  player.WaitFor("Hud/Player");
  EXPECT_EQ(Owned(player, "Coins"), coins + 20) << "The win has arrived when it could";
  servers.Repair();
  EnterThePracticeGame(player);
  player.WaitFor("Practice/Leave");
  // Here the servers are gone altogether, not just one route, and the player gets an error first.
  servers.Kill();
  player.Tap("Practice/Leave");
  player.WaitFor("Host/Error/Button");
  servers.Revive();
  player.Tap("Host/Error/Button");
  player.WaitFor("Hud/Player");
  player.Game().TakeErrors();
}

TEST(Arcade, WhoLeavesWaitsForOneSlowAnswerAfterTheOtherOnlyWhereTheyMust) {
  Player player("gamer");
  EnterThePracticeGame(player);
  player.WaitFor("Practice/Leave");
  int energy = EnergyOf(player);
  for (auto route : {"v1/mini-game/fail", "v1/tovnik/refresh"}) {
    // Both answers are slow, once each and by 8 s.
    player.Servers().Break({.Route = route, .How = Fault::Kind::Slow, .Seconds = 8, .Times = 1});
  }
  player.Tap("Practice/Leave");
  // Longer than one slow answer but shorter than two in a row, which take 16 s. The town can only
  // be there by now if the player didn't have to wait for both in turn.
  player.Wait(13s);
  EXPECT_TRUE(player.SeesNow("Hud/Player"));
  // The same as during the level, so leaving has neither refunded nor cost a point.
  EXPECT_EQ(player.Read("Hud/Energy"), std::to_string(energy));
}

// After ten seconds without a network the player is told so, and comes back to the town.
TEST(Arcade, AGameThatIsEnteredInATunnelCostsNothingBehindTheError) {
  Player player("gamer");
  player.WaitFor("Hud/Player");
  // The town is complete before the network goes, so only the entry into the game is hit.
  player.Wait(1s);
  The<Network>().SetOffline(true);
  EnterThePracticeGame(player);
  player.WaitFor("Host/Error/Button");
  The<Network>().SetOffline(false);
  // With the network back and the error still open, a start that was sent late would have time to
  // arrive.
  player.Wait(3s);
  player.Tap("Host/Error/Button");
  // Both points are still there.
  EXPECT_EQ(player.Read("Hud/Energy"), "2");
  player.Game().TakeErrors();
}

// On a very slow line, a level is over before the coins are told.
TEST(Arcade, TheSecondWinCountsOnTopOfWhatThePlayerHad) {
  Player player("gamer");
  // Enough energy for the second level to start without a wait.
  player.Servers().Change({{"Energy", {{"Amount", 5}}}});
  player.Servers().Break({.Route = "v1/user/resources", .How = Fault::Kind::Slow, .Seconds = 8});
  EnterThePracticeGame(player);
  player.Tap("Practice/Win");
  player.Tap("WinScreen/Continue");
  player.WaitFor(Text("2").In("Practice/Level"));
  // Gives the slow answer about the coins time to arrive during the second level.
  player.Wait(8s);
  player.Tap("Practice/Win");
  // The purse has to agree with the backend, so the first win is neither lost nor counted twice.
  EXPECT_EQ(player.Read("WinScreen/Purse/Coins"), std::to_string(Owned(player, "Coins")));
}

TEST(Arcade, TheNextPlayerFindsNothingOfTheLast) {
  Player player("gamer");
  // The question about coins is still open when they go.
  player.Servers().Break({.Route = "v1/user/resources", .How = Fault::Kind::Silence, .Times = 1});
  EnterThePracticeGame(player);
  player.Tap("Practice/Win");
  player.WaitFor("WinScreen/Reward");
  player.Tap("WinScreen/Continue");
  // The first player is now in the second level, which must not carry over.
  player.WaitFor("Practice/Win");

  player.Host().SignIn("mayor");
  EnterThePracticeGame(player);
  // The new player begins at the first level.
  EXPECT_EQ(player.Read("Practice/Level"), "1");
  player.Tap("Practice/Lose");
  // The coins of the second player, in short form, and not those of the first.
  EXPECT_EQ(player.Read("FailScreen/Purse/Coins"), "186k");
  EXPECT_EQ(player.Read("FailScreen/Purse/Energy"), std::to_string(EnergyOf(player)));
  player.Tap("FailScreen/Exit");
  player.WaitFor("Hud/Player");
}

}  // namespace journeys
