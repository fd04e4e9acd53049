/*
 * Sets up a player for the chosen doings, lets them play through a storm and reports what the
 * lookout has complained of. The preparations are made in fair weather, since LiveThrough begins
 * the storm just before the play. It then clears the weather up before wins are counted, so that
 * late messages can still arrive.
 */
#include "journeys/storm/Storm.h"

#include "journeys/monkey/Monkey.h"
#include "journeys/player/MergeGame.h"
#include "journeys/player/RegionMap.h"
#include "journeys/storm/Bookkeeper.h"
#include "journeys/storm/OlderBookkeeper.h"
#include "journeys/storm/Sun.h"

namespace journeys {

namespace {

// Stuck skips whatever is left, the sun and the counting of wins included, and joins the other
// complaints. ADD_FAILURE doesn't end the test, so the loop gets to report them all.
void LiveThrough(const Storm& storm, Player& player, Lookout& lookout, Monkey& monkey,
                 const std::function<void()>& play) {
  auto& weather = player.Servers().Weather();
  try {
    weather.BeginStorm(storm.Seed);
    play();
    weather.ClearUp();
    Log::Info("Storm: it is over");
    EnjoyTheSun(player, monkey, lookout, {storm.Who, storm.Sunbath});
    lookout.CountWins();
    player.CheckUp();
  } catch (const Stuck& stuck) {
    lookout.Complain(stuck.what());
  }
  for (auto& complaint : lookout.Complaints()) ADD_FAILURE() << complaint;
}

void SendTheMonkey(const Storm& storm) {
  bool isNew = storm.Who == "new", isOlder = storm.What == Storm::Doings::OlderMonkey;
  Player player(storm.Who, {.Seed = storm.Seed, .IsRegionMap = isOlder, .IsGuided = isNew});
  // For many levels.
  player.Servers().Change({{"Energy", {{"Amount", 110}}}});
  if (isOlder) {
    WaitForTheRegionMap(player);
  } else {
    // A guided newcomer is met by a dialogue instead of the HUD, so waiting for the shop would be
    // in vain.
    player.WaitFor(isNew ? "Dialogue/Answer" : "Hud/Shop");
  }

  Lookout lookout(player);
  Monkey monkey(player, storm.Seed, isOlder ? Monkey::Haunt::OlderMenus : Monkey::Haunt::Town, &lookout);
  LiveThrough(storm, player, lookout, monkey, [&] {
    storm.What == Storm::Doings::Arcade ? monkey.PlayInTheArcade(storm.Length) : monkey.Play(storm.Length);
  });
}

// Enough for all that is sold, and for all games.
void FillPurse(Player& player) {
  Json wallet{{"Coins", 90'000}, {"Birds", 900}, {"Fish", 900}, {"Points", 2000}};
  player.Servers().Change({{"Energy", {{"Amount", 110}}}, {"Wallet", wallet}});
}

void SendTheBookkeeper(const Storm& storm) {
  PatientHands hands(storm.Who, {.Seed = storm.Seed, .Over = storm.Over, .ShowsFinishedMissions = true});
  FillPurse(hands.Player());
  hands.GoHome();
  // Its first visit takes the longest, as all its pictures have to come.
  EnterTheMergeGame(hands.Player());
  hands.Player().Tap("Stage/Close");
  hands.GoHome();
  // Made after the preparations, and before the monkey and the bookkeeper, which hold on to it and
  // have to be gone first.
  Lookout lookout(hands.Player());
  Monkey monkey(hands.Player(), storm.Seed, Monkey::Haunt::Town, &lookout);
  Bookkeeper bookkeeper(hands, monkey, lookout, storm.Seed);
  LiveThrough(storm, hands.Player(), lookout, monkey, [&] { bookkeeper.Run(storm.Length); });
}

void SendTheOlderBookkeeper(const Storm& storm) {
  Player player(storm.Who, {.Seed = storm.Seed, .IsRegionMap = true});
  FillPurse(player);
  // Without a landing the trader may be away, and Trade would pick stars instead.
  player.Servers().Change({{"Landings", {{"Always", {"trader"}}}}});
  KnowTheSeasons(player.Servers());
  WaitForTheRegionMap(player);
  Lookout lookout(player);
  Monkey monkey(player, storm.Seed, Monkey::Haunt::OlderMenus, &lookout);
  OlderBookkeeper bookkeeper(player, monkey, lookout, storm.Seed);
  LiveThrough(storm, player, lookout, monkey, [&] { bookkeeper.Run(storm.Length); });
}

}  // namespace

void LiveThrough(const Storm& storm) {
  if (storm.What == Storm::Doings::Bookkeeper) return SendTheBookkeeper(storm);
  // What is left for the monkey is its tricks in either town, and the arcade.
  storm.What == Storm::Doings::OlderBookkeeper ? SendTheOlderBookkeeper(storm) : SendTheMonkey(storm);
}

}  // namespace journeys
