#include "journeys/storm/Storm.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "journeys/monkey/Monkey.h"
#include "journeys/player/Ground.h"

namespace journeys {

namespace {

// In these, the last late answer has come, its time-outs are over, and the town has been loaded anew.
constexpr Seconds LongestRecovery = 60s;
// In match-three.
constexpr int LastLevel = 60;

int LevelOf(Player& player) { return player.Servers().State()["Match3"]["Level"]; }

bool CanMoveTheGround(Player& player) {
  Vec2 size = The<Screen>().Size(), middle = size / 2.0f, before = OnScreen(Vec3(0));
  // At the edge of the land it gives way to one side only.
  for (float way : {0.2f, -0.2f}) {
    Slide(player, middle, middle + size * Vec2(way, 0));
    if (glm::distance(before, OnScreen(Vec3(0))) > 5) return true;
  }
  return false;
}

void TouchTheTown(Player& player, Lookout& lookout) {
  // Newcomers are led to it.
  if (!player.SeesNow("Hud/Shop")) return;
  player.Tap("Hud/Shop");
  player.Tap("BackButton/Button");
  player.WaitFor("Hud/Shop");
  player.Wait(1s);
  if (!CanMoveTheGround(player)) lookout.Complain("the ground can't be moved");
}

void EnjoyTheSun(Player& player, Monkey& monkey, Lookout& lookout, const Storm& storm) {
  Seconds cleared = lookout.Watched();
  monkey.GoHome();
  if (player.Host().Player() != storm.Who) {
    player.Host().SignIn(storm.Who);
    cleared = lookout.Watched();
    monkey.GoHome();
  }
  Seconds took = lookout.Watched() - cleared;
  Log::Info("Storm: home after {:.0f} s", took.count());
  bool isGuided = player.Servers().State()["Onboarding"]["Step"] != "finished";
  if (took > LongestRecovery && !isGuided) lookout.Complain(fmt::format("the way home took {:.0f} s", took.count()));
  monkey.StayAtHome(storm.Sunbath);
  monkey.GoHome();
  TouchTheTown(player, lookout);
}

}  // namespace

void LiveThrough(const Storm& storm) {
  bool isNew = storm.Who == "new";
  Player player(storm.Who, {.Seed = storm.Seed, .IsGuided = isNew});
  Lookout lookout(player);
  auto& weather = player.Servers().Weather();
  try {
    player.WaitFor(isNew ? "Dialogue/Answer" : "Hud/Shop");
    int level = LevelOf(player);
    Monkey monkey(player, storm.Seed, Monkey::Haunt::Town, &lookout);
    weather.BeginStorm(storm.Seed);
    monkey.Play(storm.Length);
    weather.ClearUp();
    monkey.ExpectTrouble();
    Log::Info("Storm: it is over");

    EnjoyTheSun(player, monkey, lookout, storm);
    int wins = monkey.WinsOf(storm.Who), now = LevelOf(player);
    if (now < std::min(level + wins, LastLevel + 1))
      lookout.Complain(fmt::format("{} levels were won from {} on, and the backend is at {}", wins, level, now));
    player.CheckUp();
  } catch (const Stuck& stuck) {
    lookout.Complain(stuck.what());
  }
  for (auto& complaint : lookout.Complaints()) ADD_FAILURE() << complaint;
}

}  // namespace journeys
