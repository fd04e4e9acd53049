#include "journeys/storm/Storm.h"

#include "journeys/monkey/Monkey.h"
#include "journeys/player/MergeGame.h"
#include "journeys/player/RegionMap.h"
#include "journeys/storm/Errands.h"
#include "journeys/storm/OlderErrands.h"
#include "journeys/storm/Sun.h"

namespace journeys {

namespace {

// What goes on while the weather is bad, and what must be true of it once all is well again.
struct Course {
  std::function<void()> Play, Review;
};

void LiveThrough(const Storm& storm, Player& player, Lookout& lookout, Monkey& monkey, const Course& course) {
  auto& weather = player.Servers().Weather();
  try {
    weather.BeginStorm(storm.Seed);
    course.Play();
    weather.ClearUp();
    Log::Info("Storm: it is over");
    EnjoyTheSun(player, monkey, lookout, {storm.Who, storm.Sunbath});
    course.Review();
    player.CheckUp();
  } catch (const Stuck& stuck) {
    lookout.Complain(stuck.what());
  }
  for (auto& complaint : lookout.Complaints()) ADD_FAILURE() << complaint;
}

void SendTheMonkey(const Storm& storm) {
  bool isNew = storm.Who == "new", isOlder = storm.What == Storm::Doings::OlderMonkey;
  Player player(storm.Who, {.Seed = storm.Seed, .IsRegionMap = isOlder, .IsGuided = isNew});
  if (isOlder) {
    WaitForTheRegionMap(player);
  } else {
    player.WaitFor(isNew ? "Dialogue/Answer" : "Hud/Shop");
  }

  Lookout lookout(player);
  Monkey monkey(player, storm.Seed, isOlder ? Monkey::Haunt::OlderMenus : Monkey::Haunt::Town, &lookout);
  auto countWins = [&] {
    int won = monkey.HighestWinOf(storm.Who), level = player.Servers().State()["Match3"]["Level"];
    if (level <= won) lookout.Complain(fmt::format("level {} was won, and it is at {}", won, level));
  };
  LiveThrough(storm, player, lookout, monkey, {[&] { monkey.Play(storm.Length); }, countWins});
}

// Enough for all that is sold, and for all games.
void FillPurse(Player& player) {
  Json wallet{{"Coins", 90'000}, {"Birds", 900}, {"Fish", 900}, {"Points", 2000}};
  player.Servers().Change({{"Energy", {{"Amount", 110}}}, {"Wallet", wallet}});
}

void RunErrands(const Storm& storm) {
  PatientHands hands(storm.Who, {.Seed = storm.Seed, .Over = storm.Over, .ShowsFinishedMissions = true});
  FillPurse(hands.Player());
  hands.GoHome();
  // Its first visit takes the longest, as all its pictures have to come.
  EnterTheMergeGame(hands.Player());
  hands.Player().Tap("Stage/Close");
  hands.GoHome();
  Lookout lookout(hands.Player());
  Monkey monkey(hands.Player(), storm.Seed, Monkey::Haunt::Town, &lookout);
  Errands errands(hands, lookout, storm.Seed);
  LiveThrough(storm, hands.Player(), lookout, monkey,
              {[&] { errands.Run(storm.Length); }, [&] { errands.CountWins(); }});
}

void RunOlderErrands(const Storm& storm) {
  Player player(storm.Who, {.Seed = storm.Seed, .IsRegionMap = true});
  FillPurse(player);
  player.Servers().Change({{"Landings", {{"Always", {"trader"}}}}});
  KnowTheSeasons(player.Servers());
  WaitForTheRegionMap(player);
  Lookout lookout(player);
  Monkey monkey(player, storm.Seed, Monkey::Haunt::OlderMenus, &lookout);
  OlderErrands errands(player, monkey, lookout, storm.Seed);
  LiveThrough(storm, player, lookout, monkey, {[&] { errands.Run(storm.Length); }, [&] { errands.CountWins(); }});
}

}  // namespace

void LiveThrough(const Storm& storm) {
  if (storm.What == Storm::Doings::Errands) return RunErrands(storm);
  storm.What == Storm::Doings::OlderErrands ? RunOlderErrands(storm) : SendTheMonkey(storm);
}

}  // namespace journeys
